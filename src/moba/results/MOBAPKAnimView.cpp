/*
 * Fills both sides of the contest with the same kind of strength, then plays the outcome. The
 * result picks the animation, the sounds and the length, and one routine runs them and calls back
 * at the end. InitModel doesn't start the animation; PlayAnim has to be called for that.
 */
#include "moba/results/MOBAPKAnimView.h"

#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAFactory.h"

namespace cafe {

COMPONENT(MOBAPKAnimView);

void MOBAPKAnimView::InitModel(MOBARuneEnum type, const MOBALadderPersonModel& player,
                               const MOBALadderPersonModel& enemy) {
    m_Player.SetData(player, type, numberSize_);
    m_Enemy.SetData(enemy, type, numberSize_);
    strength_->SetPicture(MOBAFactory::GetIllustractionSmall(type));
}

void MOBAPKAnimView::Person::SetData(const MOBALadderPersonModel& model, MOBARuneEnum type, int numberSize) const {
    headIcon->SetPicture(model.headIcon);
    name->SetText(model.name);
    battlePoint->SetText(std::to_string(model.battlePoint));
    // The enumerator's name serves as the text id, so renaming one changes which text is looked
    // up. The value goes on a second line in its own size.
    attirbute->SetText(Format("{}\n<size={}>{}</size>", ExtendMethods::ToLanguage(engine::EnumName(type)), numberSize,
                              model.GetAttributeByType(type)));
}

void MOBAPKAnimView::PlayAnim(MOBAModel::GameTacticsResult result, Callback<> callback) {
    switch (result) {
    case MOBAModel::GameTacticsResult::PlayerWin:
        StartRoutine(IPlay("MOBA_PKAnimation_PlayerWin", "SoundEffect_EsportsPK_Undraw", 6,
                           "SoundEffect_MiniGames_Victory", std::move(callback)));
        break;
    case MOBAModel::GameTacticsResult::EnemyWin:
        StartRoutine(IPlay("MOBA_PKAnimation_PlayerLose", "SoundEffect_EsportsPK_Undraw", 6, "SoundEffect_GameFail",
                           std::move(callback)));
        break;
    case MOBAModel::GameTacticsResult::Draw:
        StartRoutine(IPlay("MOBA_PKAnimation_Draw", "SoundEffect_EsportsPK_Draw", 4.5F, "SoundEffect_GameDraw",
                           std::move(callback)));
        break;
    case MOBAModel::GameTacticsResult::Nil:
        break;
    }
}

// The names are views that are kept across the wait, so their text must outlive the routine;
// PlayAnim passes literals. The callback is owned by the routine and runs after the closing sound
// has started, 6 seconds in for a win or defeat and 4.5 for a draw.
engine::Routine MOBAPKAnimView::IPlay(std::string_view state, std::string_view startSound, float length,
                                      std::string_view endSound, Callback<> callback) {
    MAudioManager::Instance().PlaySound(startSound);
    m_Animator->Play(state);
    co_await engine::Seconds(length);
    MAudioManager::Instance().PlaySound(endSound);
    callback();
}

} // namespace cafe
