/*
 * Runs four guides for the branches in the first city: buying the city on the map, building the
 * first floor and appointing its manager, beating and buying the first rival, and doubling the
 * income. The first goes through CGuideHelper after the unlocking match. The others share
 * BranchGuidePoint, where an event starts a coroutine that waits for a calm screen and then asks
 * GuideManager to start. The routines read the saved progress, so steps already done can be
 * skipped, and they use IPassGuide where a purchase, a win or a needed screen is missing.
 */
#include "guide/tutorials/CGuide_Subbranch.h"

#include "api/Matches.h"
#include "branches/appointing/SubbranchShopManagerSelectListViewController.h"
#include "branches/appointing/SubbranchShopManagerSelectViewController.h"
#include "branches/contest/SubbranchEnemyStoreChallengeViewController.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/flagship/SubbranchStorefrontStyleSelectListViewController.h"
#include "branches/income/FuncButton_Subbranch_DoubleAward.h"
#include "branches/income/SubbranchDoubleFloorAwardView.h"
#include "branches/managers/SubbranchFindShopManagerViewController.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/map/FuncButton_Subbranch.h"
#include "branches/map/SubbranchMapViewController.h"
#include "branches/map/SubbranchUnlockCityViewController.h"
#include "branches/rivals/SubbranchBuyEnemyStoreViewController.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "branches/stamina/SubbranchHpController.h"
#include "config/tables/GameSettings.h"
#include "core/CoroutineManager.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "guide/tutorials/CGuideHelper.h"
#include "platform/EventCenter.h"
#include "services/adverts/FilmScreen.h"
#include "startup/GameDataManager.h"
#include "ui/TransitionTool.h"
#include "ui/names/PopName.h"
#include "ui/widgets/ViewController.h"

namespace cafe {

COMPONENT(CGuide_Subbranch);
COMPONENT(CGuide_Subbranch2);
COMPONENT(CGuide_Subbranch3);
COMPONENT(CGuide_Subbranch4);

using engine::Routine;
using engine::Seconds;
using engine::Until;

namespace {

// The four guides look up this same city; index 0 then stands for its first floor and its first
// rival, and index 1 for the second floor.
constexpr int kFirstCity = static_cast<int>(SubbranchCityOrderInMapEnum::ChengDu);
constexpr float kLongestOpening = 12; // seconds; a screen has bundles of its own, and the device may be slow
constexpr float kScreenSettles = 0.5F;

SubbranchMapViewController& Map() {
    return SubbranchMapViewController::Instance();
}
bool HasManager() {
    return !SubbranchShopManagerUtility::User().mgrs.empty();
}
// The time itself is thrown away; what counts is whether the server's clock could be read.
bool IsTimeKnown() {
    std::int64_t now = 0;
    return GameDataManager::GetServerTimeStamp(now);
}

// Null while the player is elsewhere.
SubbranchStorefrontViewController* FirstFloor() {
    const auto& flagship = SubbranchFlagshipStoreViewController::Instance();
    // The pointer belongs to the screen on show, so the routines ask for it again after a wait
    // instead of keeping it.
    return flagship.CurrentCity() == kFirstCity ? flagship.GetStorefrontCtrl(0) : nullptr;
}
SubbranchEnemyStoreMapItemView* FirstRival() {
    const auto* const map = SubbranchEnemyStoreMapViewController::Instance().View();
    const auto* const rival = Subbranch::GetEnemyStore(kFirstCity, 0);
    // Null if the rivals' map isn't open, the city has no such rival, or the map has no view for
    // his name.
    return map != nullptr && rival != nullptr ? map->GetView(rival->Name) : nullptr;
}

// Lets a null screen through as a null node, which IWaitUntilClickNode answers by passing the
// guide.
const engine::Node* NodeOf(const engine::Component* screen) {
    return screen != nullptr ? &screen->GetNode() : nullptr;
}

template <class Controller>
bool IsReady() {
    // The controller can be asked at any time; its View handle tells whether there is a screen to
    // touch.
    return static_cast<bool>(Controller::Instance().View);
}

} // namespace

// ---- the map

void CGuide_Subbranch::Created() {
    BaseGuidePoint::Created();
    // This event is kept from Created to Destroyed, while the match listener below lives from
    // Shown to Hidden.
    EventCenter::AddEvent(this, "GameViewMainOpen", {this, [this](const std::any&) { CheckDue(); }});
}

void CGuide_Subbranch::Destroyed() {
    EventCenter::RemoveEvent(this);
    BaseGuidePoint::Destroyed();
}

void CGuide_Subbranch::Shown() {
    BaseGuidePoint::Shown();
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, &CGuide_Subbranch::MatchIsWin});
}

void CGuide_Subbranch::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
}

void CGuide_Subbranch::MatchIsWin(const OnESportsMatchCompleteArgs& args) {
    // Other matches don't matter here: both the flag and the configured match ID have to fit.
    if (args.IsCompleteAll && args.MatchID == GameDataManager::GameSetting().unlockbranchcondition()) {
        CheckDue();
    }
}

void CGuide_Subbranch::CheckDue() {
    // Asks the match history and not the event, so a win from an earlier session counts when the
    // main view opens.
    if (api::Matches::Get().HasHistory(GameDataManager::GameSetting().unlockbranchcondition())) {
        CGuideHelper::CheckAndReadyToGuide(
            Group(), true, [] { return !CGuideHelper::IsInHall() || FuncButton_Subbranch::Instance() == nullptr; });
    }
}

bool CGuide_Subbranch::IsNeedless() const {
    const SubbranchUserData_City* const city = Subbranch::GetCityUserData(kFirstCity);
    // The order guards each access: a city without data or without floors counts as not built, and
    // front() is reached with at least one floor in the list.
    return city != nullptr && !city->storefronts.empty() && city->storefronts.front().hasBuild;
}

Routine CGuide_Subbranch::OnStartGuide_Loop() {
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_Subbranch>(), "cguide_2401");
    co_await IWaitFor([] { return Map().OpenOK() && Map().GetItem(kFirstCity) != nullptr; }, kLongestOpening);
    // Who bought the city earlier and then left goes straight to the tap that enters it.
    if (!Subbranch::GetCityUserData(kFirstCity)->hasBuyFlagShip) {
        co_await IBuyChengDu();
    }
    // The same city button as in IBuyChengDu. There the tap opened the offer, here it leads into
    // the city that is his.
    co_await IWaitUntilClickButton(&Map().GetItem(kFirstCity)->Button(), "cguide_2403");
    co_await Seconds(1);
    SetNext();
}

// Who can't pay knows the way now.
Routine CGuide_Subbranch::IBuyChengDu() {
    constexpr float kPurchase = 1, kCelebration = 2.2F;
    const auto isBought = [] { return Subbranch::GetCityUserData(kFirstCity)->hasBuyFlagShip; };
    co_await IWaitUntilClickButton(&Map().GetItem(kFirstCity)->Button(), "cguide_2402");
    co_await Seconds(kScreenSettles);
    co_await IWaitForPop(PopName::Pop_SubbranchUnlockCity);
    const auto& offer = Pop<Pop_SubbranchUnlockCity>(PopName::Pop_SubbranchUnlockCity);
    co_await IWaitUntilClick(&offer.PurchaseButton(), "");
    // This wait may also end by its time limit of one second, so isBought has to be asked once
    // more below.
    co_await IWaitAtMost(kPurchase, isBought);
    if (!isBought()) {
        co_await IPassGuide();
    }
    // The mask's colour is switched for the celebration and must be switched back before the next
    // hint.
    Mask().ToggleMaskColor(true);
    co_await Seconds(kCelebration); // "Bought!" stands where the next hint comes
    Mask().ToggleMaskColor(false);
}

// ---- what the others share

void BranchGuidePoint::Created() {
    BaseGuidePoint::Created();
    EventCenter::AddEvent(this, BeginsWith(), {this, [this](const std::any&) { CheckDue(); }});
}

void BranchGuidePoint::Destroyed() {
    EventCenter::RemoveEvent(this);
    BaseGuidePoint::Destroyed();
}

void BranchGuidePoint::CheckDue() {
    // A guide already had isn't queued again, however often its event comes.
    if (!GuideManager::HasGuide(Group())) {
        // The group's name is part of the coroutine's name, which keeps the three guides apart in
        // the manager.
        CoroutineManager::Instance().AddCoroutine(Format("{}_CheckAndReadyToGuide", engine::EnumName(Group())),
                                                  IBeginWhenCalm(this));
    }
}

// Runs under CoroutineManager and can outlive the guide point, so it holds a Ref and not a bare
// this. The Ref is tested after each frame, before anything is read through it.
Routine BranchGuidePoint::IBeginWhenCalm(Ref<BranchGuidePoint> self) {
    // Calm means no transition, no top screen, no pop, no other guide, no finger down and no film,
    // so that the guide doesn't start in the middle of something.
    const auto isCalm = [] {
        return !TransitionTool::Instance()->IsInSight() && ViewController::Instance().GetTop() == nullptr &&
               !CGuideHelper::HasPop() && !GuideManager::Instance().IsBusy() && !engine::Input::Get().IsDown() &&
               !FilmScreen::IsAnyShown();
    };
    // At least one frame passes before the first test. Between the test of self and the end of the
    // loop nothing is awaited, so self is still valid below.
    do {
        co_await engine::NextFrame{};
        if (!self || !self->IsOnShow()) {
            co_return;
        }
    } while (!isCalm());
    // CanBegin is asked once and not waited for. If it fails, the coroutine ends and the next
    // event has to start another. A needless guide goes to StartGuide as well, without that test.
    if (self->IsNeedless() || self->CanBegin()) {
        GuideManager::Instance().StartGuide(self->Group());
    }
}

// Finds the button by the name of a node below the given screen. The name is a view, which the
// literals passed by the callers keep valid across the wait.
Routine BranchGuidePoint::IWaitUntilClickNode(const engine::Node* below, std::string_view name, GuideID configID) {
    if (below == nullptr) {
        co_await IPassGuide(); // he has left that screen while he could
    }
    const engine::Node* const node = below->FindDeep(name);
    // A name that isn't found goes on as a null button and is left to IWaitUntilClickButton.
    co_await IWaitUntilClickButton(node != nullptr ? node->GetBelow<engine::Button>(true) : nullptr, configID);
}

// ---- the first floor

void CGuide_Subbranch2::Created() {
    BranchGuidePoint::Created();
    // Sets a flag that IGetShopMgr waits for; the event may come while that routine is suspended.
    EventCenter::AddEvent(this, "NewShopManagerUnlockViewClose",
                          {this, [this](const std::any&) { newShopManagerUnlockViewClose = true; }});
}

bool CGuide_Subbranch2::IsNeedless() const {
    // Any manager will do, even one who hasn't been appointed to this floor.
    return HasManager();
}

bool CGuide_Subbranch2::IsOnShow() const {
    return FirstFloor() != nullptr;
}

bool CGuide_Subbranch2::CanBegin() const {
    return IsTimeKnown();
}

Routine CGuide_Subbranch2::OnStartGuide_Loop() {
    // Picks up where the player stopped: a floor bought but still at level 1 goes to the upgrade,
    // one at level 2 straight to the search for a manager.
    if (!Subbranch::User().IsForntBuy(kFirstCity, 0)) {
        co_await IBuildFirstFloor();
    }
    if (Subbranch::GetCityUserData(kFirstCity)->storefronts.front().level <= 1) {
        co_await ILevelUpFirstFloor();
    }
    co_await IGetShopMgr();
    co_await ISelectShopMgr();
    SetNext();
}

Routine CGuide_Subbranch2::IBuildFirstFloor() {
    using Styles = SubbranchStorefrontStyleSelectListViewController;
    constexpr int kSuggestion = 5; // the last kind on the list; any other would do
    co_await IWaitUntilClickNode(NodeOf(FirstFloor()), "Build", "cguide_2501");
    co_await Seconds(1);
    co_await IWaitFor([] { return IsReady<Styles>(); }, kLongestOpening);
    co_await IWaitUntilClick(&Styles::Instance().View->GetView(kSuggestion)->BuildButton(), "");
    // The tap alone doesn't prove the purchase; the level of this floor is read next, so the
    // routine waits until the record shows it as bought.
    co_await IWaitFor([] { return Subbranch::User().IsForntBuy(kFirstCity, 0); });
}

// He may watch how it is built, and its first customers.
Routine CGuide_Subbranch2::ILevelUpFirstFloor() {
    constexpr float kLongestCycle = 60;
    // Held as a Ref because the floor can vanish during the long wait below; the sign is then null
    // and ends the wait.
    const Ref<engine::Node> claim = FirstFloor()->GetNode().FindDeep("ClaimHint");
    Mask().ToggleMaskColor(true);
    SetGuideText("等待领取收益");
    const engine::Node& floor = FirstFloor()->GetNode();
    const Vec2 middle = GuideHandTips::PlaceOf(floor);
    const Rect area = GuideHandTips::AreaOf(floor);
    // Not over the buttons that stand below the floor, but right on the sign of the one above.
    constexpr float kToSign = 0.26F;
    const float edge = engine::Camera::Main().View().y;
    // The free area runs from the view's lower edge to just above the floor. With edge -5 and the
    // floor's top at 2, the height is 2 + 0.26 + 5 = 7.26, which puts its upper end at 2.26.
    GuideManager::Instance().TextTips()->StandBy(floor, middle,
                                                 {area.x, edge, area.width, area.Top() + kToSign - edge});
    // Ends when the claim sign appears, the floor is gone, the clock can't be read or 60 seconds
    // are over. Only the first of these lets the guide go on.
    co_await IWaitAtMost(kLongestCycle, [claim] { return !claim || claim->IsActive() || !IsTimeKnown(); });
    // Text and mask are put back before the outcome is tested, so passing the guide leaves neither
    // behind.
    HideGuideText();
    Mask().ToggleMaskColor(false);
    if (!claim || !claim->IsActive()) {
        co_await IPassGuide(); // without a clock nothing is earned
    }
    co_await IWaitUntilClickNode(claim.Get(), "Bubble", "cguide_2502");
    co_await Seconds(kScreenSettles);
    co_await IWaitUntilClickButton(ButtonOf(&FirstFloor()->View().Button()), "cguide_2503");
    co_await Seconds(kScreenSettles);
}

// The newcomer has the whole screen, until the player has seen enough of him.
Routine CGuide_Subbranch2::IGetShopMgr() {
    using Fair = SubbranchFindShopManagerViewController;
    constexpr float kLongestArrival = 3600;
    // Cleared before the tap: a flag left over from an earlier newcomer would end the wait below
    // at once.
    newShopManagerUnlockViewClose = false;
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_Subbranch_FindShopManager>(), "cguide_2504");
    co_await Seconds(kScreenSettles);
    co_await IWaitFor([] { return IsReady<Fair>(); }, kLongestOpening);
    co_await IWaitUntilClick(ButtonOf(Fair::Instance().View->m_Button1.Get()), "");
    // The tap may not have brought anyone, and the steps after this need a manager to choose.
    if (!HasManager()) {
        co_await IPassGuide();
    }
    Mask().ToggleMaskVisible(false);
    // The second condition covers a newcomer's screen that has gone without its closing event.
    co_await IWaitFor(
        [this] { return newShopManagerUnlockViewClose || ViewController::Instance().GetTop() == nullptr; },
        kLongestArrival);
    Mask().ToggleMaskVisible(true);
    // The fair may have closed by then, and its close button is pointed at only if it is still
    // there.
    if (IsReady<Fair>()) {
        co_await IWaitUntilClickNode(NodeOf(Fair::Instance().View.Get()), "PopClose");
    }
    co_await Seconds(kScreenSettles);
}

Routine CGuide_Subbranch2::ISelectShopMgr() {
    using List = SubbranchShopManagerSelectListViewController;
    using Chosen = SubbranchShopManagerSelectViewController;
    co_await IWaitUntilClickNode(NodeOf(FirstFloor()), "ClickShopManager");
    co_await Seconds(kScreenSettles);
    co_await IWaitFor([] { return List::Instance().View() != nullptr; }, kLongestOpening);
    co_await IWaitUntilClickButton(List::Instance().View()->Cards().FirstCard()->GetBelow<engine::Button>(true),
                                   "cguide_2505");
    co_await Seconds(kScreenSettles);
    co_await IWaitFor([] { return IsReady<Chosen>(); }, kLongestOpening);
    co_await IWaitUntilClick(ButtonOf(&Chosen::Instance().View->AppointButton()), "");
    co_await Seconds(kScreenSettles);
    // The list may have closed with the appointment; it is asked for again, and the last hint is
    // given only if it still stands.
    if (List::Instance().View() != nullptr) {
        co_await IWaitUntilClickButton(CloseButtonOf(*List::Instance().View()), "cguide_2506", 0, true, true);
    }
}

// ---- the first rival

void CGuide_Subbranch3::Created() {
    BranchGuidePoint::Created();
    // Remembers a win for IWinContest, which clears the flag before the contest opens.
    EventCenter::AddEvent(this, "PKIsWin", {this, [this](const std::any&) { isPkWin = true; }});
}

bool CGuide_Subbranch3::IsNeedless() const {
    return Subbranch::User().IsEnemyBuy(kFirstCity, 0);
}

bool CGuide_Subbranch3::IsOnShow() const {
    return FirstRival() != nullptr;
}

bool CGuide_Subbranch3::CanBegin() const {
    // A rival already beaten only has to be bought, so neither managers nor stamina are asked for
    // in that case.
    const bool isBeaten = SubbranchEnemyStoreMapViewController::GetState(kFirstCity, 0) == EnemyStoreState::NeedBuy;
    const auto rival = SubbranchEnemyStoreChallengeViewModel::Get(kFirstCity, 0);
    return IsTimeKnown() &&
           (isBeaten || (SubbranchShopManagerUtility::User().mgrs.size() >= rival.branchPkCfg.RoundsType.size() &&
                         SubbranchHpController::Count() >= rival.hpPrice));
}

Routine CGuide_Subbranch3::OnStartGuide_Loop() {
    using Offer = SubbranchBuyEnemyStoreViewController;
    // Who won earlier but didn't buy skips the contest and begins at the purchase.
    if (SubbranchEnemyStoreMapViewController::GetState(kFirstCity, 0) == EnemyStoreState::NeedPK) {
        co_await IWaitUntilClickButton(&FirstRival()->Button(), "cguide_2601");
        co_await IWinContest();
    }
    // The contest has its own screen, so the rival's view on the map has to be there again before
    // it is pointed at.
    co_await IWaitFor([] { return FirstRival() != nullptr; });
    co_await IWaitUntilClickButton(&FirstRival()->Button(), "cguide_2604");
    co_await Seconds(kScreenSettles);
    co_await IWaitFor([] { return IsReady<Offer>(); }, kLongestOpening);
    co_await IWaitUntilClickButton(ButtonOf(&Offer::Instance().View->Button()), "cguide_2605");
    SetNext();
}

// This rival stands alone, so one manager will do. Who loses knows enough to try again.
Routine CGuide_Subbranch3::IWinContest() {
    using Challenge = SubbranchEnemyStoreChallengeViewController;
    using Contest = SubbranchPKViewController;
    constexpr float kLongestContest = 3600;
    // An open screen isn't enough: its opening animation must have ended as well. The same
    // condition serves both stages of the contest.
    const Until canTouch([] { return IsReady<Contest>() && Contest::Instance().View->StartAnimEnd(); });
    isPkWin = false;
    co_await Seconds(kScreenSettles);
    co_await IWaitFor([] { return IsReady<Challenge>(); }, kLongestOpening);
    co_await IWaitUntilClick(ButtonOf(&Challenge::Instance().View->Button()), "");

    // The mask's colour marks the time in which there is nothing to tap yet, and is switched back
    // as soon as canTouch holds.
    Mask().ToggleMaskColor(true);
    co_await Seconds(kScreenSettles);
    co_await IWaitFor(canTouch, kLongestOpening);
    Mask().ToggleMaskColor(false);
    // The contest's node is looked up anew for each tap, because the player may have left; null
    // then passes the guide.
    co_await IWaitUntilClickNode(NodeOf(Contest::Instance().View.Get()), "Managers");
    co_await IWaitUntilClickNode(NodeOf(Contest::Instance().View.Get()), "Ready", "cguide_2602");

    Mask().ToggleMaskColor(true);
    co_await Seconds(kScreenSettles);
    co_await IWaitFor(canTouch, kLongestOpening);
    Mask().ToggleMaskColor(false);
    co_await IWaitUntilClickNode(NodeOf(Contest::Instance().View.Get()), "Place_3");
    co_await IWaitUntilClickNode(NodeOf(Contest::Instance().View.Get()), "Start", "cguide_2603");

    Mask().ToggleMaskVisible(false);
    // Ends with a win or with the contest closed. The flag tells the two apart, so a contest
    // closed without a win passes the guide.
    co_await IWaitFor([this] { return isPkWin || !Contest::Instance().IsOpen(); }, kLongestContest);
    if (!isPkWin) {
        co_await IPassGuide();
    }
    Mask().ToggleMaskVisible(true);
    co_await Seconds(kScreenSettles);
}

// ---- doubled income

bool CGuide_Subbranch4::IsNeedless() const {
    const SubbranchUserData_City* const city = Subbranch::GetCityUserData(kFirstCity);
    // Doubling that is already running makes the lesson needless; at 0 remaining it is due again.
    return city != nullptr && city->GetTargetCityDoubleAwardRemainTime() > 0;
}

bool CGuide_Subbranch4::IsOnShow() const {
    return FirstFloor() != nullptr;
}

bool CGuide_Subbranch4::CanBegin() const {
    const auto* const second = Subbranch::GetCityStorefrontUserData(kFirstCity, 1);
    std::int64_t now = 0;
    // The clock is read first, so now holds the server's time when it is compared. With
    // buildEndTime 1000 the second floor is ready at 1000 but not at 999.
    return GameDataManager::GetServerTimeStamp(now) && second != nullptr && second->buildEndTime <= now;
}

Routine CGuide_Subbranch4::OnStartGuide_Loop() {
    using Doubling = SubbranchDoubleFloorAwardViewController;
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_Subbranch_DoubleAward>(), "cguide_2507");
    co_await Seconds(kScreenSettles);
    co_await IWaitFor([] { return IsReady<Doubling>(); }, kLongestOpening);
    SubbranchDoubleFloorAwardView& offer = *Doubling::Instance().View;
    offer.adsButton->SetNormalText("免费");
    // Label and flag are set before the tap, so that the offer is already free when the button is
    // pressed. OnLeaveForNextGuide takes the flag back.
    offer.isGuideFree = true;
    co_await IWaitUntilClick(ButtonOf(offer.adsButton.Get()), "");
    SetNext();
}

void CGuide_Subbranch4::OnLeaveForNextGuide() {
    // The offer may have closed by now, hence the test. If it is still open, the flag is cleared
    // so that it doesn't outlast the guide.
    if (const auto& offer = SubbranchDoubleFloorAwardViewController::Instance().View) {
        offer->isGuideFree = false;
    }
    BranchGuidePoint::OnLeaveForNextGuide();
}

} // namespace cafe
