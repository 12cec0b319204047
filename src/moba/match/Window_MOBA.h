#pragma once

#include "engine/text/Text.h"
#include "engine/ui/FillBar.h"
#include "moba/match/MOBADialogueBox.h"
#include "moba/match/MOBAModel.h"
#include "ui/WindowBase.h"

namespace cafe {

class MOBAEventQTEStartView;
class MOBALittleMapView;
class MOBAResult;
class MOBATeamThumbtack;

// The screen of a match: the map with both teams, their bars, the commentator, and the place for choices, quick games
// and results.
class Window_MOBA final : public WindowBase {
public:
    void Open() override;

    void ResetScene();                                             // as before the first tick
    void SetName(std::string_view player, std::string_view enemy); // ids of texts
    void SetProgress(float blue, float red);                       // 0 to 1
    void ShowResult();                                             // and whoever leads on the map storms the other base
    void ShowCasters(bool isShown);                                // choices and quick games take their place
    void SetAccel(MOBAModel::GameTacticsResult result);            // marks who is faster now

    MOBAEventQTEStartView* HandleBorad() const { return m_HandleBorad.Get(); }
    MOBADialogueBox* Dialogue() const { return m_Dialogue.Get(); }
    MOBAResult* ResultView() const { return m_Result.Get(); }

private:
    Ref<MOBALittleMapView> m_Map;
    Ref<MOBATeamThumbtack> m_BlueTeam, m_RedTeam;
    Ref<engine::FillBar> m_BlueBar, m_RedBar;
    Ref<MOBAEventQTEStartView> m_HandleBorad;
    Ref<engine::Node> m_Casters;
    Ref<MOBADialogueBox> m_Dialogue;
    Ref<MOBAResult> m_Result;
    Ref<engine::Text> m_PlayerName, m_EnemyName;

    FIELDS(Window_MOBA, WindowBase, m_Map, m_BlueTeam, m_RedTeam, m_BlueBar, m_RedBar, m_HandleBorad, m_Casters,
           m_Dialogue, m_Result, m_PlayerName, m_EnemyName)
};

} // namespace cafe
