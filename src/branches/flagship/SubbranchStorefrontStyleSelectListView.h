#pragma once

#include "branches/flagship/SubbranchStorefrontStyleSelectView.h"

namespace cafe {

// The six kinds of store that a city has, to choose one for a floor.
class SubbranchStorefrontStyleSelectListView final : public GameBase {
public:
    Listeners<const SubbranchStorefrontStyleSelectViewModel&> onClickBuild;

    // The city's own house comes first.
    void RefreshView(int city, int storefrontIndex);
    // For tutorials; null for a place that there isn't.
    SubbranchStorefrontStyleSelectView* GetView(int childIndex) const;

private:
    std::vector<Ref<SubbranchStorefrontStyleSelectView>> m_Storefronts;

    FIELDS(SubbranchStorefrontStyleSelectListView, GameBase, m_Storefronts)
};

} // namespace cafe
