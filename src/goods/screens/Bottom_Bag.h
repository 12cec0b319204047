#pragma once

#include "engine/text/Text.h"
#include "goods/screens/InBagItem.h"

namespace cafe {

// A strip at the bottom of the screen from which the player takes something, to use it on what he sees above.
class Bottom_Bag final : public GameBase {
public:
    // Below the other stacked pops, or where `parent` says.
    static Bottom_Bag* Create(std::vector<std::string> goodsIDs, engine::Node* parent = nullptr);

    void SetDatas(std::vector<std::string> goodsIDs);
    void SetTopic(std::string_view topic);
    // Null: it isn't in sight.
    InBagItem* FindItem(std::string_view id) const;
    void Close() { GetNode().Destroy(); }

private:
    void UpdateItem(int index, engine::Node& cell);

    Ref<engine::RecyclingList> ScrollView;
    Ref<engine::Text> m_Topic;
    std::vector<std::string> DataIDs;

    FIELDS(Bottom_Bag, GameBase, ScrollView, m_Topic)
};

} // namespace cafe
