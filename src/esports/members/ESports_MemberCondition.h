#pragma once

#include "ui/widgets/UIDescriptionLines.h"

namespace cafe {

// What has to be true before a member may reach his next level. Hidden where nothing has to be.
class ESports_MemberCondition final : public GameBase {
public:
    void SetID(std::string_view memberID);

private:
    Ref<engine::Node> m_ConditionAreaGo;
    Ref<engine::Text> m_ConditionTopicText;
    Ref<UIDescriptionLines> _AreaLevelUpCondition;

    FIELDS(ESports_MemberCondition, GameBase, m_ConditionAreaGo, m_ConditionTopicText, _AreaLevelUpCondition)
};

} // namespace cafe
