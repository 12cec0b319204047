/*
 * Credits the goods as soon as they are handed over and again on closing if a rewarded advert was
 * watched. GiveAwards must come first, because Closed works from the goods it stored. adsFlag_
 * carries the outcome of the advert from OnReward to Closed.
 */
#include "characters/special/student/Pop_FindStudentClaimAward.h"

#include "engine/templates/ComponentType.h"
#include "goods/AwardHelper.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(Pop_FindStudentClaimAward);

void Pop_FindStudentClaimAward::Created() {
    PopBase::Created();
    m_Button->onClick.Add(this, [this] { Close(); });
    m_ButtonAds->onClick.Add(this, [this] {
        AdsPlayManager::Reward().Play({this, &Pop_FindStudentClaimAward::OnReward}, "Ads_Reward_FindStudentDouble");
    });
}

// At once: this may still have to wait behind another pop, and the game may end meanwhile.
void Pop_FindStudentClaimAward::GiveAwards(std::vector<DefaultGoods> goods) {
    goods_ = std::move(goods);
    AwardHelper::GetAwardsByGoods(goods_);
    m_GoodsGroup->SetGoods(goods_);
}

void Pop_FindStudentClaimAward::Opened() {
    PopBase::Opened();
    // Cleared on each opening, so that an earlier film doesn't double this award.
    adsFlag_ = false;
    m_ButtonAds->SetRewardText("UI_PlaceAward_Double");
    TKAnalytics::show_button("班主任事件答案正确");
}

void Pop_FindStudentClaimAward::OnReward() {
    adsFlag_ = true;
    Close();
}

void Pop_FindStudentClaimAward::Closed() {
    if (adsFlag_) {
        AwardHelper::GetAwardsByGoods(goods_);
    }
    // The message shows the total, although it was credited in parts: 5 coins and a film were
    // booked as 5 and 5, and appear as 10.
    UIManager::Award(AwardHelper::ConvertToMsgListByGoods(GetGoodsAwardsOperation::GetMul(goods_, adsFlag_ ? 2 : 1)));
    PopBase::Closed();
}

} // namespace cafe
