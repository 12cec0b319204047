#pragma once

#include "core/GameBase.h"
#include "esports/areas/ESportsAreaDataGroup.h"

namespace cafe {

// A bubble over an area: it leads to the training there, or takes at once what a finished one has brought.
class ESports_ClickToHandle final : public GameBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override { _AreaType = areaType; }

    void Created() override;

private:
    void OnClick();

    ESportsAreaTypeEnum _AreaType = ESportsAreaTypeEnum::Nil;

    FIELDS(ESports_ClickToHandle, GameBase)
};

} // namespace cafe
