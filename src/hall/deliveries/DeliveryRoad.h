#pragma once

#include "core/GameBase.h"
#include "engine/ui/FillBar.h"

namespace cafe {

// A bar on which a truck comes nearer.
class DeliveryRoad final : public GameBase {
public:
    void Show(int secondsLeft, int secondsInAll);

private:
    Ref<engine::FillBar> bar_;
    Ref<engine::Node> truck_;

    FIELDS(DeliveryRoad, GameBase, bar_, truck_)
};

} // namespace cafe
