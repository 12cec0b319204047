#include "hall/computers/PCComponentController.h"

#include "core/MEventCentre.h"
#include "goods/Goods.h"
#include "hall/computers/PCRunScoreController.h"

namespace cafe {

const PcComponentBuff& PCComponentController::UpdatePcComponentBuff() {
    constexpr float kPercent = 30;
    currentBuffState_ = {PCRunScoreController::Instance().GetIsDeBuff(), kPercent};
    onUpdateBuff();
    return currentBuffState_;
}

// After the game has begun anew nobody listens any more, so it is asked for again; twice is never heard twice.
void PCComponentController::AddUpdateBuffListener() {
    const Callback<const OnBagGoodsItemCountChangedArgs&> listener{this, &PCComponentController::OnGoods};
    MEventCentre::RemoveListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged, listener);
    MEventCentre::AddListener<OnBagGoodsItemCountChangedArgs>(MEventType::OnBagGoodsItemCountChanged, listener);
    UpdatePcComponentBuff();
}

void PCComponentController::OnGoods(const OnBagGoodsItemCountChangedArgs& args) {
    if (args.goodsID == GoodsID::ID_VIP) {
        UpdatePcComponentBuff();
    }
}

} // namespace cafe
