#pragma once

#include "engine/anim/Ease.h"
#include "engine/base/Callback.h"
#include "engine/time/Routine.h"

#include <memory>
#include <optional>

namespace engine {

inline constexpr int kEndless = -1;

// A value on its way from one state to another, on game time. It ends with its owner.
// `Ref<Tween>` tests false as soon as it is over. Moves.h has the usual ones, Sequence.h chains them:
//
//     m_Fade = FadeTo(m_Panel, 0, 0.3F).OnDone(this, &Panel::Close);
//     co_await EndOf(MoveTo(m_Coin, {0, 120}, 0.5F).Eased(Ease::OutBack));
class Tween : public Object {
public:
    void Pause() { paused_ = true; }
    void Resume() { paused_ = false; }
    void Restart();            // from its first value, with its delay
    void Complete();           // shows the end at once and runs the end action
    void Kill() { SetGone(); } // stays as it is; the end action doesn't run
    bool IsPlaying() const { return !paused_ && !IsGone(); }

protected:
    Tween(Object* owner, float seconds);

    virtual void Begin() {}             // notes where it starts from, once
    virtual void Show(double time) = 0; // as it is after so many seconds; the last call has exactly the length
    virtual void Rewind() {}            // before it begins again

    double Length() const { return length_; }
    // The part of the way that is done then.
    float Progress(double time) const;

    Ref<Object> owner_;
    double length_; // seconds of one pass

private:
    friend class NewTween;
    friend class SequenceTween;
    friend class Tweens;

    void Seek(double time);

    std::uint64_t node_; // identity of the owner's node
    std::uint64_t frame_ = 0;
    double time_ = 0, delay_ = 0;
    int loops_ = 1, loop_ = 0;
    Ease ease_ = Ease::OutQuad;
    bool thereAndBack_ = false;
    bool paused_ = false;
    bool begun_ = false;
    bool over_ = false;
    bool isPart_ = false; // of a sequence, which moves it
    std::shared_ptr<const Curve> curve_;
    Callback<> start_, step_, done_;
};

// A tween that is being set up. It starts at the end of the statement that makes it: keep it as `Ref<Tween>`, not as
// `auto`. One without length or delay is over by then.
class NewTween {
public:
    explicit NewTween(std::unique_ptr<Tween> tween) : tween_(std::move(tween)) {}
    NewTween(NewTween&& other) noexcept = default;
    NewTween& operator=(NewTween&&) = delete;
    ~NewTween() { Launch(); }
    operator Ref<Tween>() { return Launch(); }

    NewTween&& Eased(Ease ease);
    NewTween&& Eased(Curve curve);
    NewTween&& Delayed(float seconds);
    NewTween&& Loop(int times = kEndless);
    // Each time takes twice the length.
    NewTween&& ThereAndBack(int times = 1);

    // An object and its method, or an object and a lambda that is dropped with it.
    template <class... T>
    NewTween&& OnStart(T... callback) {
        tween_->start_ = Callback<>(callback...);
        return std::move(*this);
    }
    template <class... T>
    NewTween&& OnStep(T... callback) {
        tween_->step_ = Callback<>(callback...);
        return std::move(*this);
    }
    template <class... T>
    NewTween&& OnDone(T... callback) {
        tween_->done_ = Callback<>(callback...);
        return std::move(*this);
    }

protected:
    friend class NewSequence;

    Ref<Tween> Launch();

    std::unique_ptr<Tween> tween_;
};

// Ends a tween, or all tweens of a node and its components, as `Kill` and `Complete` do. Those that are over stay so.
void KillTweens(const Ref<Object>& tweenOrOwner);
void CompleteTweens(const Ref<Object>& tweenOrOwner);

// To be waited for in a routine.
inline Until EndOf(Ref<Tween> tween) {
    return {[tween] { return !tween; }};
}

// ---- any value

namespace detail {

template <class V>
V Between(const V& from, const V& to, float part) {
    if (part == 0 || part == 1) {
        return part == 0 ? from : to; // exactly
    }
    if constexpr (std::is_integral_v<V>) {
        const auto low = static_cast<double>(from), way = static_cast<double>(to) - low;
        return static_cast<V>(std::llround(low + way * static_cast<double>(part)));
    } else {
        return Lerp(from, to, part);
    }
}

template <class V>
class ValueTween final : public Tween {
public:
    ValueTween(Object* owner, V from, V to, float seconds, Callback<V> show)
        : Tween(owner, seconds), from_(from), to_(to), show_(std::move(show)) {}

private:
    void Show(double time) override {
        const V value = Between(from_, to_, Progress(time));
        if (std::is_integral_v<V> && shown_ == value) {
            return;
        }
        shown_ = value;
        show_(value);
    }

    V from_, to_;
    std::optional<V> shown_;
    Callback<V> show_;
};

} // namespace detail

// Hands each value between `from` and `to` to `show`, a method or a lambda of the owner. Whole numbers come only when
// they change. Float, int, std::int64_t, Vec2, Vec3, Color.
template <class V, class Owner, class F>
NewTween Animate(Owner* owner, V from, V to, float seconds, F show) {
    return NewTween(std::make_unique<detail::ValueTween<V>>(owner, from, to, seconds, Callback<V>(owner, show)));
}

// A counter that runs up or down.
template <class Owner, class F>
NewTween Roll(Owner* owner, std::int64_t from, std::int64_t to, float seconds, F show) {
    return Animate(owner, from, to, seconds, show);
}

// Changes nothing: a wait with an end action.
NewTween Hold(Object* owner, float seconds);

} // namespace engine
