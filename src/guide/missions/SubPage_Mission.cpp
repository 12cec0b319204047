/*
 * Shows the missions of the day, with the one that counts the others in a row of its own above the
 * list. Selecting the page drops ids the table doesn't know, splits off that crown row and sorts
 * the rest by state. While the page is shown it listens for the daily reset and then builds
 * everything again. Rows look up their mission by id each time, and claims go through
 * GetDailyMissionAwardOperation.
 */
#include "guide/missions/SubPage_Mission.h"

#include "config/LanguageManager.h"
#include "config/tables/DailyMissionCfgs.h"
#include "core/ExtendLists.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "guide/goals/GoalPicture.h"
#include "guide/missions/MissionAwards.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"

namespace cafe {

COMPONENT(SubPage_Mission);
COMPONENT(Mission_Item_Simple);
COMPONENT(Mission_Item_CompleteAll);

namespace {

DailyMissionUserDatas& TodaysMissions() {
    return GameDataManager::Record<DailyUserData>()._DailyMission;
}

} // namespace

void SubPage_Mission::Shown() {
    BaseSubPage::Shown();
    MEventCentre::AddListener<OnDailyMissionResetArgs>(this, MEventType::OnDailyMissionReset,
                                                       {this, &SubPage_Mission::OnNewDay});
}

// Ends the listening that Shown began, so a hidden page isn't rebuilt by a reset.
void SubPage_Mission::Hidden() {
    BaseSubPage::Hidden();
    MEventCentre::RemoveListener(this);
}

void SubPage_Mission::OnNewDay(const OnDailyMissionResetArgs& args) {
    // A reset of any other set of missions is ignored; the address tells whether it is the one
    // shown here.
    if (args.data == &TodaysMissions()) {
        // The data must be rebuilt before the scroll view is updated, or it would still hold
        // yesterday's ids.
        OnPageSelected();
        TryUpdateScrollView();
    }
}

void SubPage_Mission::OnPageSelected() {
    const DailyMissionCfgs& table = GameDataManager::DailyMissionCfgs();
    std::vector<std::string> ids = TodaysMissions().GetMissions();
    std::erase_if(ids, [&](const std::string& id) { return table.FindConfig(id) == nullptr; }); // of an older table
    if (ids.empty()) {
        LLog::d("== 执行中的每日任务为空,请检查条件是否未满足");
    }
    // The crown is looked for at the front alone, so GetMissions has to deliver it first. The test
    // for an empty list guards the call of front().
    const bool hasCrown = !ids.empty() && table.IsCompleteAllMission(ids.front());
    _MissionItemCompleteAll->GetNode().SetActive(hasCrown);
    if (hasCrown) {
        // The index is -1 because this row has no place in the list. Its id is then erased, or the
        // mission would appear twice.
        _MissionItemCompleteAll->UpdateItem(-1, ids.front());
        ids.erase(ids.begin());
    }
    // FindMission can be dereferenced here because the ids come from the same missions.
    ExtendMethods::OrderBy(ids, [](const std::string& id) { return StateOfGoal(*TodaysMissions().FindMission(id)); });
    localMissionDatas_.assign(ids.begin(), ids.end());
}

// ---- a row

void Mission_Item_Simple::Shown() {
    GoalRow::Shown();
    MEventCentre::AddListener<OnMissionProgressUpdateArgs>(
        this, MEventType::OnMissionProgressUpdate,
        {this, [this](const OnMissionProgressUpdateArgs& args) { OnProgress(args.MissionID); }});
}

std::optional<GoalRow::Look> Mission_Item_Simple::GetLook(const std::string& id) const {
    // Language keys in the order of GoalState, whose value is the index.
    constexpr std::string_view kButtonTexts[] = {"UI_Mission_Item_ClaimButton_Get", "UI_Mission_Item_ClaimButton_Doing",
                                                 "UI_Mission_Item_ClaimButton_HasComplete"};
    DailyMissionUserDatasArgs* const mission = TodaysMissions().FindMission(id);
    const DailyMissionCfg* const config = GameDataManager::DailyMissionCfgs().FindConfig(id);
    // A row may still hold an id that was replaced at midnight, so either lookup can come back
    // empty.
    if (mission == nullptr || config == nullptr) {
        return std::nullopt;
    }
    const GoalState state = StateOfGoal(*mission);
    // Its own award counts for the crown, too.
    const bool isCrown = GameDataManager::DailyMissionCfgs().IsCompleteAllMission(id);
    // Caps the crown alone. With a target of 5 and a progress of 6 it shows 5 of 5; for another
    // mission the limit is its own progress, so 6 of 5 stays as it is.
    const std::int64_t most = isCrown ? config->actionvalue() : mission->ProgressValue;
    return Look{.topic = ExtendMethods::ToLanguage(config->nameid()),
                .picture = GoalPicture(config->actiontype(), config->actionid()),
                .progress = std::min(mission->ProgressValue, most),
                .target = config->actionvalue(),
                .isBigNumber = config->actiontype() == engine::EnumName(ActionConditionTypeEnum::DayGetDiamond),
                .awards = AwardHelper::ConvertToPictureText(GoodsFactory::Convert(config->awards())),
                .state = state,
                .buttonText = kButtonTexts[static_cast<int>(state)]};
}

bool Mission_Item_Simple::Claim(const std::string& id) const {
    return GetDailyMissionAwardOperation(id).ClaimAwards();
}

} // namespace cafe
