/*
 * Shows how much of a currency the player has, and lets collected goods fly to their counters.
 * GoodsAmount listens for bag changes only while it is shown, and takes the new count from the
 * bag, not from the event. The fly functions place a node at the start point, then leave the
 * movement and the callback to the counter's own class.
 */
#include "goods/screens/CurrencyButtons.h"

#include "core/ExtendScene.h"
#include "core/MAudioManager.h"
#include "core/MEventCentre.h"
#include "core/events/HallEvents.h"
#include "engine/templates/ComponentType.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(GoodsAmount);
COMPONENT(FuncButton_Gold);
COMPONENT(FuncButton_VIP);
COMPONENT(FuncButton_VipGold);
COMPONENT(FuncButton_Exp);
COMPONENT(FuncButton_Diamond);
COMPONENT(FuncButton_Reputation);

void GoodsAmount::Shown() {
    GameBase::Shown();
    // Changes that came while this was hidden were not heard, so the count is read afresh.
    UpdateInfo();
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                              {this, &GoodsAmount::OnCountChanged});
}

void GoodsAmount::Hidden() {
    GameBase::Hidden();
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged,
                                                                 {this, &GoodsAmount::OnCountChanged});
}

void GoodsAmount::OnCountChanged(const OnBagGoodsItemCountChangedArgs& args) {
    if (args.goodsID == Goods) {
        UpdateInfo();
    }
}

void GoodsAmount::UpdateInfo() {
    constexpr float kSeconds = 0.5F;
    const std::int64_t count = GoodsBagUtility::GetGoods(Goods).GetGoodsCount();
    const std::string text = ToCountText(Goods, count);
    // The exchange gives back the old value, so only the first call sets the text at once. Later
    // ones roll, also after hiding and showing again.
    if (!std::exchange(m_Synced, true)) {
        m_ResText->SetText(text);
        return;
    }
    if (rolling_) {
        // Two rolls would write to the same text, so the old one ends first. The new one starts
        // from the text as it stands: stopped at 130 on the way to 200, it goes on from 130.
        rolling_->Kill();
    }
    rolling_ = IsBigNumber(Goods)
                   ? ExtendMethods::TweenTextBigNumber(*m_ResText, count, m_ResText->GetText(), text, kSeconds)
                   : ExtendMethods::TweenTextNumber(*m_ResText, m_ResText->GetText(), text, kSeconds);
}

// ---- collecting

namespace {

template <class Counter>
void Fly(const char* bundleTemplate, const engine::Node* startPoint, const Callback<>& callback) {
    engine::Node* const flying =
        startPoint != nullptr
            ? AssetBundleManager::Instance().MakeNode("flagshipstoreview", bundleTemplate, UIManager::StackPopParent())
            : nullptr;
    if (flying == nullptr) {
        // Without a start point or a node nothing flies, but the callback still runs, so whoever
        // waits for the end isn't left waiting.
        callback();
        return;
    }
    // Placed before it is switched on, so that it doesn't show up elsewhere first.
    flying->SetWorldPosition(startPoint->WorldPosition());
    flying->SetActive(true);
    Counter::AnimOverMoveToWithEff(1, flying, callback);
}

} // namespace

void FuncButton_Diamond::FlyDiamondToUI(const engine::Node* startPoint, Callback<> callback) {
    // No start point means no flight, and so no sound.
    if (startPoint != nullptr) {
        MAudioManager::Instance().PlaySound("SoundEffect_GeiDaimond");
    }
    Fly<FuncButton_Diamond>("Subbranch_CollectDiamond_Animation_Prefab", startPoint, callback);
}

void FuncButton_Reputation::FlyReputationToUI(const engine::Node* startPoint, Callback<> callback) {
    Fly<FuncButton_Reputation>("Subbranch_CollectReputation_Animation_Prefab", startPoint, callback);
}

} // namespace cafe
