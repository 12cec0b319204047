#pragma once

#include "core/GameBase.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

// What has to be true before the area's next level can be bought.
class ESportsAreaConditionInfoBorad final : public GameBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override { _DataGroup = ESportsAreaDataGroup(areaType); }
    void UpdateItem();

private:
    Ref<engine::Node> _ConditionTopic;
    Ref<engine::Text> m_ConditionTopicText;
    Ref<UIDescriptionLines> _AreaLevelUpCondition;
    ESportsAreaDataGroup _DataGroup;

    FIELDS(ESportsAreaConditionInfoBorad, GameBase, _ConditionTopic, m_ConditionTopicText, _AreaLevelUpCondition)
};

} // namespace cafe
