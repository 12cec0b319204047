#pragma once

#include "core/GameBase.h"

namespace cafe {

// Furniture: it stays where it is put, and who stands nearer to us is drawn in front of it.
class OnFloor final : public engine::Component {
public:
    void Created() override { GetNode().SetWorldPosition(GameBase::GetSyncDeepPos(GetNode().WorldPosition())); }

    FIELDS(OnFloor, engine::Component)
};

} // namespace cafe
