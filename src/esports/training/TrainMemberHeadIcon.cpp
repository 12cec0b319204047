#include "esports/training/TrainMemberHeadIcon.h"

#include "config/LanguageManager.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendMethods.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "goods/Goods.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(TrainMemberHeadIcon);

void TrainMemberHeadIcon::SetID(std::string_view memberID) {
    _UsingMemberID = memberID;
    if (const TeamMemberCfg* const member = GameDataManager::TeamMemberCfgs().FindConfig(memberID)) {
        ExtendClass::SetSprite(_MemberHeadIcon.Get(), member->itemicon());
    }
    ShowTime();
}

void TrainMemberHeadIcon::Step() {
    if (!_UsingMemberID.empty() && shownAt_ != GameDataManager::NowTimeStamp()) {
        ShowTime();
    }
}

void TrainMemberHeadIcon::ShowTime() {
    shownAt_ = GameDataManager::NowTimeStamp();
    const int left = ESportsTeamMemberTrainModel::GetTrainTimeRemain(_UsingMemberID);
    const std::string time = UserDataCDExtendMethod::ToMinSecond(left);
    const std::size_t colon = time.find(':'); // "461:24" alone looks like hours
    _TimeRemain->SetText(
        Format("{} {}", GameExtends::ToSpriteText(GoodsResNameString::RES_ICON_TIMER_WHITE),
               ExtendMethods::ToLanguage("UI_Train_Time_Format2", time.substr(0, colon), time.substr(colon + 1))));
    if (left < 1) {
        onTimeRemainZero();
    }
}

} // namespace cafe
