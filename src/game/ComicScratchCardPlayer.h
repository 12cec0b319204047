#pragma once

#include "engine/anim/Animator.h"
#include "game/ComicPart.h"
#include "ui/widgets/UIDETB.h"

namespace cafe {

// The card at the end of the comic. Only scratching it open ends it.
class ComicScratchCardPlayer final : public ComicPart {
public:
    // What is left to scratch; null while the card is flying in, and once it is open.
    const engine::Node* Cover() const;

private:
    engine::Routine Perform() override;
    engine::Routine Hint();

    Ref<engine::Animator> m_Animator;
    Ref<UIDETB> m_Easer;
    bool isScratched_ = false;

    FIELDS(ComicScratchCardPlayer, ComicPart, m_Animator, m_Easer)
};

} // namespace cafe
