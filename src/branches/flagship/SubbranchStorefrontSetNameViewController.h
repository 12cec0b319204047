#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/flagship/SubbranchStorefrontSetNameView.h"

namespace cafe {

class SubbranchStorefrontSetNameViewController final
    : public SubbranchScreen<SubbranchStorefrontSetNameViewController, SubbranchStorefrontSetNameView> {
public:
    // The caller keeps the name. When the player leaves without one, nothing is called.
    void Open(Callback<const std::string&> onSucSetName);
};

} // namespace cafe
