/*
 * Lists all achievements of the table and turns each into the look of a row. Selecting the page
 * gathers the ids, sorts them by state and stores them as the list's data; a row later gets just
 * its id and reads table and record afresh. Goal text, picture, medal and awards come from the
 * table, while progress and the claimed mark come from the player's record.
 */
#include "guide/missions/SubPage_Achievement.h"

#include "config/LanguageManager.h"
#include "config/tables/AchievementCfgs.h"
#include "core/ExtendLists.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "guide/goals/GoalPicture.h"
#include "guide/missions/AchievementUserData.h"
#include "guide/missions/MissionAwards.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(SubPage_Achievement);
COMPONENT(Achievement_Item);

namespace {

// The id needs an entry in the record, for the result of Find is dereferenced at once.
GoalState StateOfAchievement(const std::string& id) {
    return StateOfGoal(*GameDataManager::Record<AchievementUserData>().Find(id));
}

// The last one of its kind is gold, the one before it silver.
std::string_view MedalOf(const AchievementCfg& achievement) {
    constexpr std::string_view kMedals[] = {"achievement_gold", "achievement_silver", "achievement_bronze"};
    const auto& all = GameDataManager::AchievementCfgs().DesList();
    // The same kind means the same action type and action id. The comparison is strict, so an
    // achievement doesn't count itself.
    const auto isHigher = [&](const AchievementCfg& other) {
        return other.actiontype() == achievement.actiontype() && other.actionid() == achievement.actionid() &&
               ExtendMethods::ToLong(other.actionvalue()) > ExtendMethods::ToLong(achievement.actionvalue());
    };
    // The number of higher targets is the index, capped at 2. With targets 10, 50, 100 and 500,
    // the 500 has none above it and is gold, 100 has one and is silver, 50 has two and is bronze,
    // and 10 has three, which the cap makes bronze too.
    return kMedals[std::min<std::ptrdiff_t>(std::ranges::count_if(all, isHigher), 2)];
}

} // namespace

void SubPage_Achievement::OnPageSelected() {
    std::vector<std::string> ids = ExtendMethods::Select(GameDataManager::AchievementCfgs().DesList(),
                                                         [](const AchievementCfg& config) { return config.id(); });
    // Sorts by the enum's order, so what can be claimed comes first and what was claimed comes
    // last. The order is that of the moment when the page is selected.
    ExtendMethods::OrderBy(ids, &StateOfAchievement);
    achievementData_.assign(ids.begin(), ids.end());
}

// ---- a row

void Achievement_Item::Shown() {
    GoalRow::Shown();
    MEventCentre::AddListener<OnAchievementProgressUpdateArgs>(
        this, MEventType::OnAchievementProgressUpdate,
        {this, [this](const OnAchievementProgressUpdateArgs& args) { OnProgress(args.AchievementID); }});
}

std::optional<GoalRow::Look> Achievement_Item::GetLook(const std::string& id) const {
    using ExtendMethods::ToLanguage;
    // Indexed by GoalState, so the texts must keep the order Claimable, Running, Claimed.
    constexpr std::string_view kButtonTexts[] = {"领取", "未完成", "已完成"};
    const AchievementCfg* const config = GameDataManager::AchievementCfgs().FindConfig(id);
    if (config == nullptr) {
        return std::nullopt;
    }
    const GoalState state = StateOfAchievement(id);
    const std::string deed = ToLanguage(config->descriptionid(), GoalName(config->actiontype(), config->actionid()));
    const std::string note = GameExtends::SurroundWithRichTextColor(deed, noteColor_);
    return Look{.topic = Format("<b>{}</b>\n<size={}>{}</size>", ToLanguage(config->nameid()), noteSize_, note),
                .picture = GoalPicture(config->actiontype(), config->actionid()),
                .medal = MedalOf(*config),
                .progress = GameDataManager::Record<AchievementUserData>().Find(id)->ProgressValue,
                .target = ExtendMethods::ToLong(config->actionvalue()),
                .awards = AwardHelper::ConvertToPictureText(GoodsFactory::Convert(config->awards()), true),
                .state = state,
                .buttonText = kButtonTexts[static_cast<int>(state)]};
}

// The operation keeps its default showMessage, so a claim from a row also shows the award.
bool Achievement_Item::Claim(const std::string& id) const {
    return GetAchievementAwardsOperation(id).ClaimAwards();
}

} // namespace cafe
