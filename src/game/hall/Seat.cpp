/*
 * Tracks who sits at a desk, what its screen shows and which coins lie beside it.
 */
#include "game/hall/Seat.h"

#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "game/hall/Customer.h"

namespace cafe {

COMPONENT(Seat);

using namespace engine;

void Seat::Free() {
    user_ = nullptr;
    ShowGame(nullptr);
}

void Seat::ShowGame(const Picture* screen) {
    if (screen_) {
        screen_->GetNode().SetActive(screen != nullptr);
        screen_->SetPicture(screen);
    }
    if (glow_) {
        glow_->GetNode().SetActive(screen != nullptr);
    }
}

void Seat::Pay(std::int64_t coins) {
    // Coins of several rounds, even from several customers, pile up on one FloorCoin until it is
    // gone.
    if (!coins_) {
        coins_ = Templates::Get().Show("FloorCoin", drop_.Get()).Get<FloorCoin>();
    }
    coins_->Add(coins);
}

} // namespace cafe
