/*
 * Keeps one button in step with the break between matches. SetData decides whether it offers a
 * film or the match, and is run again when the break ends by itself or through the film. A tap
 * follows the state the button shows, and needs the server's time either way.
 */
#include "moba/series/ESportsInMatch_ButtonArea.h"

#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAController.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/UIManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(ESportsInMatch_ButtonArea);

void ESportsInMatch_ButtonArea::Created() {
    GameBase::Created();
    _PreButton->onClick.Add(this, &ESportsInMatch_ButtonArea::OnClickButton);
}

void ESportsInMatch_ButtonArea::Shown() {
    GameBase::Shown();
    sinceShown_.Begin();
}

void ESportsInMatch_ButtonArea::SetData(const ESportsMatchDataGroup& series) {
    // The routine and the film pass this very member back in, so it may be assigned to itself.
    _DataGroup = series;
    _IsInCD = SecondsOfBreak() >= 1;
    if (_IsInCD) {
        _PreButton->SetRewardText("UI_ESportsInMatch_ButtonInCD_Ads");
        StartRoutine(ISitOutBreak());
    } else {
        _PreButton->SetNormalText("UI_ESportsInMatch_Button");
    }
    _CDText->Init([this] { return static_cast<float>(SecondsOfBreak()); });
}

int ESportsInMatch_ButtonArea::SecondsOfBreak() const {
    return UserDataCDExtendMethod::GetCDTimeRemain(&_DataGroup.userData->_NextMatchCD);
}

// Nobody watches a film for a break that is over.
engine::Routine ESportsInMatch_ButtonArea::ISitOutBreak() {
    // Asks for the remaining time ten times a second instead of sleeping through all of it, so a
    // break that ends early is noticed too.
    while (SecondsOfBreak() >= 1) {
        co_await engine::Seconds(0.1F);
    }
    SetData(_DataGroup);
}

// A step that is won counts together with the break behind it, which needs the time.
void ESportsInMatch_ButtonArea::OnClickButton() {
    // Drops taps until the pause begun in Shown is over.
    if (!sinceShown_.IsOver()) {
        return;
    }
    // Only whether the time can be had matters here; the value isn't used.
    if (std::int64_t now = 0; !GameDataManager::GetServerTimeStamp(now)) {
        UIManager::Refuse("Msg_NoServerTime");
    } else if (_IsInCD) {
        OfferFilm();
    } else if (!MOBAController::Instance().IsPlaying()) { // a second tap
        // Comes before OpenView is given the new series, because it reads the id of the last one
        // from the controller.
        SendStatistic();
        MOBAController::Instance().OpenView(_DataGroup.readID);
        PopManager::Instance().Close(PopName::Pop_ESportsInMatch);
    }
}

void ESportsInMatch_ButtonArea::OfferFilm() {
    const auto endBreak = [this] {
        UserDataCDExtendMethod::SetClearnCD(&_DataGroup.userData->_NextMatchCD);
        SetData(_DataGroup);
    };
    AdsPlayManager::Reward().Play({this, endBreak}, "Ads_Reward_ClearnESportsMatchCD");
}

// By the series that was played last.
void ESportsInMatch_ButtonArea::SendStatistic() {
    using Main = MStatistics::Main;
    // The order matters, since the entry after the one found is the mission that starts. After
    // match_1003 the second mission is complete and the third begins; after match_1007 none
    // follows. An id that isn't listed sends nothing.
    constexpr std::array<std::pair<std::string_view, Main>, 6> kStages{{{"match_1002", Main::参加市内比赛},
                                                                        {"match_1003", Main::参加省级比赛},
                                                                        {"match_1004", Main::参加二级联赛},
                                                                        {"match_1005", Main::参加一级联赛},
                                                                        {"match_1006", Main::参加洲际赛},
                                                                        {"match_1007", Main::参加世界赛}}};
    const auto stage = std::ranges::find(kStages, MOBAController::Instance().model.matchingID,
                                         &std::pair<std::string_view, Main>::first);
    if (stage == kStages.end()) {
        return;
    }
    MStatistics::OnMission_Main_Complete(stage->second);
    if (const auto next = std::next(stage); next != kStages.end()) {
        MStatistics::OnMission_Main_Start(next->second);
    }
}

} // namespace cafe
