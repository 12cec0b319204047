#pragma once

#include "core/GameBase.h"
#include "core/kinds/TeamMemberRankEnum.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"

namespace cafe {

// The old badge breaks, and the new one takes its place.
class TeamMemberRankUpAnim final : public GameBase {
public:
    void Play(TeamMemberRankEnum from, TeamMemberRankEnum to);
    void Complete(); // also called by the movement, at its end
    Callback<> onComplete;

private:
    Ref<engine::Animator> _Animator;
    Ref<engine::Image> _RankFrom_Normal, _RankFrom_Light, _RankFrom_White;
    Ref<engine::Image> _RankTo_Normal, _RankTo_Light, _RankTo_White;

    FIELDS(TeamMemberRankUpAnim, GameBase, _Animator, _RankFrom_Normal, _RankFrom_Light, _RankFrom_White,
           _RankTo_Normal, _RankTo_Light, _RankTo_White, Complete)
};

} // namespace cafe
