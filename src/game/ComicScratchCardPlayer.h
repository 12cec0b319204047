#pragma once

#include "engine/anim/Animator.h"
#include "ui/widgets/UIDETB.h"

namespace cafe {

// The card at the end of the comic. Only scratching it open ends it.
class ComicScratchCardPlayer final : public GameBase {
public:
    void Play();
    void Finish();
    bool IsPlaying() const { return isPlaying_; }
    // What is left to scratch; null while the card is flying in, and once it is open.
    const engine::Node* Cover() const;

    Callback<> onComplete;

private:
    engine::Routine PlayCard();
    engine::Routine Hint();

    Ref<engine::Animator> m_Animator;
    Ref<UIDETB> m_Easer;
    bool isPlaying_ = false;
    bool isScratched_ = false;
    Ref<engine::RoutineRun> playAnim_;

    FIELDS(ComicScratchCardPlayer, GameBase, m_Animator, m_Easer)
};

} // namespace cafe
