/*
 * Shows manager cards in a recycling list and reports a tapped card through onClick. A screen that
 * seeks somebody calls UpdateData with its own managers and listens to onClick. ShowAll instead
 * fills the list with all models and leads each tap to the level-up panel, whose callback brings
 * the new levels back into the cards.
 */
#include "branches/appointing/lists/SubbranchShopManagerScrollView.h"

#include "branches/appointing/SubbranchShopManagerLevelUpViewController.h"
#include "engine/templates/ComponentType.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(SubbranchShopManagerScrollView);

void SubbranchShopManagerScrollView::UpdateData(std::vector<SubbranchShopManagerViewModel> managers) {
    // Stored before SetCount, since FillCard reads managers_ by index.
    managers_ = std::move(managers);
    places_->SetActive(!managers_.empty());
    nothing_->SetActive(managers_.empty());
    list_->Bind(this, &SubbranchShopManagerScrollView::FillCard);
    list_->SetCount(static_cast<int>(managers_.size()));
}

void SubbranchShopManagerScrollView::FillCard(int index, engine::Node& card) {
    auto* const view = card.Get<SubbranchShopManagerView>();
    // Cells are reused for other managers, so the click hands over the view's model and no index
    // is bound here.
    view->onClick.Add(this, &SubbranchShopManagerScrollView::OnClickCard);
    view->RefreshView(managers_.at(static_cast<std::size_t>(index)));
}

void SubbranchShopManagerScrollView::OnClickCard(const SubbranchShopManagerViewModel& manager) {
    onClick(manager);
}

// ---- lists that don't seek anybody

void SubbranchShopManagerScrollView::ShowAll() {
    onClick.Add(this, &SubbranchShopManagerScrollView::LeadToLevelUp);
    UpdateData(SubbranchShopManagerViewModel::MGetModels());
}

void SubbranchShopManagerScrollView::LeadToLevelUp(const SubbranchShopManagerViewModel& manager) {
    // A manager the player doesn't own can't be levelled up, and the level-up panel would refuse
    // to open for him.
    if (manager.IsLocking()) {
        UIManager::Refuse("角色未获得");
        return;
    }
    SubbranchShopManagerLevelUpViewController::Instance().Open(manager.characterID,
                                                               {this, &SubbranchShopManagerScrollView::UpdateLevels});
}

// They stay where they are, so that the card that was tapped is still under the finger.
void SubbranchShopManagerScrollView::UpdateLevels() {
    for (SubbranchShopManagerViewModel& manager : managers_) {
        // Managers who aren't owned have no record, and their cards keep the level they had.
        if (const auto* const owned = SubbranchShopManagerUtility::User().GetShopManagerByID(manager.characterID)) {
            manager.level = owned->level;
        }
    }
    // The number of cards is unchanged, so redrawing is enough and the list needn't be bound or
    // counted again.
    list_->Refresh();
}

} // namespace cafe
