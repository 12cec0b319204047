#include "guide/goals/GoalPicture.h"

#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "guide/goals/ActionCondition.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

using Action = ActionConditionTypeEnum;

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
    {Action::PurchaseHardware, "computer"},
    {Action::BuyAllMidAutumn, "decor"},
    {Action::BuyAllCthulhu, "decor"},
    {Action::UnlockESports, "shield"},
    {Action::PurchaseESportsArea, "tools"},
    {Action::PurchaseTeamMember, "headphones"},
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

template <class Table>
std::string_view PictureOfItem(const Table& table, std::string_view id) {
    const auto* const item = table.FindConfig(id);
    return item != nullptr ? std::string_view(item->itemicon()) : kAnyGoalPicture;
}

} // namespace

std::string_view GoalPicture(std::string_view actionType, std::string_view id) {
    const Action action = ActionCondition::ParseType(actionType).value_or(Action::Nil);
    switch (action) {
    case Action::PurchaseDec:
        return PictureOfItem(GameDataManager::HallDecoratCfgs(), id);
    case Action::PurchaseGame:
        return PictureOfItem(GameDataManager::PcGameCfgs(), id);
    case Action::PurchaseStaff:
        return PictureOfItem(GameDataManager::StaffCfgs(), id);
    default:
        const auto* const found =
            std::ranges::find(kActionPictures, action, &std::pair<Action, std::string_view>::first);
        return found != std::end(kActionPictures) ? found->second : kAnyGoalPicture;
    }
}

} // namespace cafe
