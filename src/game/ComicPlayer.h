#pragma once

#include "engine/anim/Animator.h"
#include "engine/ui/Button.h"
#include "game/ComicPart.h"

namespace cafe {

struct ComicPlayerInfo {
    std::string stateName;      // shows the frame
    bool needClickNext = false; // afterwards it waits for a tap

    RECORD(ComicPlayerInfo, stateName, needClickNext)
};

// The frames of the comic, one after the other.
class ComicPlayer final : public ComicPart {
    engine::Routine Perform() override;

    std::vector<ComicPlayerInfo> m_ComicInfos;
    Ref<engine::Animator> m_Animator;
    Ref<engine::Button> m_ClickTrigger; // covers the screen

    FIELDS(ComicPlayer, ComicPart, m_ComicInfos, m_Animator, m_ClickTrigger)
};

} // namespace cafe
