#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/ui/Button.h"

namespace cafe {

struct ComicPlayerInfo {
    std::string stateName;      // shows the frame
    bool needClickNext = false; // afterwards it waits for a tap

    RECORD(ComicPlayerInfo, stateName, needClickNext)
};

// The frames of the comic, one after the other.
class ComicPlayer final : public GameBase {
public:
    void Play();
    void Finish();
    bool IsPlaying() const { return isPlaying_; }

    Callback<> onComplete;

private:
    engine::Routine PlayFrames();

    std::vector<ComicPlayerInfo> m_ComicInfos;
    Ref<engine::Animator> m_Animator;
    Ref<engine::Button> m_ClickTrigger; // covers the screen
    bool isPlaying_ = false;
    Ref<engine::RoutineRun> comicPlay_;

    FIELDS(ComicPlayer, GameBase, m_ComicInfos, m_Animator, m_ClickTrigger)
};

} // namespace cafe
