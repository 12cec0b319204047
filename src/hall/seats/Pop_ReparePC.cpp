/*
 * Offers two ways to mend the chosen seat. The repairman has to be hired and to have a point left,
 * and is sent through HallPCController; a film mends the seat as soon as its callback runs. The
 * points and the countdown come from api::Staff, and ShowTime refreshes what is seen of them.
 */
#include "hall/seats/Pop_ReparePC.h"

#include "api/Staff.h"
#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/seats/HallPCController.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(Pop_ReparePC);

using RepairPoints = UserDataRecoverPointByTimeExtendMethods;

void Pop_ReparePC::Opened() {
    PopBase::Opened();
    ButtonAds_->SetRewardText("UI_ReparePC_Film");
    ButtonAds_->onClick.Add(this, &Pop_ReparePC::OnClickAds);
    IUserDataRecoverPointByTime* const points = api::Staff::Get().RepairPoints();
    // With all points in stock there is nothing to count down to, so the timer isn't set up.
    // Otherwise each call of its function also redraws the count before it returns the time left.
    if (points != nullptr && points->GetCurrentValue() != points->GetRecoverMax()) {
        m_CDTimer->Init(
            [self = Ref(this), points] {
                if (self) {
                    self->ShowTime(); // one may have come back
                }
                return static_cast<float>(RepairPoints::RecoverTimeRemain(*points));
            },
            "UI_PopHardwareAddGameTimes_CD_Format1");
    }
    ShowTime();
    TKAnalytics::show_button("修理电脑弹框");
}

void Pop_ReparePC::ShowTime() {
    const IUserDataRecoverPointByTime* const points = api::Staff::Get().RepairPoints();
    const bool isHired = points != nullptr && CheckIfStaffUnlock(false);
    m_RemainTimesText->GetNode().SetActive(isHired);
    // Being hired includes that points isn't null, so the test before && guards the access behind
    // it.
    m_CDTimer->GetNode().SetActive(isHired && points->GetCurrentValue() != points->GetRecoverMax());
    if (isHired) {
        m_RemainTimesText->SetText(ExtendMethods::ToLanguage(
            "UI_Pop_ReparePC_RemainTimesText_Format1",
            Format("{}/{}", static_cast<int>(points->GetCurrentValue()), static_cast<int>(points->GetRecoverMax()))));
    }
}

bool Pop_ReparePC::CheckIfStaffUnlock(bool openPop) const {
    const api::Staff& staff = api::Staff::Get();
    if (!staff.IsRepairmanPurchased() && openPop) {
        staff.ShowRepairmanInfo();
    }
    return staff.IsRepairmanPurchased();
}

void Pop_ReparePC::OnClickRepairman() {
    if (!CheckIfStaffUnlock(true)) {
        Close();
        return;
    }
    const IUserDataRecoverPointByTime* const points = api::Staff::Get().RepairPoints();
    // This only asks whether a point can be spent and takes none. On refusal the pop stays open,
    // so the film can still be chosen.
    if (points == nullptr || !RepairPoints::CanReleasePoint(*points, 1)) {
        UIManager::Refuse("Msg_Repare_NoTimes");
        return;
    }
    if (m_Site) {
        HallPCController::Instance().CallRepairman(*m_Site->GetRepareDamage());
    }
    Close();
}

// The film is for the seat that was chosen when it began, whatever the pop shows by then.
void Pop_ReparePC::OnClickAds() {
    // The callback holds the pop and the seat separately. If the pop went from seat A to seat B
    // during the film, A is mended and the pop stays open for B; a pop that is gone doesn't stop
    // the repair either.
    AdsPlayManager::Reward().Play({&HallPCController::Instance(),
                                   [self = Ref(this), seat = m_Site] {
                                       if (seat) {
                                           const HallPCDamagedInfo& wear = seat->GetRepareDamage()->GetDamagedInfo();
                                           HallPCController::Instance().SetRepare(wear.type, wear.orientation);
                                       }
                                       if (self && self->m_Site == seat) {
                                           self->Close();
                                       }
                                   }},
                                  "Ads_Reward_ReparePC");
}

} // namespace cafe
