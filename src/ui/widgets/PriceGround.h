#pragma once

#include "core/GameBase.h"
#include "engine/draw/Picture.h"

#include <functional>

namespace cafe {

// What a price stands on: the image of its node. It is another one while a tap wouldn't buy; the tap still tells why.
//
//     m_Price->SetWouldBuy([id] { return HallDecPurchaseOperation(id).IsPossible(); });
class PriceGround final : public GameBase {
public:
    // It is asked again and again, for coins come in and conditions are met while the player reads. So let it hold ids.
    void SetWouldBuy(std::function<bool()> wouldBuy);
    // Where nothing else is asked for.
    void SetPrice(std::string_view goodsID, std::int64_t price);
    bool WouldBuy() const { return !wouldBuy_ || wouldBuy_(); }

    void Validate() override;
    void Shown() override;

private:
    void Ask();
    engine::Routine KeepAsking();

    const engine::Picture* payable_ = nullptr; // the one that the image has where nothing is said
    const engine::Picture* refused_ = nullptr;
    std::function<bool()> wouldBuy_;

    FIELDS(PriceGround, GameBase, payable_, refused_)
};

} // namespace cafe
