/*
 * Passes the state of a match on to the parts of its screen; the values come from the caller. Open
 * prepares the map and sets names from the settings, ResetScene puts the parts back to the start,
 * SetProgress and SetAccel follow the race, and ShowResult ends it.
 */
#include "moba/match/Window_MOBA.h"

#include "config/LanguageManager.h"
#include "config/tables/NewMOBAGameSettings.h"
#include "core/events/ClubEvents.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "moba/map/MOBALittleMapView.h"
#include "moba/map/MOBATeamThumbtack.h"
#include "moba/qte/MOBAEventQTEStartView.h"
#include "moba/results/MOBAResult.h"

namespace cafe {

COMPONENT(Window_MOBA);

void Window_MOBA::Open() {
    WindowBase::Open();
    m_Map->Init();
    const NewMOBAGameSetting& setting = MOBAModel::GetGameSettings();
    SetName(setting.playernameinladdergame(), setting.enemynameinladdergame());
}

void Window_MOBA::SetName(std::string_view player, std::string_view enemy) {
    m_PlayerName->SetText(ExtendMethods::ToLanguage(player));
    m_EnemyName->SetText(ExtendMethods::ToLanguage(enemy));
}

void Window_MOBA::ResetScene() {
    m_Map->StartSimulate();
    SetProgress(0, 0);
    SetAccel(MOBAModel::GameTacticsResult::Nil);
    m_HandleBorad->Hide();
    m_Dialogue->ClearTexts();
    m_Result->GetNode().SetActive(false);
}

void Window_MOBA::ShowResult() {
    m_Map->UpdateGameState(ESportsMatchGameStateEnum::GameOver);
    m_Result->GetNode().SetActive(true);
}

void Window_MOBA::ShowCasters(bool isShown) {
    // The animation plays only if they were hidden, so repeated calls don't start it again.
    if (isShown && !m_Casters->IsActiveSelf()) {
        engine::PopIn(m_Casters);
    }
    m_Casters->SetActive(isShown);
}

// Values are passed on unscaled, while the model counts to 99, so the caller has to convert them.
void Window_MOBA::SetProgress(float blue, float red) {
    m_BlueTeam->SetProgress(blue);
    m_RedTeam->SetProgress(red);
    m_BlueBar->SetValue(blue);
    m_RedBar->SetValue(red);
}

// Both teams are set on each call, which removes the mark of the turn before. Draw and Nil clear
// both.
void Window_MOBA::SetAccel(MOBAModel::GameTacticsResult result) {
    using Tactics = MOBAModel::GameTacticsResult;
    const auto mark = [](MOBATeamThumbtack& team, bool isFaster) { isFaster ? team.SetAccel() : team.SetCanceAccel(); };
    mark(*m_BlueTeam, result == Tactics::PlayerWin);
    mark(*m_RedTeam, result == Tactics::EnemyWin);
}

} // namespace cafe
