#pragma once

#include "core/GameBase.h"
#include "engine/draw/SortingGroup.h"

namespace cafe {

// Ribbon and cross of a pop: they can't be seen while another pop lies on theirs, or there would be a heap of them.
class SeenOnTop final : public GameBase {
public:
    void Created() override;
    void Step() override;

private:
    Ref<engine::AlphaGroup> group_;

    FIELDS(SeenOnTop, GameBase)
};

} // namespace cafe
