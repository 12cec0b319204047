/*
 * Fills in the player, his rival and the two ranks, then plays the animation and calls back after
 * a touch. Init has to come before PlayAnim, which shows whatever the texts hold.
 */
#include "moba/ladder/MOBARankRiseView.h"

#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBARankRiseView);

using ExtendMethods::ToLanguage;

void MOBARankRiseView::RankRiseViewRect::SetInfo(const MOBALadderPersonModel& model) const {
    m_Name->SetText(model.name);
    m_BattlePoint->SetText(ToLanguage("UI_MOBARankRiseView_BattlePoint_Format1", model.battlePoint));
    m_HeadIcon->SetPicture(model.headIcon);
}

void MOBARankRiseView::Init(bool isBestScore, const MOBALadderPersonModel& playerBefore,
                            const MOBALadderPersonModel& enemyToReplace) {
    m_ShowBestScore->SetActive(isBestScore);
    m_Player.SetInfo(playerBefore);
    m_Enemy.SetInfo(enemyToReplace);
    // A player who had no rank before gets words in place of a number.
    m_PrevRank->SetText(playerBefore.rank == MOBALadderPersonModel::kNoRank
                            ? ToLanguage("UI_MOBALadderranking_NoRank")
                            : ToLanguage("UI_Rank_Format1", playerBefore.rank));
    m_NextRank->SetText(ToLanguage("UI_Rank_Format1", enemyToReplace.rank));
}

// The callback is taken by value because the routine runs on long after its caller has returned.
engine::Routine MOBARankRiseView::IPlayAnim(Callback<> onComplete) {
    MAudioManager::Instance().PlaySound("SoundEffect_MOBA_RankRise_Enter");
    m_Anim->Play("MOBA_RankRise_Enter");
    co_await engine::Seconds(4);
    m_Anim->Play("MOBA_RankRise_Loop");
    co_await engine::Seconds(1);
    // Touches count only after the 4 and 1 seconds above, so an early one doesn't skip the show.
    co_await engine::Until([] { return engine::Input::Get().IsDown(); });
    onComplete();
}

} // namespace cafe
