/*
 * Shows the countdown to the next level-up and lets a reward film end it early. SetID must come
 * before a tap can count, since the tap works on the id kept there.
 */
#include "characters/staff/screens/StaffLevelUpCDInfo.h"

#include "characters/staff/StaffModel.h"
#include "engine/templates/ComponentType.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(StaffLevelUpCDInfo);

void StaffLevelUpCDInfo::Created() {
    GameBase::Created();
    AdsAccelCDButton_->onClick.Add(this, &StaffLevelUpCDInfo::OnClickAds);
}

// In the place of the button that has just lifted him.
void StaffLevelUpCDInfo::Shown() {
    GameBase::Shown();
    sinceShown_.Begin(TapPause::kSurprise);
}

void StaffLevelUpCDInfo::SetID(std::string_view targetID) {
    readID_ = targetID;
    const StaffLevelUpCD& wait = StaffModel::FindStaffUserData(targetID)->LevelUp;
    ProgressBar_->SetCountdownTime(wait.CanLevelUpTime, wait.LevelUpCDCycle);
    AdsAccelCDButton_->SetRewardText("UI_PopStaff_CD_ButtonAds");
}

// The wait may run out during the film.
void StaffLevelUpCDInfo::OnClickAds() {
    // A tap too soon after showing is dropped, and so is one when less than 1 is left to wait, as
    // no film is needed then.
    if (!sinceShown_.IsOver() || GameDataManager::Record<StaffUserData>().GetLvUpTime(readID_) < 1) {
        return;
    }
    // The id is copied, so the wait that ends is that of the member tapped, even if SetID names
    // another during the film. onClearCD comes after the clearing, so its listeners find the wait
    // gone.
    const auto endWait = [this, id = readID_] {
        UserDataCDExtendMethod::SetClearnCD(&StaffModel::FindStaffUserData(id)->LevelUp);
        onClearCD();
    };
    AdsPlayManager::Reward().Play({this, endWait}, "Ads_Reward_ClearnCD");
}

} // namespace cafe
