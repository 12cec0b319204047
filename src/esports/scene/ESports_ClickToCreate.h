#pragma once

#include "core/GameBase.h"
#include "core/kinds/ESportsAreaTypeEnum.h"

namespace cafe {

// The sign before an area that leads to what can be built there.
class ESports_ClickToCreate final : public GameBase {
public:
    void Created() override;

private:
    void OnClick();

    ESportsAreaTypeEnum _AreaType = ESportsAreaTypeEnum::Nil;

    FIELDS(ESports_ClickToCreate, GameBase, _AreaType)
};

} // namespace cafe
