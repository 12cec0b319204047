/*
 * Runs the offer of stamina for a film. Open fills the view and connects its buttons, a tap on the
 * film button checks the limits before the film plays, and OnWatched grants the points and closes
 * the window. Pay is the way in for contests: it takes stamina, or opens this offer when there is
 * too little. The day's count lies in the stamina record and starts anew whenever FilmsLeft finds
 * that the date has changed.
 */
#include "branches/stamina/SubbranchAddPKHPViewController.h"

#include "branches/stamina/SubbranchHpController.h"
#include "core/MEventCentre.h"
#include "core/TimeHelper.h"
#include "core/events/GoalEvents.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

// At midnight, on the player's calendar.
void CountAnewEachDay() {
    // Without the server's time the count stays as it is, so the day can't be judged by another
    // clock.
    std::int64_t now = 0;
    if (!GameDataManager::GetServerTimeStamp(now)) {
        return;
    }
    Subbranch_Hp& hp = Subbranch::User().hp;
    const std::tm today = TimeHelper::ConvertIntDatetime(now);
    const std::tm last = TimeHelper::ConvertIntDatetime(hp.lastResetGetHPTimeTimestamp);
    // The day of the year alone isn't enough, as the same day a year later would look like today.
    if (today.tm_year != last.tm_year || today.tm_yday != last.tm_yday) {
        hp.lastResetGetHPTimeTimestamp = now;
        hp.getHPTime = 0;
        hp.SaveData();
    }
}

} // namespace

int SubbranchAddPKHPViewController::FilmsLeft() {
    // First of all, or yesterday's films would still count against today.
    CountAnewEachDay();
    return Subbranch::Setting().DailyPowerTimes - Subbranch::User().hp.getHPTime;
}

void SubbranchAddPKHPViewController::Open() {
    Show(SubbranchScreenKind::Window, Subbranch::ab_pk, [this] {
        Refresh();
        // Tied to the view, so that an open window shows the new day's count.
        MEventCentre::AddListener<OnDailyMissionResetArgs>(MEventType::OnDailyMissionReset,
                                                           {View.Get(), [this](const auto&) { Refresh(); }});
        View->FilmButton().onClick.Add(this, &SubbranchAddPKHPViewController::OnClickFilm);
        View->CloseButton().onClick.Add(this, [this] { Close(); });
    });
}

void SubbranchAddPKHPViewController::Refresh() {
    if (View) {
        View->RefreshView(Subbranch::Setting().PowerAddPerTimes, FilmsLeft(), Subbranch::Setting().DailyPowerTimes);
    }
}

bool SubbranchAddPKHPViewController::Pay(int stamina) {
    if (SubbranchHpController::Instance().Release(stamina)) {
        return true;
    }
    UIManager::Refuse("体力不足!");
    Open();
    return false;
}

void SubbranchAddPKHPViewController::OnClickFilm() {
    if (FilmsLeft() < 1) {
        UIManager::Refuse("今日领取次数已达上限");
    } else if (SubbranchHpController::Count() >= Subbranch::Setting().PowerLimit) {
        UIManager::Refuse("当前体力已满");
    } else {
        AdsPlayManager::Reward().Play({this, &SubbranchAddPKHPViewController::OnWatched}, "看广告加挑战体力");
    }
}

void SubbranchAddPKHPViewController::OnWatched() {
    // Counted afresh, since stamina may have come back during the film. With a maximum of 100, 97
    // points and 5 a film, the room is 3 and 3 are added. Without room no film is counted.
    const int room = Subbranch::Setting().PowerMaxValue - SubbranchHpController::Count();
    if (const int amount = std::min(Subbranch::Setting().PowerAddPerTimes, room); amount > 0) {
        // Before Add, which saves the user's data once the points are in.
        ++Subbranch::User().hp.getHPTime;
        SubbranchHpController::Instance().Add(amount);
    }
    Close();
}

} // namespace cafe
