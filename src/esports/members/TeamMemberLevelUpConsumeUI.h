#pragma once

#include "engine/text/Text.h"
#include "goods/screens/GoodsItems.h"

namespace cafe {

// What a member's next level costs besides the experience, and whether it brings a new rank. Hidden where it costs
// nothing else.
class TeamMemberLevelUpConsumeUI final : public GameBase {
public:
    void SetID(std::string_view memberID);

private:
    Ref<engine::Text> m_Text;
    Ref<GoodsItemsGroup> m_Goods;

    FIELDS(TeamMemberLevelUpConsumeUI, GameBase, m_Text, m_Goods)
};

} // namespace cafe
