#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "moba/match/MOBALadderPersonModel.h"

namespace cafe {

// The show after a won ladder match: the player takes his rival's rank. It stays until somebody touches the screen.
class MOBARankRiseView final : public GameBase {
public:
    void Init(bool isBestScore, const MOBALadderPersonModel& playerBefore, const MOBALadderPersonModel& enemyToReplace);
    void PlayAnim(Callback<> onComplete) { StartRoutine(IPlayAnim(std::move(onComplete))); }

    struct RankRiseViewRect {
        void SetInfo(const MOBALadderPersonModel& model) const;

        Ref<engine::Text> m_Name, m_BattlePoint;
        Ref<engine::Image> m_HeadIcon;

        RECORD(RankRiseViewRect, m_Name, m_BattlePoint, m_HeadIcon)
    };

private:
    engine::Routine IPlayAnim(Callback<> onComplete);

    RankRiseViewRect m_Player, m_Enemy;
    Ref<engine::Animator> m_Anim;
    Ref<engine::Text> m_PrevRank, m_NextRank;
    Ref<engine::Node> m_ShowBestScore;

    FIELDS(MOBARankRiseView, GameBase, m_Player, m_Enemy, m_Anim, m_PrevRank, m_NextRank, m_ShowBestScore)
};

} // namespace cafe
