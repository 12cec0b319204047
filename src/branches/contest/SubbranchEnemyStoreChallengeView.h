#pragma once

#include "branches/appointing/lists/ShopMgrItem.h"
#include "branches/contest/SubbranchEnemyStoreChallengeViewModel.h"
#include "goods/screens/GoodsItems.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// A rival's store: who waits there, and what is to be won.
class SubbranchEnemyStoreChallengeView final : public GameBase {
public:
    void RefreshView(const SubbranchEnemyStoreChallengeViewModel& model);
    PreinstallButton& Button() const { return *m_Button; }

private:
    Ref<engine::Text> m_TopicText;
    Ref<engine::Image> m_Illustration;
    std::vector<Ref<ShopMgrItem>> shopmgrGp; // the places of the opponents
    Ref<GoodsItemsGroup> m_GoodsAwards;
    Ref<PreinstallButton> m_Button;

    FIELDS(SubbranchEnemyStoreChallengeView, GameBase, m_TopicText, m_Illustration, shopmgrGp, m_GoodsAwards, m_Button)
};

} // namespace cafe
