#include "esports/training/TrainMemberButton.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "esports/training/SetESportsMemberTrainOperation.h"
#include "services/adverts/AdsPlayManager.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopBase.h"

namespace cafe {

COMPONENT(TrainMemberButton);

void TrainMemberButton::Created() {
    GameBase::Created();
    _TrainButton->onClick.Add(this, &TrainMemberButton::OnClickTrain);
    _TrainAdsButton->onClick.Add(this, &TrainMemberButton::OnClickAds);
}

void TrainMemberButton::SetID(std::string_view memberID) {
    _MemberID = memberID;
    RefreshUI();
}

void TrainMemberButton::Step() {
    if (shownAt_ != GameDataManager::NowTimeStamp()) {
        RefreshUI();
    }
}

TrainMemberButton_UIState TrainMemberButton::GetState() const {
    if (ESportsTeamMemberTrainModel::GetIfTrainCD(_MemberID)) {
        return TrainMemberButton_UIState::XiuXiZhong;
    }
    const bool isBusy =
        ESportsTeamMemberTrainModel::GetIfTraining(_MemberID) || ESportsTeamMemberTrainModel::GetIfAnyAwards(_MemberID);
    return isBusy ? TrainMemberButton_UIState::YiAnPai : TrainMemberButton_UIState::AnPai;
}

void TrainMemberButton::RefreshUI() {
    shownAt_ = GameDataManager::NowTimeStamp();
    TeamMemberUserDataArgs* const member = GameDataManager::Record<TeamMemberUserData>().Find(_MemberID);
    if (member == nullptr) {
        return;
    }
    _ButtonDiffStyle->Display(GetState());
    const int rest = UserDataCDExtendMethod::GetCDTimeRemain(&member->TrainCD);
    _CDText->SetText(
        ExtendMethods::ToLanguage("UI_TeamMember_Rest_Format1", UserDataCDExtendMethod::ToMinSecond(rest)));
}

void TrainMemberButton::OnClickTrain() {
    if (!SetESportsMemberTrainOperation(_MemberID, _AreaType).StartTrain()) {
        RefreshUI();
    } else if (auto* const pop = GetNode().GetAbove<StackPopBase>()) {
        pop->Close();
    }
}

void TrainMemberButton::OnClickAds() {
    const auto endRest = [this, id = _MemberID] {
        UserDataCDExtendMethod::SetClearnCD(&GameDataManager::Record<TeamMemberUserData>().Find(id)->TrainCD);
        RefreshUI();
    };
    if (ESportsTeamMemberTrainModel::GetIfTrainCD(_MemberID)) {
        AdsPlayManager::Reward().Play({this, endRest}, "Ads_Reward_ReleaseTrainCD");
    }
}

} // namespace cafe
