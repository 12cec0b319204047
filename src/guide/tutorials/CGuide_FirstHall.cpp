/*
 * Runs the first visit to the café as one long coroutine: naming, buying a desk and a computer,
 * serving one guest, picking up his coins and handing out flyers in the street. Every stage first
 * looks at the saved or live state and passes over what is already done or can't be done. The
 * stages share guest_, street_, passerBy_ and won_; an empty guest_ tells the later ones that
 * there is nobody to wait for. What the street part hides or listens to is put right again in
 * OnLeaveForNextGuide, should the tutorial be left there.
 */
#include "guide/tutorials/CGuide_FirstHall.h"

#include "characters/base/BubblesNode.h"
#include "characters/base/SpokenBubble.h"
#include "characters/customers/CustomerFactory.h"
#include "config/LanguageManager.h"
#include "config/tables/FreshGuideCfgs.h"
#include "config/tables/HallDecoratCfgs.h"
#include "core/ExtendMethods.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/draw/Camera.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/drops/DropAward.h"
#include "guide/chain/FuncButton_TutorialMission.h"
#include "hall/boosts/FuncButton_Accel.h"
#include "hall/decorations/HallDecPurchaseOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/seats/Hall_PCGroup.h"
#include "hall/shop/MenuItemHallDec.h"
#include "hall/shop/ShopPages.h"
#include "hall/shop/StackPop_BuyFitment.h"
#include "hall/street/FuncButton_Outside.h"
#include "hall/street/OutsideController.h"
#include "services/analytics/MStatistics.h"
#include "services/notifications/MLocalNotificationManager.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"
#include "startup/saves/UserDataModel.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "ui/widgets/FuncButtons.h"

#include <algorithm>

namespace cafe {

COMPONENT(CGuide_FirstHall);

using engine::Routine;
using engine::Seconds;

namespace {

constexpr float kLongestWayToSeat = 30, kLongestFirstTurn = 60; // seconds

} // namespace

bool CGuide_FirstHall::IsNeedless() const {
    constexpr int kMostMembers = 10;
    // The limit itself still gets the tutorial: with 10 it runs, with 11 it is needless.
    return GoodsBagUtility::VIP().GetGoodsCount() > kMostMembers;
}

Routine CGuide_FirstHall::OnStartGuide_Loop() {
    using enum MStatistics::Fresh;

    MStatistics::OnMission_Fresh_Start(进入大厅);
    // Asked once and kept, so that the greeting and the naming follow the same answer.
    const bool hasName = !GameDataManager::Record<UserDataModel>().Name.empty();
    if (!hasName) {
        co_await IShowCharacterIfNeed("cguide_1001");
    }
    ReportStage(进入大厅, 成功取名);
    if (!hasName) {
        co_await ISetName();
    }
    if (!IsInPlace("cguide_1003")) {
        co_await IShowCharacterIfNeed("cguide_1002"); // "One desk won't do"
    }

    ReportStage(成功取名, 成功购买桌子);
    // Only the computer decides. With a desk in place but no computer, the shop is still opened,
    // IPurchase returns at once for cguide_1003, and the computer is offered next.
    const bool isShopping = !IsInPlace("cguide_1004"); // he may have come back with both
    if (isShopping) {
        co_await IWaitUntilClickButton(ButtonOf<FuncButton_Menu>(), "cguide_1003");
        co_await IWaitForPop(PopName::Pop_Menu);
        co_await IPurchase("cguide_1003", 1);
    }

    ReportStage(成功购买桌子, 成功购买电脑);
    // Asked again because IPurchase can end without a desk, when he couldn't pay for it. The
    // computer is then left out too.
    if (isShopping && IsInPlace("cguide_1003")) {
        co_await IShowCharacterIfNeed("cguide_1004");
        co_await IPurchase("cguide_1004", 0);
    }

    ReportStage(成功购买电脑, 处理气泡);
    if (isShopping) {
        // The menu was opened by this coroutine only if there was shopping to do, so only then is
        // there one to close.
        co_await IWaitUntilClickButton(CloseButtonOf(Pop(PopName::Pop_Menu)), "cguide_1005", 0, true, true);
    }
    co_await IShowCharacterIfNeed("cguide_1006");
    co_await IWaitCusEnter();
    co_await IWaitClickBubble();

    ReportStage(处理气泡, 捡钱);
    co_await IClickAccelUntilCompleteGame();
    co_await IWaitUntilPickMoney();

    ReportStage(捡钱, 打开店外宣传);
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_Outside>(), "cguide_1010");

    ReportStage(打开店外宣传, 发第一份传单);
    co_await IWaitUntilClickGamePub();

    // The stage left here was entered inside IWaitUntilClickGamePub, after the first passer-by, so
    // the chain of stages runs through both methods.
    ReportStage(完成招揽客人, 结束新手引导);
    // The button may be absent from the hall. The step is then left out and the tutorial still
    // completes.
    if (engine::Button* const missions = ButtonOf<FuncButton_TutorialMission>()) {
        co_await IWaitUntilClickButton(missions, "cguide_1014");
    }

    MStatistics::OnMission_Fresh_Complete(结束新手引导);
    MStatistics::OnMission_Main_Complete(MStatistics::Main::新手引导);
    MStatistics::OnMission_Main_Start(MStatistics::Main::硬件功能);
    MStatistics::OnLevel(MStatisticsEnum::TalkingDataLevel::完成新手引导);
    MStatistics::OnMission_Fresh_Start(完成双倍收益引导);
    SetNext();
    ShowRedPoint();
}

void CGuide_FirstHall::OnLeaveForNextGuide() {
    BaseGuidePoint::OnLeaveForNextGuide();
    // Takes off the listener that IWaitUntilClickGamePub adds to count the passers-by.
    MEventCentre::RemoveListener(this);
    // Left in the middle of the flyers, the street would otherwise keep its way back hidden.
    if (street_) {
        street_->Close3DButton()->GetNode().SetActive(true);
    }
}

Routine CGuide_FirstHall::ISetName() {
    // The mask makes way while he types, and returns when the pop has closed. If the pop can't be
    // opened, the tutorial goes on without a name.
    Mask().ToggleMaskVisible(false);
    co_await Seconds(0.5F);
    if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_SetName)) {
        co_await pop->IWaitUntilClose(0.1F);
    }
    Mask().ToggleMaskVisible(true);
}

void CGuide_FirstHall::ShowRedPoint() {
    if (auto& notifications = MLocalNotificationManager::Instance(); !notifications.GetIsOpenNotification()) {
        notifications.SetAllRedPoint(true);
    }
}

// ---- in the shop

bool CGuide_FirstHall::IsInPlace(GuideID guideID) {
    const FreshGuideCfg* const config = FindConfig(guideID);
    // One of the step's pieces in use is enough. A step without a config counts as not in place.
    return config != nullptr && std::ranges::any_of(config->values(), [](const std::string& id) {
               return GameDataManager::Record<HallDecorationUserData>().IsUsed(id);
           });
}

// What he can't pay for is left out: the café's own first seat will do for the guest.
Routine CGuide_FirstHall::IPurchase(GuideID guideID, int firstHint) {
    const FreshGuideCfg* const config = FindConfig(guideID);
    if (config == nullptr || IsInPlace(guideID)) {
        co_return;
    }
    // Two hints in a row are used, one for choosing the card and one for buying. cguide_1003
    // starts at 1 and takes hints 1 and 2; cguide_1004 starts at 0 and takes 0 and 1.
    const std::string takeIt = Hint(guideID, firstHint), buyIt = Hint(guideID, firstHint + 1);
    for (const std::string& id : config->values()) {
        // Checked piece by piece, right before each is offered, so that what the last one cost is
        // already counted. Messages are off because a failed condition only means skipping the
        // piece.
        HallDecPurchaseOperation purchase(id);
        purchase.showMessage = false;
        if (HallDecorationUserData::CheckState(id) != HallDecStateEnum::NeedBuy || !purchase.IsMeetConditions()) {
            continue;
        }
        co_await IWaitUntilClickItem(id, takeIt);
        co_await Seconds(0.5F);
        co_await IWaitUntilClickUse(buyIt);
    }
}

// The strings are taken by value: a coroutine keeps its own copies of such parameters while it is
// suspended, but a reference would depend on the caller's object living on.
Routine CGuide_FirstHall::IWaitUntilClickItem(std::string itemID, std::string hint) {
    const HallDecorateCfg& piece = *GameDataManager::HallDecoratCfgs().FindConfig(itemID);
    co_await IWaitForPop(PopName::Pop_Menu);
    // The piece is brought into sight before the cards are searched and pointed at.
    if (auto* const page = Pop(PopName::Pop_Menu).GetNode().GetBelow<Menu_SubPage_SplitPage>()) {
        page->BringIntoSight(piece);
    }
    co_await Seconds(0.5F);

    engine::Button* button = nullptr;
    // The search doesn't stop at a match, so of several cards with this id the last one counts.
    for (const MenuItemHallDec* const card : Pop(PopName::Pop_Menu).GetNode().GetAllBelow<MenuItemHallDec>()) {
        if (card->_HallDecElement->_ReadID == itemID) {
            button = card->_HallDecElement->_DecElement->_Button.Get();
        }
    }
    // The inner call turns the piece's name into words, and the outer one sets them into the hint.
    const std::string words = ExtendMethods::ToLanguage(hint, ExtendMethods::ToLanguage(piece.nameid()));
    co_await IWaitUntilClick(button, words);
}

Routine CGuide_FirstHall::IWaitUntilClickUse(std::string hint) {
    co_await IWaitForPop(StackPopEnum::StackPop_BuyFitment);
    const Ref<StackPop_BuyFitment> pop = Pop<StackPop_BuyFitment>(StackPopEnum::StackPop_BuyFitment);
    co_await IWaitUntilClick(ButtonOf(pop->_PurchaseButton.Get()), hint, true);
    // The purchase may already have closed the pop or destroyed it, so both are checked before it
    // is closed here.
    if (pop && pop->IsOpen()) {
        pop->Close();
    }
}

// ---- the first guest. Should he find no seat or not pay, the tutorial goes on in the street.

Routine CGuide_FirstHall::IWaitCusEnter() {
    // This guest is made for the tutorial, so its later steps know whom to follow. He gets one
    // frame before his state is read.
    guest_ = GameFactoryManager::Find<CustomerFactory>()->SpawnCustom(Value("cguide_1006"),
                                                                      CustomerBehaviorCondition::EnterByPublicity);
    co_await engine::NextFrame{};
}

Routine CGuide_FirstHall::IWaitClickBubble() {
    SetGuideText(Hint("cguide_1006"));
    Mask().ToggleMaskColor(true); // there is something to watch
    // Ends when he shows his game bubble, when he is gone, or after 30 seconds. What follows has
    // to find out which it was.
    co_await IWaitAtMost(kLongestWayToSeat, [this] { return !guest_ || guest_->Bubbles().IsGameBubble(); });
    Mask().ToggleMaskColor(false);
    HideGuideText();
    const auto* const seat = guest_ ? dynamic_cast<Hall_PC_Site*>(guest_->GetUsingDec()) : nullptr;
    if (seat == nullptr || !guest_->Bubbles().IsGameBubble()) {
        // Forgetting him makes IClickAccelUntilCompleteGame return at once, as its condition holds
        // without a guest.
        guest_ = nullptr;
        co_return;
    }
    const Ref<SpriteButton> bubble = guest_->Bubbles().GetNode().GetBelow<SpriteButton>();
    // The whole group of desks is raised with him, not just his seat.
    SetHighlight(&seat->GetNode().GetAbove<Hall_PCGroup>()->GetNode(), true);
    SetHighlight(&guest_->Bubbles().GetNode(), true); // she talks about it, and he goes on talking
    guest_->Bubbles().onBubbleShow.Add(this, &CGuide_FirstHall::RaiseGuestsWords);
    co_await IWaitUntilClickButton(bubble, "cguide_1007", 0, true, true);
}

// They are drawn apart from his other bubbles, and would lie behind his desk.
void CGuide_FirstHall::RaiseGuestsWords() {
    const auto* const words = guest_ ? guest_->Bubbles().GetNode().GetBelow<SpokenBubble>() : nullptr;
    // The listener stays on after this step, so words are raised only while his bubbles are. Later
    // ones keep their usual place.
    if (words != nullptr && Mask().IsRaised(guest_->Bubbles().GetNode())) {
        SetHighlight(&words->GetNode(), true);
    }
}

Routine CGuide_FirstHall::IClickAccelUntilCompleteGame() {
    // Over when the guest is gone or when coins lie anywhere in the hall, whoever dropped them.
    // The same condition serves for leaving early and for the wait of at most 60 seconds.
    const engine::Until isOver([this] { return !guest_ || !DropAward::All().empty(); });
    if (isOver.done() || FuncButton_Accel::Instance() == nullptr) {
        co_return;
    }
    co_await IShowCharacterIfNeed("cguide_1008");
    SetFocusOn(&FuncButton_Accel::Instance()->GetNode(), Hint("cguide_1008"));
    co_await IWaitAtMost(kLongestFirstTurn, isOver);
    SetFocusOff();
    if (PopManager::Instance().IsOpening(PopName::Pop_AddAccel)) { // he has used it all up
        PopManager::Instance().RemoveProcess(PopName::Pop_AddAccel, true);
    }
}

Routine CGuide_FirstHall::IWaitUntilPickMoney() {
    if (DropAward::All().empty()) {
        co_return;
    }
    const Ref<DropAward> coins = DropAward::All().front();
    SetHighlight(&coins->GetNode(), true);
    co_await IShowCharacterIfNeed("cguide_1009", &coins->GetNode());
    // He can pick the coins up while she is still speaking, and the node may then be gone. The Ref
    // is therefore tested before each use.
    if (coins && !coins->HasPicked()) {
        SetFocusOn(&coins->GetNode(), Hint("cguide_1009"));
        co_await engine::Until([coins] { return !coins || coins->HasPicked(); });
        SetFocusOff(nullptr); // they stay in sight on their way to the counter
        // Two seconds at most for the coins to arrive and vanish. The full SetFocusOff below also
        // runs if they were picked up earlier.
        co_await IWaitAtMost(2, [coins] { return !coins; });
    }
    SetFocusOff();
}

// ---- in the street

Routine CGuide_FirstHall::IWaitUntilClickGamePub() {
    co_await IWaitForView(GameViewName::GameView_Outside);
    street_ = View<GameView_Outside>(GameViewName::GameView_Outside);
    const Ref<engine::Button> back = street_->Close3DButton();
    Mask().ToggleMaskVisible(false);
    // Without a way back he stays in the street until the flyers are dealt with.
    back->GetNode().SetActive(false);
    // Set back before the listener is added, since the tutorial can begin again at the top and the
    // count must start from zero.
    won_ = 0;
    MEventCentre::AddListener<OnGetOutCharSucArgs>(this, MEventType::OnGetOutCharSuc,
                                                   {this, [this](const auto&) { ++won_; }});
    co_await IWaitFor([this] { return !street_->Goes().empty(); });
    co_await IShowCharacterIfNeed("cguide_1011");
    co_await IWinPassersBy(1);

    ReportStage(MStatistics::Fresh::发第一份传单, MStatistics::Fresh::完成招揽客人);
    // Still zero if the flyers ran out or the street was closed before anybody was won.
    if (won_ > 0) {
        co_await IShowCharacterIfNeed("cguide_1012");
        SetGuideText(Hint("cguide_1012"));
        // The number is a total, not an addition, because won_ runs on. If the value were 3 and
        // one has been won already, two more are needed.
        co_await IWinPassersBy(ExtendMethods::ToInt(Value("cguide_1012")));
        HideGuideText();
    }

    Mask().ToggleMaskVisible(true);
    back->GetNode().SetActive(true);
    if (PopManager::Instance().HasPopOpenning()) { // without the mask he could open one
        PopManager::Instance().ClearProcess(true);
    }
    co_await IWaitUntilClickButton(back, "cguide_1013", 0, won_ > 0, true);
}

// The way back is hidden meanwhile, so it also ends with the last flyer.
Routine CGuide_FirstHall::IWinPassersBy(int count) {
    while (won_ < count && street_->IsOpen() && OutsideController::Instance().GetFlyerCount() > 0) {
        // A new target is chosen only when the hand is idle, the passer-by is gone, or he shows an
        // emoji and so has been asked. Otherwise the random choice would make the hand jump at
        // every frame.
        if (!Hand().IsTracing() || !passerBy_ || passerBy_->CurEmoji() != Agent_OutsideChar::Emoji::Nil) {
            PointAtPasserBy();
        }
        co_await engine::NextFrame{};
    }
    Hand().StopTrace();
}

// One who is in sight and hasn't been asked yet.
void CGuide_FirstHall::PointAtPasserBy() {
    constexpr float kFromEdge = 0.8F;
    constexpr Vec2 kChest{0, 0.5F};
    const Rect view = engine::Camera::Main().View();
    // A copy, so that thinning it out leaves the street's own list alone.
    std::vector<Ref<Agent_OutsideChar>> open = street_->Goes();
    // Only the distance to the side counts. In a view 10 wide, whoever is more than 5 - 0.8 = 4.2
    // from its centre is left out, as he is about to leave it or has barely come in.
    std::erase_if(open, [&](const Ref<Agent_OutsideChar>& each) {
        return each->CurEmoji() != Agent_OutsideChar::Emoji::Nil ||
               std::abs(each->GetNode().WorldPosition().x - view.Center().x) > view.width / 2 - kFromEdge;
    });
    if (open.empty()) {
        // Nobody fits at the moment. IWinPassersBy keeps running and tries again in the next
        // frame.
        Hand().StopTrace();
        return;
    }
    passerBy_ = ExtendMethods::GetRandElement(open);
    Hand().ShowHandTipsTrace(passerBy_->GetNode(), 1, {}, kChest);
}

} // namespace cafe
