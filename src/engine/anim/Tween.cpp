/*
 * Runs tweens from setup to end. NewTween fills in the settings, Launch hands the tween to Tweens
 * and shows its first state at once, and Tweens::Update moves it on each frame. Seek is the core:
 * it turns a time into a loop and a place in it, and calls Begin, Show and the callbacks in that
 * order. Since callbacks may end the tween, Seek checks IsGone again after them.
 */
#include "engine/anim/Tween.h"

#include "engine/anim/Tweens.h"
#include "engine/scene/Node.h"
#include "engine/time/Clock.h"

namespace engine {
namespace {

constexpr double kRounding = 1e-6; // 0.05 s are 3 frames, whatever the rounding

// A component counts as its node, so ending the tweens of a node also ends those of its
// components, and the other way round. 0 means no owner.
std::uint64_t NodeIdOf(const Object* owner) {
    const auto* const component = dynamic_cast<const Component*>(owner);
    return component != nullptr ? component->GetNode().Id() : owner != nullptr ? owner->Id() : 0;
}

class HoldTween final : public Tween {
public:
    HoldTween(Object* owner, float seconds) : Tween(owner, seconds) {}

private:
    void Show(double) override {}
};

} // namespace

Tween::Tween(Object* owner, float seconds)
    : owner_(owner), length_(std::max(0.0, static_cast<double>(seconds))), node_(NodeIdOf(owner)) {}

float Tween::Progress(double time) const {
    // Without a length the tween is at its end at once.
    const float part = length_ > 0 ? static_cast<float>(time / length_) : 1;
    return curve_ ? curve_->At(part) : Eased(ease_, part);
}

void Tween::Seek(double time) {
    time_ = time;
    if (!owner_) {
        return;
    }
    // time includes the delay, which is waited for once and not before each loop.
    const double passed = time - delay_;
    if (!begun_) {
        if (passed + kRounding < 0) {
            return;
        }
        begun_ = true;
        Begin();
        start_();
    }
    const bool over = loops_ != kEndless && passed + kRounding >= length_ * loops_;
    // With length 0.5, 3 loops and passed 1.2, loop is 2 and place 0.2. There and back, passed 0.7
    // is loop 1, place 0.2, and shows 0.3.
    const int loop = over ? loops_ - 1 : std::max(0, static_cast<int>((passed + kRounding) / length_));
    while (loop_ < loop && !IsGone()) {
        Show(thereAndBack_ && loop_ % 2 != 0 ? 0 : length_); // every end that was passed is reached
        ++loop_;
        if (!thereAndBack_) {
            Rewind();
        }
    }
    loop_ = loop;
    if (IsGone()) {
        return;
    }
    const double place = over ? length_ : std::clamp(passed - length_ * loop, 0.0, length_);
    Show(thereAndBack_ && loop % 2 != 0 ? length_ - place : place);
    if (!IsGone()) {
        step_();
    }
    // done_ runs only on the change to over; seeking back clears over_, so a part of a sequence
    // can finish again.
    if (IsGone() || over == over_) {
        return;
    }
    over_ = over;
    if (over) {
        // A part stays alive for the sequence to rewind. Other tweens are gone before done_ runs,
        // so Complete called from there does nothing.
        if (!isPart_) {
            SetGone();
        }
        done_();
    }
}

void Tween::Restart() {
    time_ = 0;
    loop_ = 0;
    over_ = false;
    paused_ = false;
    // begun_ stays set, so Begin doesn't run again and the first starting values are kept.
    if (begun_ && owner_) {
        Rewind();
        Show(0);
    }
}

void Tween::Complete() {
    if (IsGone()) {
        return;
    }
    if (loops_ == kEndless) {
        // There and back ends after a whole pair, where it began: from loop_ 2 or 3 it becomes 4
        // loops.
        loops_ = thereAndBack_ ? loop_ / 2 * 2 + 2 : loop_ + 1;
    }
    Seek(delay_ + length_ * loops_);
}

// ---- being set up

NewTween&& NewTween::Eased(Ease ease) {
    tween_->ease_ = ease;
    return std::move(*this);
}
NewTween&& NewTween::Eased(Curve curve) {
    tween_->curve_ = std::make_shared<const Curve>(std::move(curve));
    return std::move(*this);
}
NewTween&& NewTween::Delayed(float seconds) {
    tween_->delay_ = static_cast<double>(seconds);
    return std::move(*this);
}
NewTween&& NewTween::Loop(int times) {
    tween_->loops_ = times;
    return std::move(*this);
}
NewTween&& NewTween::ThereAndBack(int times) {
    // Each way is a loop of the full length: 3 times are 6 loops, and 0.2 s there takes 0.2 s
    // back.
    tween_->loops_ = times == kEndless ? kEndless : 2 * times;
    tween_->thereAndBack_ = true;
    return std::move(*this);
}

Ref<Tween> NewTween::Launch() {
    if (!tween_ || !tween_->owner_) {
        return nullptr;
    }
    Tween& tween = *tween_;
    const Ref<Tween> handle(tween);
    // Seek divides by the length unless the tween is over, which an endless one would never be.
    if (tween.length_ <= 0) {
        tween.loops_ = 1;
    }
    // Update skips the tween in this frame, so it doesn't get time that passed before its launch.
    tween.frame_ = Clock::Get().FrameNumber();
    Tweens::Get().Add(std::move(tween_));
    tween.Seek(0);
    return handle;
}

NewTween Hold(Object* owner, float seconds) {
    return NewTween(std::make_unique<HoldTween>(owner, seconds));
}

// ---- all of them

void Tweens::Update() {
    const Clock& clock = Clock::Get();
    const auto passed = static_cast<double>(clock.Delta());
    const std::uint64_t frame = clock.FrameNumber();
    const std::size_t count = tweens_.size(); // new ones come behind
    bool someAreOver = false;
    for (std::size_t i = 0; i < count; ++i) {
        // Refers to the tween, not to its slot, so it holds even if a callback launches another
        // and the list grows.
        Tween& tween = *tweens_[i];
        if (!tween.owner_) {
            tween.Kill();
        } else if (tween.IsPlaying() && tween.frame_ != frame) {
            tween.Seek(tween.time_ + passed);
        }
        someAreOver |= tween.IsGone();
    }
    if (someAreOver) {
        std::erase_if(tweens_, [](const auto& tween) { return tween->IsGone(); });
    }
}

void Tweens::End(const Ref<Object>& tweenOrOwner, void (Tween::*end)()) {
    Object* const object = tweenOrOwner.Get();
    if (auto* const tween = dynamic_cast<Tween*>(object)) {
        (tween->*end)();
        return;
    }
    const std::uint64_t node = NodeIdOf(object);
    // Complete may launch new tweens through callbacks; those are not ended with the rest.
    const std::size_t count = tweens_.size();
    for (std::size_t i = 0; i < count && node != 0; ++i) {
        if (tweens_[i]->node_ == node && !tweens_[i]->IsGone()) {
            (tweens_[i].get()->*end)();
        }
    }
}

void KillTweens(const Ref<Object>& tweenOrOwner) {
    Tweens::Get().End(tweenOrOwner, &Tween::Kill);
}
void CompleteTweens(const Ref<Object>& tweenOrOwner) {
    Tweens::Get().End(tweenOrOwner, &Tween::Complete);
}

} // namespace engine
