#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "ui/widgets/DisplayObjectGroup.h"

namespace cafe {

// What an area is: its picture, name and level, and a word about it.
class ESportsAreaTopicBorad final : public GameBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override { SetAreaType(areaType, ESportsAreaDataGroup(areaType)); }
    void SetAreaType(ESportsAreaTypeEnum areaType, const ESportsAreaDataGroup& dataGroup);

private:
    Ref<DisplayObjectGroup> _IconDisp; // a child for each area
    Ref<engine::Text> _AreaName, _AreaLevel, _AreaIntroduce;
    Ref<engine::Node> level_; // with its ground

    FIELDS(ESportsAreaTopicBorad, GameBase, _IconDisp, _AreaName, _AreaLevel, _AreaIntroduce, level_)
};

} // namespace cafe
