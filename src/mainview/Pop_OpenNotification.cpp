#include "mainview/Pop_OpenNotification.h"

#include "config/tables/GameSettings.h"
#include "core/MEventCentre.h"
#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "services/analytics/MStatistics.h"
#include "services/notifications/MLocalNotificationManager.h"
#include "startup/GameDataManager.h"
#include "ui/widgets/FloatPannel.h"

namespace cafe {

COMPONENT(Pop_OpenNotification);

void Pop_OpenNotification::Created() {
    PopBase::Created();
    m_Button->onClick.Add(this, &Pop_OpenNotification::GoToSetting);
    MLocalNotificationManager::Instance().onSettingClosed.Add(this, &Pop_OpenNotification::CameBack);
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
        const auto& pairs = GameDataManager::GameSetting().localnotificationawardsids();
        awards_ = DefaultGoods::Parse({pairs.begin(), pairs.end()});
        m_Goods->SetGoods(awards_);
    }
    manager.SetAllRedPoint(false);
}

void Pop_OpenNotification::GoToSetting() {
    MLocalNotificationManager::Instance().TurnToNotificationSetting();
    isGoingToSetting_ = true;
}

void Pop_OpenNotification::CameBack() {
    if (IsOpening()) {
        Close();
    }
}

void Pop_OpenNotification::Closed() {
    MLocalNotificationManager& manager = MLocalNotificationManager::Instance();
    if (isGoingToSetting_ && !manager.awardsClaimed()) {
        if (manager.GetIsOpenNotification()) {
            isGoingToSetting_ = false;
            manager.SetAwardsClaimed(true);
            GetGoodsAwardsOperation(awards_).ClaimAwards();
            MStatistics::OnClaimNotification();
        } else {
            MLocalNotificationManager::SendFakerNotifi();
        }
    }
    FloatPannel::UpdateAllButtonVisible();
}

} // namespace cafe
