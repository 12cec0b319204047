#pragma once

#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/RankingItem.h"

namespace cafe {

// The five fastest cafés of the neighbourhood, and whether ours is one of them.
class StackPop_RankingList final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Pop_PCLevelUp; }

    void UpdateUI();

    void Validate() override;

private:
    void Opened() override { UpdateUI(); }

    std::vector<RankingItem*> rows_; // they end with this node
    Ref<engine::Text> m_AverageScore, m_ScoreText, m_RankOrderText;

    FIELDS(StackPop_RankingList, StackPopBase, m_AverageScore, m_ScoreText, m_RankOrderText)
};

} // namespace cafe
