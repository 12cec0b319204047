/*
 * Plays several tweens as one by giving each a start on a common time line. The parts are not
 * launched themselves: Show seeks them with the time since their start, forwards or backwards, and
 * Rewind restarts them for the next loop.
 */
#include "engine/anim/Sequence.h"

#include <ranges>
#include <vector>

namespace engine {

class SequenceTween final : public Tween {
public:
    explicit SequenceTween(Object* owner) : Tween(owner, 0) {}

    void Add(std::unique_ptr<Tween> tween, bool together) {
        if (tween->loops_ == kEndless) {
            log::Warning("tween", "an endless part of a sequence runs once");
            tween->loops_ = 1;
        }
        tween->isPart_ = true;
        // After parts of 0.2 s and a joined 0.5 s, both starting at 0, an appended one starts at
        // 0.5. Starts never fall, which keeps parts_ in order.
        last_ = together ? last_ : length_;
        const double end = last_ + tween->delay_ + tween->length_ * tween->loops_;
        length_ = std::max(length_, end);
        parts_.push_back({last_, end, std::move(tween)});
    }

private:
    struct Part {
        double start, end;
        std::unique_ptr<Tween> tween;
    };

    void Show(double time) override {
        if (time >= shown_) {
            for (std::size_t i = 0; i < parts_.size() && parts_[i].start <= time + 1e-6 && !IsGone(); ++i) {
                // A finished part is left alone, or it would overwrite what a later part does to
                // the same property.
                if (!parts_[i].tween->over_) {
                    parts_[i].tween->Seek(time - parts_[i].start);
                }
            }
        } else {
            // Latest first, so where parts share a property the earliest one has the last word.
            // Parts that ended by `time` keep their end.
            for (const Part& part : std::views::reverse(parts_)) {
                if (part.tween->begun_ && part.end > time && !IsGone()) {
                    part.tween->Seek(std::max(0.0, time - part.start));
                }
            }
        }
        shown_ = time;
    }

    void Rewind() override {
        for (const Part& part : std::views::reverse(parts_)) {
            part.tween->Restart();
        }
        shown_ = 0;
    }

    std::vector<Part> parts_; // by start
    double last_ = 0;         // start of the part appended last
    double shown_ = 0;
};

NewSequence::NewSequence(Object* owner) : NewTween(std::make_unique<SequenceTween>(owner)), owner_(owner) {}

NewSequence&& NewSequence::Append(NewTween part) {
    static_cast<SequenceTween&>(*tween_).Add(std::move(part.tween_), false);
    return std::move(*this);
}
NewSequence&& NewSequence::Join(NewTween part) {
    static_cast<SequenceTween&>(*tween_).Add(std::move(part.tween_), true);
    return std::move(*this);
}
NewSequence&& NewSequence::Pause(float seconds) {
    return Append(Hold(owner_.Get(), seconds));
}

} // namespace engine
