/*
 * Asks for notifications and pays the present once they are allowed. A tap on the button leads to
 * the settings; the return to the app closes the pop, and Closed then looks at the permission to
 * decide what follows. The claimed flag lives in the notification manager, so a present paid
 * through another pop counts here too.
 */
#include "mainview/Pop_OpenNotification.h"

#include "config/tables/GameSettings.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "services/analytics/MStatistics.h"
#include "services/notifications/MLocalNotificationManager.h"
#include "startup/GameDataManager.h"
#include "ui/widgets/FloatPannel.h"

namespace cafe {

COMPONENT(Pop_OpenNotification);

namespace {

std::vector<DefaultGoods> Present() {
    const auto& pairs = GameDataManager::GameSetting().localnotificationawardsids();
    return DefaultGoods::Parse({pairs.begin(), pairs.end()});
}

} // namespace

void Pop_OpenNotification::Created() {
    PopBase::Created();
    m_Button->onClick.Add(this, &Pop_OpenNotification::GoToSetting);
    // The event comes for leaving and for returning; leaving must not close the pop.
    const auto onAFK = [this](const OnAppAFKArgs& args) {
        if (!args.IsLeave) {
            CameBack();
        }
    };
    MEventCentre::AddListener<OnAppAFKArgs>(MEventType::OnAppAFK, {this, onAFK});
}

void Pop_OpenNotification::Opened() {
    MLocalNotificationManager& manager = MLocalNotificationManager::Instance();
    const bool isClaimed = manager.awardsClaimed();
    m_Button->SetNormalText(isClaimed ? "UI_PopNotification_Button_Claimed" : "UI_PopNotification_Button");
    m_Goods->GetNode().SetActive(!isClaimed);
    if (!isClaimed) {
        m_Goods->SetGoods(Present());
    }
    manager.SetAllRedPoint(false);
}

void Pop_OpenNotification::GoToSetting() {
    MLocalNotificationManager& manager = MLocalNotificationManager::Instance();
    // Set before the Close below, since Closed pays nothing without it.
    isGoingToSetting_ = true;
    manager.TurnToNotificationSetting();
    if (manager.GetIsOpenNotification()) {
        Close(); // there was no page to go to
    }
}

void Pop_OpenNotification::CameBack() {
    // The listener stays after the pop has closed, so a return may find nothing to close.
    if (IsOpening()) {
        Close();
    }
}

void Pop_OpenNotification::Closed() {
    MLocalNotificationManager& manager = MLocalNotificationManager::Instance();
    if (isGoingToSetting_ && manager.GetIsOpenNotification()) {
        isGoingToSetting_ = false;
        GivePresent();
    } else if (isGoingToSetting_ && !manager.awardsClaimed()) {
        MLocalNotificationManager::SendFakerNotifi();
    }
    FloatPannel::UpdateAllButtonVisible();
}

void Pop_OpenNotification::GivePresent() {
    MLocalNotificationManager& manager = MLocalNotificationManager::Instance();
    if (manager.awardsClaimed()) {
        return;
    }
    // Marked before the goods are handed out, so a second call meanwhile finds the present taken.
    manager.SetAwardsClaimed(true);
    GetGoodsAwardsOperation(Present()).ClaimAwards();
    MStatistics::OnClaimNotification();
}

} // namespace cafe
