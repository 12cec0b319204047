#include "characters/special/student/Pop_FindStudentClaimAward.h"

#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/Moments.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_FindStudentClaimAward);

void Pop_FindStudentClaimAward::Created() {
    PopBase::Created();
    m_Button->onClick.Add(this, [this] { Close(); });
    m_ButtonAds->onClick.Add(this, [this] {
        AdsPlayManager::Reward().Play({this, &Pop_FindStudentClaimAward::OnReward}, "Ads_Reward_FindStudentDouble");
    });
}

void Pop_FindStudentClaimAward::SetAwards(std::vector<DefaultGoods> goods) {
    goods_ = std::move(goods);
    m_GoodsGroup->SetGoods(goods_);
}

void Pop_FindStudentClaimAward::Opened() {
    PopBase::Opened();
    adsFlag_ = false;
    m_ButtonAds->SetRewardText("UI_PlaceAward_Double");
    TKAnalytics::show_button("班主任事件答案正确");
}

void Pop_FindStudentClaimAward::OnReward() {
    adsFlag_ = true;
    Close();
}

void Pop_FindStudentClaimAward::Closed() {
    if (!goods_.empty()) {
        GetGoodsAwardsOperation awards(std::exchange(goods_, {}));
        awards.mul = adsFlag_ ? 2 : 1;
        awards.ClaimAwards();
    }
    PopBase::Closed();
}

// What was won isn't lost when the game ends before it was taken.
AT_MOMENT(Keep, [] {
    if (PopManager::Instance().IsOpening(PopName::Pop_FindStudentClaimAward)) {
        PopManager::Instance().Close(PopName::Pop_FindStudentClaimAward);
    }
});

} // namespace cafe
