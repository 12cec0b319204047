/*
 * Switches the image of its node between two pictures, depending on a condition given from
 * outside. Setting a condition asks it at once, and a routine started in Shown keeps asking, so
 * the picture follows changes that nobody reports.
 */
#include "ui/widgets/PriceGround.h"

#include "api/Goods.h"
#include "engine/draw/Image.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(PriceGround);

void PriceGround::Validate() {
    GameBase::Validate();
    if (payable_ == nullptr) {
        // Has to be read before Ask first runs, for that replaces the picture in the image.
        payable_ = GetNode().Get<engine::Image>()->GetPicture();
    }
}

void PriceGround::Shown() {
    GameBase::Shown();
    StartRoutine(KeepAsking());
}

void PriceGround::SetWouldBuy(std::function<bool()> wouldBuy) {
    wouldBuy_ = std::move(wouldBuy);
    Ask();
}

void PriceGround::SetPrice(std::string_view goodsID, std::int64_t price) {
    // The condition outlives this call, so it keeps its own copy of the id instead of the view.
    SetWouldBuy([id = std::string(goodsID), price] { return api::Goods::Get().GetGoodsCount(id) >= price; });
}

void PriceGround::Ask() {
    GetNode().Get<engine::Image>()->SetPicture(WouldBuy() ? payable_ : refused_);
}

engine::Routine PriceGround::KeepAsking() {
    while (true) {
        Ask();
        co_await engine::Seconds(0.25F);
    }
}

} // namespace cafe
