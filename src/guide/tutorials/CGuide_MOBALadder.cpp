/*
 * Runs two guides on the ranking ladder, one to the first challenge and one to the purchase button
 * for a team strength. Their common base checks whether a guide is due at the start, after a
 * completed match and when the game view closes, and hands it to CGuideHelper. Both then walk
 * through the ladder pop tap by tap. Their mission reports form one chain, so the second guide
 * completes the mission that the first one started.
 */
#include "guide/tutorials/CGuide_MOBALadder.h"

#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "guide/tutorials/CGuideHelper.h"
#include "moba/ladder/FuncButton_MOBALadder.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/ladder/Pop_MOBALadder.h"
#include "moba/ladder/StackPop_MOBARune.h"
#include "moba/match/MOBAController.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

COMPONENT(CGuide_MOBALadder);
COMPONENT(CGuide_MOBADebris);

using engine::Routine;
using engine::Seconds;
using enum MStatistics::Main;

// ---- when

void LadderGuidePoint::Started() {
    BaseGuidePoint::Started();
    CheckDue(); // the game may have ended before it was seen
}

void LadderGuidePoint::Shown() {
    BaseGuidePoint::Shown();
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, [this](const auto&) { CheckDue(); }});
    // The match event alone isn't enough: closing the game view is a second occasion to check.
    // Hidden takes back both subscriptions, so the two methods must be changed together.
    MOBAController::Instance().onCloseGameView.Add(this, &LadderGuidePoint::CheckDue);
}

void LadderGuidePoint::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
    MOBAController::Instance().onCloseGameView.Remove(this, &LadderGuidePoint::CheckDue);
}

void LadderGuidePoint::CheckDue() {
    // IsDue is virtual, so this one check serves both guides with their own conditions.
    if (IsDue()) {
        CGuideHelper::CheckAndReadyToGuide(Group(), true, [] {
            // True while the player is outside the esports scene or the ladder button doesn't
            // exist; in both cases the first tap would have no target.
            return !CGuideHelper::IsIn(GameViewSceneType::ESports) || FuncButton_MOBALadder::Instance() == nullptr;
        });
    }
}

bool LadderGuidePoint::IsDue() const {
    return MOBAModel::IsUnlock();
}

// Who closed the game during his first match has no shards yet.
bool CGuide_MOBADebris::IsDue() const {
    // Asking for the MOBA_Ladder guide keeps the order: the strengths don't come before the first
    // challenge has been shown.
    return LadderGuidePoint::IsDue() && GuideManager::HasGuide(GuideGroupType::MOBA_Ladder) &&
           GoodsBagUtility::MOBADebris().GetGoodsCount() > 0;
}

// ---- the first challenge

bool CGuide_MOBALadder::IsNeedless() const {
    // Having a rank at all is enough here; how good it is doesn't matter.
    return GameDataManager::Record<MOBAUserData>().bestRanking != MOBAUserData::kNoRank;
}

void CGuide_MOBALadder::ReportAll() const {
    MStatistics::OnMission_Main_Start(天梯赛引导1);
}

Routine CGuide_MOBALadder::OnStartGuide_Loop() {
    GameDataManager::Record<DailyUserData>()._DailyESportsMatch.ResetMobaUserData(); // he may have a try
    ReportAll();
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_MOBALadder>(), "cguide_2201");

    co_await IWaitForPop(PopName::Pop_MOBALadder);
    auto& rivals = Pop<Pop_MOBALadder>(PopName::Pop_MOBALadder).LadderChoose();
    // The list is focused first and gets half a second before the hint is put on its first
    // challenge button.
    rivals.Focus();
    co_await Seconds(0.5F);
    co_await IWaitUntilClickButton(rivals.GetFirstChallengeButton(), "cguide_2202");
    SetNext();
}

// ---- the strengths

bool CGuide_MOBADebris::IsNeedless() const {
    // At 1 there is still something to show; from 2 on the guide is needless.
    return GameDataManager::Record<MOBAUserData>().operation > 1;
}

void CGuide_MOBADebris::ReportAll() const {
    ReportBegin();
    ReportEnd();
}

void CGuide_MOBADebris::ReportBegin() {
    // Mission 1 was started by CGuide_MOBALadder and is closed here, not at the end of that guide.
    MStatistics::OnMission_Main_Complete(天梯赛引导1);
    MStatistics::OnMission_Main_Start(天梯赛引导2);
}

void CGuide_MOBADebris::ReportEnd() {
    MStatistics::OnMission_Main_Complete(天梯赛引导2);
    MStatistics::OnMission_Main_Start(天梯赛排名进入前40000);
}

Routine CGuide_MOBADebris::OnStartGuide_Loop() {
    ReportBegin();
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_MOBALadder>(), "cguide_2301");

    co_await IWaitForPop(PopName::Pop_MOBALadder);
    const auto& ladder = Pop<Pop_MOBALadder>(PopName::Pop_MOBALadder);
    co_await Seconds(0.5F);
    co_await IWaitUntilClickToggle(&ladder.RuneTag(), "cguide_2302");
    co_await Seconds(0.5F);
    co_await IWaitUntilClickButton(&ladder.RuneView().Operation().Button(), "cguide_2303");

    co_await Seconds(0.5F);
    co_await IWaitForPop(StackPopEnum::StackPop_MOBARune);
    co_await IWaitUntilClickButton(&Pop<StackPop_MOBARune>(StackPopEnum::StackPop_MOBARune).PurchaseButton(),
                                   "cguide_2304");
    co_await Seconds(0.5F);
    co_await IShowCharacterIfNeed("cguide_2305");
    // Reported after the purchase tap and the closing words, without a look at whether the
    // strength has risen.
    ReportEnd();
    SetNext();
}

} // namespace cafe
