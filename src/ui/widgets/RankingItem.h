#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// A row of a ranking: place, name and score stand in columns, so that scores can be compared. The player's own has a
// frame.
class RankingItem final : public GameBase {
public:
    void SetItem(const std::string& place, const std::string& name, std::int64_t score, bool isSelect);
    // With the medal of that place, from 1, if there is one.
    void SetItem(int rank, const std::string& name, std::int64_t score, bool isSelect);

private:
    Ref<engine::Text> m_Text;
    Ref<engine::Text> place_; // none where a medal tells it
    Ref<engine::Text> score_;
    Ref<engine::Node> m_Frame;
    std::vector<Ref<engine::Node>> RankingIcons;

    FIELDS(RankingItem, GameBase, m_Text, place_, score_, m_Frame, RankingIcons)
};

} // namespace cafe
