#pragma once

#include "branches/contest/PKCourse.h"
#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// The end of a round: both strengths are counted out, then the stronger one strikes.
class PKRoundResultAnim final : public GameBase {
public:
    engine::Routine ShowBattelResult(RoundResult result);

private:
    Ref<engine::Animator> m_Animator; // of the stage
    Ref<engine::Node> scores_;
    Ref<engine::Image> m_UserEventImg, m_EnemyEventImg;
    Ref<engine::Text> m_UserEventValue, m_EnemyEventValue;

    FIELDS(PKRoundResultAnim, GameBase, m_Animator, scores_, m_UserEventImg, m_EnemyEventImg, m_UserEventValue,
           m_EnemyEventValue)
};

} // namespace cafe
