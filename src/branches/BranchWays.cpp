/*
 * Leads the player to a city, floor, rival or list of the branch stores and lets the guide's hand
 * point there. The public methods choose a routine and give it to Lead, or act at once when the
 * rivals or the flagship store are already in view. The routines open the view they need, look
 * every tenth of a second whether it is ready, then point. The player can move on during any wait,
 * so they check where he is, or look the target up again, before they point.
 */
#include "branches/BranchWays.h"

#include "api/Guide.h"
#include "branches/appointing/lists/SubbranchShopManagerInfoListViewController.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/managers/SubbranchFindShopManagerViewController.h"
#include "branches/map/FuncButton_Subbranch.h"
#include "branches/map/SubbranchMapViewController.h"
#include "branches/rivals/FuncButton_Subbranch_EnemyStore.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "core/CoroutineManager.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "goods/conditions/ConditionHelper.h"
#include "ui/PopManager.h"
#include "ui/TransitionTool.h"

namespace cafe {
namespace {

using engine::Node;

constexpr float kLook = 0.1F, kPatience = 10; // seconds

SubbranchFlagshipStoreViewController& Flagship() {
    return SubbranchFlagshipStoreViewController::Instance();
}
SubbranchMapViewController& Map() {
    return SubbranchMapViewController::Instance();
}
SubbranchEnemyStoreMapViewController& Rivals() {
    return SubbranchEnemyStoreMapViewController::Instance();
}

void PointAt(const Node* target) {
    // Callers may pass null or a hidden node; then the hand just stays away.
    constexpr int kTaps = 3;
    if (target != nullptr && target->IsActive()) {
        api::Guide::Get().ShowHandTip(target->WorldRect().Center(), kTaps);
    }
}

// ---- in a flagship store

bool IsIn(int city) {
    // The city alone doesn't tell, since the view may be gone or a transition may still cover it.
    // An empty CurrentCity equals no number, so that gives false too.
    return Flagship().View() != nullptr && Flagship().CurrentCity() == city && !TransitionTool::Instance()->IsInSight();
}

// Until nothing lies over it, like the pop with what it has earned. He may have gone elsewhere by then.
Routine IEnter(int city) {
    if (!IsIn(city)) {
        // The map and the rivals' view are closed by the callback handed over here, not by this
        // routine itself.
        Flagship().OpenFlagshipView(city, {&Flagship(), [] {
                                               Map().CloseView();
                                               Rivals().CloseView();
                                           }});
    }
    // Gives up after about ten seconds, so returning doesn't mean that the store is open. Callers
    // ask IsIn again.
    for (float waited = 0; !IsIn(city) && waited < kPatience; waited += kLook) {
        co_await Seconds(kLook);
    }
    // This wait has no time limit, as a pop stays until the player closes it. It also ends when he
    // leaves the city.
    while (IsIn(city) && (ViewController::Instance().GetTop() != nullptr || PopManager::Instance().HasPopOpenning())) {
        co_await Seconds(kLook);
    }
}

Routine IShowFloor(int city, int floor) {
    constexpr float kScroll = 0.4F;
    co_await IEnter(city);
    if (!IsIn(city) || Flagship().GetStorefrontCtrl(floor) == nullptr) { // a goal's row may name none
        co_return;
    }
    Flagship().View()->ScrollToFloor(floor, kScroll);
    // Waits as long as the scrolling takes, because PointAt uses the node's place at that moment
    // and would otherwise aim at where the floor was.
    co_await Seconds(kScroll);
    // Looked up a second time, as the floor's controller may have gone during the wait.
    if (const SubbranchStorefrontViewController* const there = Flagship().GetStorefrontCtrl(floor)) {
        const SubbranchStorefrontView& view = there->View();
        // A floor in the normal state has a button to tap; in any other state the hand points at
        // the floor as a whole.
        const bool isBuilt = view.State() == SubbranchStorefrontViewStateEnum::Normal;
        PointAt(isBuilt ? &view.Button().GetNode() : &view.GetNode());
    }
}

Routine IShowWayToRivals(int city) {
    co_await IEnter(city);
    // The button is fetched after entering, not before, since it may not exist until then.
    if (const auto* const button = FuncButton_Subbranch_EnemyStore::Instance(); button != nullptr && IsIn(city)) {
        PointAt(&button->GetNode());
    }
}

// Opens one of its lists, and points at something in it.
Routine IShowList(int city, void (*open)(Callback<>), const Node* (*target)()) {
    // Both are plain function pointers, so nothing they capture can go out of scope while the
    // routine sleeps. The target gives null until the list has something to show.
    co_await IEnter(city);
    if (!IsIn(city)) {
        co_return;
    }
    // The callback stays empty: that the list is ready is seen by asking for the target below.
    open({});
    for (float waited = 0; target() == nullptr && waited < kPatience; waited += kLook) {
        co_await Seconds(kLook);
    }
    constexpr float kPopsIn = 0.4F;
    co_await Seconds(kPopsIn);
    // Asked anew after the pause instead of keeping the earlier pointer. If the patience ran out
    // and there is still nothing, PointAt gets null and does nothing.
    PointAt(target());
}

// ---- on the map

void OpenMap() {
    // From a store or the rivals' view the map takes their place, and its callback closes both;
    // otherwise it opens from the hall.
    if (Flagship().IsOpen() || Rivals().View()) {
        Map().OpenViewFrom({&Map(),
                            [] {
                                Flagship().CloseView();
                                Rivals().CloseView();
                            }},
                           false);
    } else {
        Map().OpenViewFromHall();
    }
}

Routine IShowCity(int city) {
    // While branches are locked the map isn't opened; the hand points at their button, if there is
    // one.
    if (!ConditionHelper::IsMeetCondition(ConditionTypeEnum::needUnlockSubbranch, "")) {
        PointAt(FuncButton_Subbranch::Instance() != nullptr ? &FuncButton_Subbranch::Instance()->GetNode() : nullptr);
        co_return; // it tells what is missing
    }
    if (Map().View() == nullptr) {
        OpenMap();
    }
    for (float waited = 0; !Map().OpenOK() && waited < kPatience; waited += kLook) {
        co_await Seconds(kLook);
    }
    // No item for that city, then no hand; the map stays open all the same.
    if (const SubbranchMapCityItemView* const item = Map().GetItem(city)) {
        PointAt(&item->Button().GetNode());
    }
}

// One way at a time: a new one ends the last.
void Lead(Routine way) {
    CoroutineManager::Instance().AddCoroutine("BranchWays", std::move(way));
}

void LeadInto(int city, Routine way) {
    const SubbranchUserData_City* const own = Subbranch::GetCityUserData(city);
    // The caller has already made the way into the store. Without a flagship store it is dropped,
    // and the city on the map is shown instead.
    Lead(own != nullptr && own->hasBuyFlagShip ? std::move(way) : IShowCity(city));
}

} // namespace

void BranchWays::ToCity(int city) {
    Lead(IShowCity(city));
}

void BranchWays::ToFloor(int city, int floor) {
    LeadInto(city, IShowFloor(city, floor));
}

void BranchWays::ToRivals(int city, bool forDebris) {
    // Three cases: the rivals of this city are open, so the next store is pointed at; the player
    // is in its flagship store, so the button's click is carried out for him; or he is elsewhere
    // and is led to that button. The first needs the flagship's CurrentCity, as the rivals' view
    // is tied to it.
    if (Rivals().View() && Flagship().CurrentCity() == city) {
        Rivals().PointAtNextStore(forDebris);
    } else if (IsIn(city)) {
        FuncButton_Subbranch_EnemyStore::Click(forDebris);
    } else {
        LeadInto(city, IShowWayToRivals(city));
    }
}

void BranchWays::ToManagers(int city) {
    using List = SubbranchShopManagerInfoListViewController;
    LeadInto(city, IShowList(
                       city, [](Callback<> ready) { List::Instance().Open(std::move(ready)); },
                       []() -> const Node* {
                           // The view is missing until the list has opened, and null makes
                           // IShowList keep waiting.
                           const auto& list = List::Instance().View;
                           return list ? list->FirstCard() : nullptr;
                       }));
}

void BranchWays::ToRecruiting(int city) {
    using Fair = SubbranchFindShopManagerViewController;
    // The same way as to the managers, but the hand points at a button of the fair rather than at
    // a card.
    LeadInto(city, IShowList(
                       city, [](Callback<> ready) { Fair::Instance().Open(std::move(ready)); },
                       []() -> const Node* {
                           const auto& fair = Fair::Instance().View;
                           return fair ? &fair->m_Button1->GetNode() : nullptr;
                       }));
}

} // namespace cafe
