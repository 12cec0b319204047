/*
 * Spreads a city's kinds of store over the views and passes their clicks on through one
 * onClickBuild, so that a listener needs to know only the list.
 */
#include "branches/flagship/SubbranchStorefrontStyleSelectListView.h"

#include "core/FindAt.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchStorefrontStyleSelectListView);

void SubbranchStorefrontStyleSelectListView::RefreshView(int city, int storefrontIndex) {
    auto kinds = SubbranchStorefrontStyleSelectViewModel::GetChildModels(city, storefrontIndex);
    // GetChildModels() puts the city's own kind last; turned round, it gets the first place.
    std::ranges::reverse(kinds);
    // The shorter of the two lists sets the end, so surplus views are left as they are.
    for (std::size_t i = 0; i < std::min(kinds.size(), m_Storefronts.size()); ++i) {
        m_Storefronts[i]->RefreshView(kinds[i]);
        m_Storefronts[i]->onClickBuild.Add(this, [this](const auto& kind) { onClickBuild(kind); });
    }
}

SubbranchStorefrontStyleSelectView* SubbranchStorefrontStyleSelectListView::GetView(int childIndex) const {
    const auto* const found = FindAt(m_Storefronts, childIndex);
    return found != nullptr ? found->Get() : nullptr;
}

} // namespace cafe
