/*
 * Leads a new player through the comic and then the scratch card, and remembers that he has seen
 * them. Play hooks up both parts' onComplete: the end of the comic starts the card, and the end of
 * the card closes the whole.
 */
#include "game/FirstPlotPlayer.h"

#include "engine/templates/ComponentType.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/TempUserData.h"

namespace cafe {

COMPONENT(FirstPlotPlayer);

namespace {

constexpr std::string_view WATCH_KEY = "watchCommic";

} // namespace

bool FirstPlotPlayer::HasWatch() {
    // Whatever non-empty text is stored counts as seen.
    return !GameDataManager::Record<TempUserData>().Get(WATCH_KEY).empty();
}
void FirstPlotPlayer::SetHasWatch() {
    GameDataManager::Record<TempUserData>().Set(WATCH_KEY, "1");
    GameDataSaveBufferHelper::WriteAll(); // who quits on the title has no game yet whose end would write it
}

void FirstPlotPlayer::Created() {
    GameBase::Created();
    m_PassButton->onClick.Add(this, &FirstPlotPlayer::OnClickPassButton);
}

void FirstPlotPlayer::Play() {
    MStatistics::OnMission_Main_Start(MStatisticsEnum::Main::漫画);
    GetNode().SetActive(true);
    // Both callbacks are set before the first part plays, so no ending can be missed.
    m_ComicPlayer->onComplete = {this, &FirstPlotPlayer::ComicEnded};
    m_ScratchPlayer->onComplete = {this, &FirstPlotPlayer::Close};
    m_ComicPlayer->Play();
}

// After the skip button it is entered twice, and each of its steps happens once.
void FirstPlotPlayer::ComicToScratch() {
    MStatistics::OnMission_Main_Complete(MStatisticsEnum::Main::漫画);
    MStatistics::OnMission_Main_Start(MStatisticsEnum::Main::刮刮卡);
    m_PassButton->GetNode().SetActive(false);
    // After a skip, this Finish calls ComicEnded, which enters this method again. There the inner
    // Finish returns at once and the inner Play starts the card, so the outer Play finds it
    // running and does nothing.
    m_ComicPlayer->Finish();
    m_ScratchPlayer->Play();
}

void FirstPlotPlayer::ComicEnded() {
    ComicToScratch();
    MStatistics::OnLevel(MStatisticsEnum::TalkingDataLevel::看完漫画);
}

void FirstPlotPlayer::Close() {
    MStatistics::OnLevel(MStatisticsEnum::TalkingDataLevel::刮完刮刮卡);
    MStatistics::OnMission_Main_Complete(MStatisticsEnum::Main::刮刮卡);
    MStatistics::OnMission_Main_Start(MStatisticsEnum::Main::新手引导);
    // Stored before onClose, so whoever is called there already finds it set.
    SetHasWatch();
    onClose();
    if (autoDestroy) {
        // Last of all, since the node takes this component with it.
        GetNode().Destroy();
    }
}

} // namespace cafe
