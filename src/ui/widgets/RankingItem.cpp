/*
 * Fills a row with place, name and score. The overload with a number builds on the one with a text
 * and then chooses between medal and written place.
 */
#include "ui/widgets/RankingItem.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(RankingItem);

void RankingItem::SetItem(const std::string& place, const std::string& name, std::int64_t score, bool isSelect) {
    if (place_) {
        place_->SetText(place);
    }
    m_Text->SetText(name);
    score_->SetText(std::to_string(score));
    m_Frame->SetActive(isSelect);
}

void RankingItem::SetItem(int rank, const std::string& name, std::int64_t score, bool isSelect) {
    SetItem(std::to_string(rank), name, score, isSelect);
    int place = 0;
    for (const Ref<engine::Node>& medal : RankingIcons) {
        medal->SetActive(++place == rank);
    }
    // After the loop `place` is the number of medals. With three of them, rank 2 lights the second
    // and hides the text, while rank 4 lights none and shows it.
    if (place_) {
        place_->GetNode().SetActive(rank > place);
    }
}

} // namespace cafe
