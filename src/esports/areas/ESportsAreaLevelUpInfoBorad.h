#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "esports/areas/ESportsAreaDataGroup.h"

namespace cafe {

// What the area is good for, now and on the next level.
class ESportsAreaLevelUpInfoBorad final : public GameBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override { _DataGroup = ESportsAreaDataGroup(areaType); }
    void UpdateItem();

    // How long a training takes on that level, and what it brings. Areas that train nobody say who asks for them.
    static std::string Effect(ESportsAreaTypeEnum areaType, const ESportsAreaCfg_Intensifys& row);

private:
    Ref<engine::Node> _Purchase, _LevelMax; // one of them: what can still be bought, or that there is no more
    Ref<engine::Text> _Effect_CurLv, _Effect_NextLv;
    Ref<engine::Node> _LvInfoTrans_Arrow, _LvInfoTrans_NextLv;
    ESportsAreaDataGroup _DataGroup;

    FIELDS(ESportsAreaLevelUpInfoBorad, GameBase, _Purchase, _LevelMax, _Effect_CurLv, _Effect_NextLv,
           _LvInfoTrans_Arrow, _LvInfoTrans_NextLv)
};

} // namespace cafe
