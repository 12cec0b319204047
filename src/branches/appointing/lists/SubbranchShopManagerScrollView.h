#pragma once

#include "branches/appointing/lists/SubbranchShopManagerView.h"
#include "engine/ui/RecyclingList.h"

namespace cafe {

// Cards of managers, in a list of any length.
class SubbranchShopManagerScrollView final : public GameBase {
public:
    Listeners<const SubbranchShopManagerViewModel&> onClick;

    void UpdateData(std::vector<SubbranchShopManagerViewModel> managers);
    // Shows all managers there are. A tap on one leads to his next level, if he works for the player.
    void ShowAll();
    engine::Node* FirstCard() const { return list_->Row(0); } // null while it is out of sight

private:
    void FillCard(int index, engine::Node& card);
    void OnClickCard(const SubbranchShopManagerViewModel& manager);
    void LeadToLevelUp(const SubbranchShopManagerViewModel& manager);
    void UpdateLevels();

    Ref<engine::RecyclingList> list_;
    Ref<engine::Node> places_;  // behind the list, for those who are still to come
    Ref<engine::Node> nothing_; // shown instead of an empty list
    std::vector<SubbranchShopManagerViewModel> managers_;

    FIELDS(SubbranchShopManagerScrollView, GameBase, list_, places_, nothing_)
};

} // namespace cafe
