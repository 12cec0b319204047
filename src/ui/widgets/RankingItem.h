#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// A row of a ranking. The player's own has a frame. "4. Corner Café: 980" stands there in columns, so that scores can
// be compared.
class RankingItem final : public GameBase {
public:
    void SetItem(std::string_view text, bool isSelect);
    // With the medal of that place, from 1, if there is one.
    void SetItem(std::string_view text, int rank, bool isSelect);

private:
    Ref<engine::Text> m_Text;
    Ref<engine::Text> place_; // none where a medal tells it
    Ref<engine::Text> score_;
    Ref<engine::Node> m_Frame;
    std::vector<Ref<engine::Node>> RankingIcons;

    FIELDS(RankingItem, GameBase, m_Text, place_, score_, m_Frame, RankingIcons)
};

} // namespace cafe
