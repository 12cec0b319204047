#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "goods/purchases/BasePurchaseOperation.h"

namespace cafe {

// The ground of a price on a card: lit when the player could buy now, with a lock when money alone wouldn't do.
// Anywhere else a price stands on a `PriceGround`.
class PricePlate final : public GameBase {
public:
    void Show(const BasePurchaseOperation& purchase);

    // The picture that stands for a currency among words.
    static std::string SpriteOf(const DefaultConsume& price);

private:
    Ref<engine::Image> plate_;
    Ref<engine::Node> lock_;
    Color payable_, outOfReach_;

    FIELDS(PricePlate, GameBase, plate_, lock_, payable_, outOfReach_)
};

} // namespace cafe
