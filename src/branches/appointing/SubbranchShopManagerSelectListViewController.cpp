/*
 * Lets the player pick one of his managers for a floor and passes the choice to the caller. Open
 * stores the model and the callback, loads the asset bundle, and OpenPop then creates the pop and
 * fills it from the stored model. A tapped card goes from the list through OnClickCard to
 * onSelectSuc_. The pop doesn't close itself on a choice: the caller does that with Close, or
 * calls RefreshView to have the cards read again.
 */
#include "branches/appointing/SubbranchShopManagerSelectListViewController.h"

#include "branches/Subbranch.h"
#include "branches/appointing/ShopManagerPlaces.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(Pop_SubbranchShopManagerSelectListView);

// Safe to repeat on an open pop: every text is set again and the cards are fetched anew, which is
// what RefreshView relies on.
void Pop_SubbranchShopManagerSelectListView::Init(const SubbranchShopManagerSelectListViewModel& model) {
    m_Topic->SetText(model.topicName);
    m_RoomName->SetText(model.roomName);
    const std::string store = ShopManagerPlaces::GetStorefrontID(model.city, model.floorIndex);
    // A store without a config keeps the picture that is already there.
    if (const StorefrontCfg* const kind = Subbranch::GetStorefonrtConfig(store)) {
        room_->SetPicture(AssetBundleManager::Instance().LoadPicture(Subbranch::ab_flagship, kind->IllustractionName));
    }
    m_ScrollView->UpdateData(SubbranchShopManagerViewModel::MGetOwned(store));
}

void SubbranchShopManagerSelectListViewController::Open(SubbranchShopManagerSelectListViewModel model,
                                                        Callback<const SubbranchShopManagerViewModel&> onSelect) {
    // Both must be stored before the load starts, since OpenPop takes no arguments and reads them
    // from the members.
    Model = std::move(model);
    onSelectSuc_ = std::move(onSelect);
    AssetBundleManager::Instance().LoadAssetbundleAsync(Subbranch::ab_global,
                                                        {this, &SubbranchShopManagerSelectListViewController::OpenPop});
}

void SubbranchShopManagerSelectListViewController::OpenPop() {
    PopManager& pops = PopManager::Instance();
    if (pops.IsOpeningOrWaiting(PopName::Pop_SubbranchShopManagerSelectListView)) {
        return; // asked for twice by a quick finger
    }
    // Open may give null, and then there is nothing to fill or to listen to.
    if (auto* const pop = pops.Open<Pop_SubbranchShopManagerSelectListView>(
            PopName::Pop_SubbranchShopManagerSelectListView, Subbranch::ab_global)) {
        pop->Init(Model);
        pop->Cards().onClick.Add(this, &SubbranchShopManagerSelectListViewController::OnClickCard);
    }
}

void SubbranchShopManagerSelectListViewController::OnClickCard(const SubbranchShopManagerViewModel& manager) {
    onSelectSuc_(manager);
}

void SubbranchShopManagerSelectListViewController::RefreshView() {
    // Does nothing while the pop is closed, so callers needn't check first.
    if (auto* const pop = View()) {
        pop->Init(Model);
    }
}

void SubbranchShopManagerSelectListViewController::Close() {
    if (auto* const pop = View()) {
        pop->Close();
    }
}

// Looks the pop up at each call instead of keeping a pointer, which could outlive a pop that was
// closed.
Pop_SubbranchShopManagerSelectListView* SubbranchShopManagerSelectListViewController::View() const {
    return PopManager::Instance().GetOpen<Pop_SubbranchShopManagerSelectListView>(
        PopName::Pop_SubbranchShopManagerSelectListView);
}

} // namespace cafe
