#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/flagship/SubbranchStorefrontStyleSelectListView.h"

namespace cafe {

// Lets the player choose what a floor becomes.
class SubbranchStorefrontStyleSelectListViewController final
    : public SubbranchScreen<SubbranchStorefrontStyleSelectListViewController, SubbranchStorefrontStyleSelectListView> {
public:
    void Open(int city, int storefrontIndex);

private:
    void MOnClickBuild(const SubbranchStorefrontStyleSelectViewModel& kind);
};

} // namespace cafe
