#pragma once

#include "engine/anim/Tween.h"

namespace engine {

// Tweens one after the other or together, as one tween:
//
//     Sequence(this)
//         .Append(ScaleTo(m_Stamp, 1, 0.2F))
//         .Join(FadeTo(m_Stamp, 1, 0.2F))
//         .Pause(0.5F)
//         .Call(this, &Pop_Stamp::ShowButtons);
class NewSequence final : public NewTween {
public:
    explicit NewSequence(Object* owner);

    // Begins when all before it are over.
    NewSequence&& Append(NewTween part);
    // Begins together with the one appended last.
    NewSequence&& Join(NewTween part);
    NewSequence&& Pause(float seconds);

    // An object and its method or a lambda, when all before it are over.
    template <class... T>
    NewSequence&& Call(T... callback) {
        return Append(Hold(owner_.Get(), 0).OnDone(callback...));
    }

private:
    Ref<Object> owner_;
};

inline NewSequence Sequence(Object* owner) {
    return NewSequence(owner);
}

} // namespace engine
