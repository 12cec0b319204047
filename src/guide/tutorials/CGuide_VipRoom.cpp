/*
 * Runs three tutorials in the VIP room. The shared base looks whether its tutorial is due when it
 * starts and again at the news that the room is unlocked, then hands the helper a condition that
 * is true while the tutorial must hold back. Each script is a coroutine: it points at one button,
 * waits for the tap, waits for the window that this opens, and ends with SetNext. The first also
 * prepares the income it teaches, so its order of steps matters.
 */
#include "guide/tutorials/CGuide_VipRoom.h"

#include "api/VipRoom.h"
#include "core/MEventCentre.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ComponentType.h"
#include "guide/tutorials/CGuideHelper.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/shop/MenuItemHallDec.h"
#include "hall/shop/StackPop_BuyFitment.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "ui/names/GameViewSceneType.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/games/FuncButton_VipChallengeGame.h"
#include "viproom/room/FuncButton_VipMenu.h"
#include "viproom/room/Pop_GetPlaceAwawdVip.h"
#include "viproom/room/VIPRoomPlaceAwardNode.h"

#include <algorithm>

namespace cafe {

COMPONENT(CGuide_VipRoom);
COMPONENT(CGuide_VipRoom2);
COMPONENT(CGuide_VipRoom3);

using engine::Routine;
using engine::Seconds;

namespace {

// It is looked up afresh on each call, so no pointer to the node has to outlive a wait.
VIPRoomPlaceAwardNode* VipIncome() {
    return engine::Scene::Get().FindFirst<VIPRoomPlaceAwardNode>();
}

} // namespace

// ---- when

void VipRoomGuidePoint::Started() {
    BaseGuidePoint::Started();
    CheckDue(); // the game may have ended before it was seen
}

void VipRoomGuidePoint::Shown() {
    BaseGuidePoint::Shown();
    // It hears the news only between Shown and Hidden; an unlocking before that is found by the
    // look in Started.
    MEventCentre::AddListener(this, MEventType::OnVipRoomUnlock_NoArgs, {this, &VipRoomGuidePoint::CheckDue});
}

void VipRoomGuidePoint::Hidden() {
    BaseGuidePoint::Hidden();
    MEventCentre::RemoveListener(this);
}

void VipRoomGuidePoint::CheckDue() {
    if (api::VipRoom::Get().IsUnlock()) {
        // The helper may ask after this object is gone. The Ref is then null, and that test has to
        // stay first, because CanBegin is called through it.
        CGuideHelper::CheckAndReadyToGuide(Group(), true, [self = Ref<VipRoomGuidePoint>(this)] {
            return !self || !CGuideHelper::IsIn(GameViewSceneType::VIPRoom) || !self->CanBegin();
        });
    }
}

// ---- the income

// Only then can it be taken.
bool CGuide_VipRoom::CanBegin() const {
    // The time itself is thrown away. What counts is whether there is one, since AddPlaceAward
    // sets the last claim back from it.
    std::int64_t now = 0;
    return GameDataManager::GetServerTimeStamp(now);
}

Routine CGuide_VipRoom::OnStartGuide_Loop() {
    constexpr int kFirstIncome = 5;
    co_await engine::NextFrame{};
    MStatistics::OnMission_Fresh_Start(MStatistics::Fresh::开启包间);
    // This has to come before the first tap, which would otherwise find nothing to take.
    AddPlaceAward(kFirstIncome);
    co_await IWaitUntilClickButton(VipIncome()->ClickRange(), "cguide_1901");
    co_await IWaitForPop(PopName::Pop_GetPlaceAwawdVip);
    co_await IWaitUntilClickButton(Pop<Pop_GetPlaceAwawdVip>(PopName::Pop_GetPlaceAwawdVip).GetButton(), "cguide_1902");
    SetNext();
}

// At least so much is there to be taken now. It isn't added twice when the game ended in the middle of the lesson.
void CGuide_VipRoom::AddPlaceAward(int amount) {
    PlaceAwardUserData& income = VIPPlaceAward().Data();
    std::int64_t now = 0;
    if (GameDataManager::GetServerTimeStamp(now)) {
        // Now lies kSilence + 1 seconds after the last claim, one more than the silence lasts.
        income.lastClaimTimestamp = now - PlaceAwardExtendMethod::kSilence - 1;
    }
    // The larger of the two stays: 3 becomes 5, while 12 remains 12. Setting it plainly would take
    // income from a player who has more.
    income.awardCount = std::max<std::int64_t>(income.awardCount, amount);
    // Last, so that the node looks at the record with both values in place.
    VipIncome()->CheckAward();
}

// ---- the shop

bool CGuide_VipRoom2::IsNeedless() const {
    // The same entry names the item here, its card in the script and the text shown beside that
    // card.
    return GameDataManager::Record<HallDecorationUserData>().HasDecoration(Value("cguide_1912"));
}

engine::Button* CGuide_VipRoom2::GetElement(const std::string& itemID) {
    // It searches the open menu, so it may be called only once Pop_Menu is there.
    for (const MenuItemHallDec* const card : Pop(PopName::Pop_Menu).GetNode().GetAllBelow<MenuItemHallDec>()) {
        if (card->_HallDecElement->_ReadID == itemID) {
            return card->_HallDecElement->_DecElement->_Button.Get();
        }
    }
    return nullptr;
}

Routine CGuide_VipRoom2::OnStartGuide_Loop() {
    constexpr float kPopSettles = 0.5F;
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_VipMenu>(), "cguide_1911");
    co_await Seconds(kPopSettles);
    co_await IWaitForPop(PopName::Pop_Menu);
    // Without a card the purchase is left out, but the menu is still closed and the tutorial still
    // ends.
    if (engine::Button* const card = GetElement(Value("cguide_1912"))) {
        co_await IWaitUntilClickButton(card, "cguide_1912");
        co_await Seconds(kPopSettles);
        co_await IWaitForPop(StackPopEnum::StackPop_BuyFitment2);
        // Held as a Ref because the window can disappear during the next wait; the test afterwards
        // relies on that.
        const Ref<StackPop_BuyFitment> offer = Pop<StackPop_BuyFitment>(StackPopEnum::StackPop_BuyFitment2);
        co_await IWaitUntilClickButton(ButtonOf(offer->_PurchaseButton.Get()), "cguide_1913", 0, true, true);
        // The offer may still be open after the tap. It has to go before the script points at the
        // close button of the menu.
        if (offer && offer->IsOpen()) {
            offer->Close();
        }
    }
    co_await IWaitUntilClickButton(CloseButtonOf(Pop(PopName::Pop_Menu)), "cguide_1914", 0, true, true);
    SetNext();
}

// ---- the game of the day

// Without a play its button leads elsewhere.
bool CGuide_VipRoom3::CanBegin() const {
    return GameDataManager::Record<VipRoomUserData>().SurplusPlayGameNum > 0;
}

Routine CGuide_VipRoom3::OnStartGuide_Loop() {
    co_await IWaitUntilClickButton(ButtonOf<FuncButton_VipChallengeGame>(), "cguide_1921");
    co_await IWaitForPop(PopName::Pop_VipRoomStartGame);
    const engine::Node* const start = Pop(PopName::Pop_VipRoomStartGame).GetNode().FindDeep("StartGameButton");
    const Ref<engine::Button> button = start != nullptr ? start->GetBelow<engine::Button>(true) : nullptr;
    co_await IWaitFor([button] { return button && button->IsLive(); }); // the game is being drawn
    co_await IWaitUntilClickButton(button, "cguide_1922");
    // It completes the mission whose start the first of the three reported, so the two calls must
    // name the same one.
    MStatistics::OnMission_Fresh_Complete(MStatistics::Fresh::开启包间);
    SetNext();
}

} // namespace cafe
