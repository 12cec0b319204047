/*
 * Turns a goal's action type and id into a picture name and into the words for the thing that it
 * is about. Both functions parse the action type first and then choose how to read the id: as a
 * key into a config table, as a kind of part, as a piece of a name, or not at all. A goal that
 * finds no picture of its own gets the general one, and a goal without a name gets empty text.
 * Nothing is stored between calls.
 */
#include "guide/goals/GoalPicture.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcComponentCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "config/tables/VipGameCfgs.h"
#include "guide/goals/ActionCondition.h"
#include "hall/computers/PcComponentUserData.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

using Action = ActionConditionTypeEnum;

// Pictures for actions whose id has no say in the matter. An action that GoalPicture handles in a
// case of its own never gets as far as this list, and one that is missing here gets
// kAnyGoalPicture.
constexpr std::pair<Action, std::string_view> kActionPictures[] = {
    {Action::CompleteDailyMission, "gift"},
    {Action::EarnGold, "coin"},
    {Action::EarnVip, "members"},
    {Action::ReceivingCustomer, "face_happy"},
    {Action::EarnHallPlaceAwardGold, "money_bag"},
    {Action::SoldCoffee, "coffee_icon"},
    {Action::SoldFoodcourt, "burger"},
    {Action::Publicity, "megaphone"},
    {Action::Expatriates, "parcel"},
    {Action::PlayHardwareGame, "search"},
    {Action::BuyAllMidAutumn, "decor"},
    {Action::BuyAllCthulhu, "decor"},
    {Action::UnlockESports, "shield"},
    {Action::PurchaseTeamMember, "jersey"},
    {Action::Train, "muscle"},
    {Action::Competition, "swords"},
    {Action::GetChampion, "trophy"},
    {Action::LadderComplete_Any, "finish"},
    {Action::LadderRankGreater, "medal_gold"},
    {Action::UnlockVIPRoom, "crown"},
    {Action::EarnVipGold, "banknote"},
    {Action::PlayVIPGame, "joystick"},
    {Action::GetVipGameTop, "medal"},
    {Action::GetVipGameTop5, "medal"},
    {Action::OpenFlagship, "map"},
    {Action::BuyChengDuStoreFront, "branch"},
    {Action::SubbranchLvUpFloor, "growth"},
    {Action::BuyChengDuEnemyStore, "handshake"},
    {Action::SubbranchPK, "target"},
    {Action::PKDebrisEnemyStore, "puzzle"},
    {Action::ShopMgrNum, "briefcase"},
    {Action::InviteShopMgr, "briefcase"},
    {Action::LvUpShopMgr, "books"},
    {Action::DayGetDiamond, "gem"},
};
constexpr std::string_view kAnyGoalPicture = "star";

// Works for any table whose FindConfig gives a pointer to a row with an itemicon(). An id without
// a row is no error: it yields the general picture.
template <class Table>
std::string_view PictureOfItem(const Table& table, std::string_view id) {
    const auto* const item = table.FindConfig(id);
    return item != nullptr ? std::string_view(item->itemicon()) : kAnyGoalPicture;
}

std::string_view PictureOfPart(std::string_view kind) {
    // Starts as Nil, so that the lookup below has a defined value even if parsing sets none.
    PCComponentTypeEnum type = PCComponentTypeEnum::Nil;
    engine::ParseEnum(kind, type);
    // The goal names a kind of part, not a single part, so the entry found under 1 lends its
    // picture to the whole kind.
    const PcComponentCfg* const first = PcComponents::Find(type, 1);
    return first != nullptr ? std::string_view(first->iconresname()) : kAnyGoalPicture;
}

} // namespace

std::string GoalPicture(std::string_view actionType, std::string_view id) {
    // Text that is no known action becomes Nil, which has neither a case nor a list entry and so
    // ends at the general picture.
    const Action action = ActionCondition::ParseType(actionType).value_or(Action::Nil);
    switch (action) {
    case Action::PurchaseDec:
        return std::string(PictureOfItem(GameDataManager::HallDecoratCfgs(), id));
    case Action::PurchaseGame:
        return std::string(PictureOfItem(GameDataManager::PcGameCfgs(), id));
    case Action::PurchaseStaff:
        return std::string(PictureOfItem(GameDataManager::StaffCfgs(), id));
    case Action::PurchaseHardware:
        return std::string(PictureOfPart(id));
    case Action::PurchaseESportsArea:
        // The id goes into the name unchecked: id 3 gives "club_3", whether or not there is such a
        // picture.
        return Format("club_{}", id);
    default:
        // The search compares only the first half of each pair. Reaching the end of the array
        // means that the action isn't listed.
        const auto* const found =
            std::ranges::find(kActionPictures, action, &std::pair<Action, std::string_view>::first);
        return std::string(found != std::end(kActionPictures) ? found->second : kAnyGoalPicture);
    }
}

std::string GoalName(std::string_view actionType, std::string_view id) {
    using ExtendMethods::ToLanguage;
    switch (ActionCondition::ParseType(actionType).value_or(Action::Nil)) {
    case Action::PurchaseHardware:
        // The id is the tail of a language key: an id of X is looked up as UI_PCComponentType_X.
        return ToLanguage(Format("UI_PCComponentType_{}", id));
    case Action::GetChampion: {
        const auto* const series = GameDataManager::ESportsMatchCfgs().FindConfig(id);
        return series != nullptr ? ToLanguage(series->nameid()) : "";
    }
    case Action::GetVipGameTop:
    case Action::GetVipGameTop5: {
        const auto* const game = GameDataManager::VipGameCfgs().FindConfig(id);
        // Two lookups: the inner one turns the game's name key into words, and the outer one sets
        // these words into a common format.
        return game != nullptr ? ToLanguage("Common_GameName_Format1", ToLanguage(game->name())) : "";
    }
    case Action::OpenFlagship:
        // Here the id is itself the language key.
        return ToLanguage(id);
    default:
        return "";
    }
}

} // namespace cafe
