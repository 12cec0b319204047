/*
 * Fills the screen on which shop managers are hired and lists who may come. RefreshView sets both
 * buttons and the day's counter from the view model, and runs again when the daily missions are
 * reset. Btn_MoreItem opens a grid for one of the two pools, which ToGrid sorts, frees of repeats
 * and splits into open and locked entries.
 */
#include "branches/managers/SubbranchFindShopManagerView.h"

#include "branches/Subbranch.h"
#include "branches/managers/SubbranchFindShopManagerViewModel.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "config/LanguageManager.h"
#include "core/MEventCentre.h"
#include "core/events/GoalEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/GoodsID.h"
#include "goods/conditions/ConditionHelper.h"
#include "goods/screens/InBagItem.h"
#include "goods/screens/ItemsGrids.h"
#include "ui/names/StackPopEnum.h"

#include <set>

namespace cafe {

COMPONENT(SubbranchFindShopManagerView);

using ExtendMethods::ToLanguage;
using Model = SubbranchFindShopManagerViewModel;

void SubbranchFindShopManagerView::Created() {
    GameBase::Created();
    // A new day brings new counts, so a screen that stays open over the reset must be drawn again.
    // Nothing is drawn here at creation; the first RefreshView has to come from outside.
    MEventCentre::AddListener<OnDailyMissionResetArgs>(MEventType::OnDailyMissionReset,
                                                       {this, [this](const auto&) { RefreshView(); }});
}

void SubbranchFindShopManagerView::RefreshView() {
    // Once the free turns are used up, the button keeps its text but changes to the reward look.
    if (Model::FreeTimesRemain() < 1) {
        m_Button1->SetRewardText("UI_ButtonNormalHire");
    } else {
        m_Button1->SetNormalText("UI_ButtonNormalHire");
    }
    // Above 0 the second button is disabled and shows the remaining number.
    if (const int remain = Model::Button2UnlockRemain(); remain < 1) {
        m_Button2->SetNormalText("老板直聘");
    } else {
        m_Button2->SetDisableText(ToLanguage("UI_ButtonHireTimes_Format1", remain));
    }
    m_NormalNumText->SetText(
        ToLanguage("今日剩余普通招聘次数:{0}/{1}", Model::DayTimesRemain(), Subbranch::Setting().TotalHireCount));
}

// ---- who may come

namespace {

// The best ones first, and those who don't come yet behind all others.
ScrollViewDatas ToGrid(std::vector<ShopManagerDebrisCfg> pool) {
    // The pool came by value, so sorting leaves the caller's list as it was. Entries of equal rank
    // keep their order from the pool.
    std::ranges::stable_sort(pool, std::greater(), [](const ShopManagerDebrisCfg& entry) {
        return SubbranchShopManagerUtility::GetRankByDebrisGoodsID(entry.DebrisID);
    });
    ScrollViewDatas open, locked;
    std::set<std::string> seen;
    for (const ShopManagerDebrisCfg& entry : pool) {
        // A pool may name the same pieces more than once. The first after sorting wins, and its
        // condition alone decides between open and locked.
        if (!seen.insert(entry.DebrisID).second) {
            continue;
        }
        const DefaultGoods pieces(entry.DebrisID, -1); // without a count
        // Diamonds count as open whatever their condition says.
        if (SubbranchShopManagerUtility::IsInReach(entry) || entry.DebrisID == GoodsID::ID_Diamond) {
            open.emplace_back(MoreDebrisCfg{pieces, 1, ""});
        } else {
            const std::string why = ConditionHelper::ConvertToString(ConditionView(entry.CondType, entry.CondValue));
            locked.emplace_back(MoreDebrisCfg{pieces, 0, why});
        }
    }
    // Both lists are already sorted, so joining them keeps the ranks in order within each part:
    // rank 5 locked, 4 open and 3 open become 4, 3, 5.
    std::ranges::move(locked, std::back_inserter(open));
    return open;
}

} // namespace

void SubbranchFindShopManagerView::Btn_MoreItem(int index) {
    constexpr int kPlaces = 24;
    using Pop = StackPop_DebrisItemsGrid_4;
    if (auto* const pop = StackPopManager::Instance().Open<Pop>(StackPopEnum::StackPop_DebrisItemsGrid_4)) {
        using Utility = SubbranchShopManagerUtility;
        // Index 0 shows the first pool, any other index the second.
        pop->SetData("UI_PopESporstSponsor_AwardsGrid_Topc",
                     ToGrid(index == 0 ? Utility::GetDebrisPool1(true) : Utility::GetDebrisPool2(true)), kPlaces);
    }
}

} // namespace cafe
