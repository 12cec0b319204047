#pragma once

#include "hall/hunt/HardwareGameTreasure.h"

namespace cafe {

// A place for one find.
class HardwareGameGoodsGot final : public GameBase {
public:
    void SetGoods(const DefaultGoods& goods);
    void ClearGoods();

private:
    Ref<engine::Sprite> m_Icon;
    float m_IconSize = 0.7F;

    FIELDS(HardwareGameGoodsGot, GameBase, m_Icon, m_IconSize)
};

// The row of slots below its node that the finds fly into. A hunt can bring no more than it holds.
class HardwareGameGoodsGotPanel final : public GameBase {
public:
    void AddNewGoods(HardwareGameTreasure& treasure);
    void UpdateAllGoods();
    bool IsPlayingFlyingAnim() const { return flying_ > 0; }

    // Called when the last slot is filled, or the last of `hiddenCount` treasures has arrived.
    void SetOnGoodsFullCallback(Callback<> callback, std::size_t hiddenCount);
    bool CheckIfTreasureFull();

    void Validate() override;

private:
    void PlayFlyAnimation(engine::Node& target, const engine::Node& destination, Callback<> onComplete);
    void UpdateGoods(std::size_t index);

    Ref<engine::Node> m_FlyingSlot; // in front of everything

    std::vector<HardwareGameGoodsGot*> slots_; // they end with this node
    int flying_ = 0;
    std::size_t hiddenCount_ = 0;
    Callback<> onTreasureFull_;

    FIELDS(HardwareGameGoodsGotPanel, GameBase, m_FlyingSlot)
};

} // namespace cafe
