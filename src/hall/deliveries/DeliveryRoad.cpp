/*
 * Turns the time left of a delivery into a bar's fill and a truck's place.
 */
#include "hall/deliveries/DeliveryRoad.h"

#include "engine/templates/ComponentType.h"

#include <algorithm>

namespace cafe {

COMPONENT(DeliveryRoad);

void DeliveryRoad::Show(int secondsLeft, int secondsInAll) {
    // With 30 of 120 seconds left, part is 0.75; a total of 0 divides by 1.
    const float left = static_cast<float>(secondsLeft) / static_cast<float>(std::max(1, secondsInAll));
    const float part = std::clamp(1 - left, 0.0F, 1.0F);
    bar_->SetValue(part);
    truck_->SetAnchored({(part - 0.5F) * (GetNode().Size().x - truck_->Size().x), truck_->Anchored().y});
}

} // namespace cafe
