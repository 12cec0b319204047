/*
 * Looks up a floor's storefront by its index, and gives null where FindAt() finds no entry for it.
 */
#include "branches/flagship/SubbranchFlagshipSkinView.h"

#include "core/FindAt.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(SubbranchFlagshipSkinView);

SubbranchStorefrontViewController* SubbranchFlagshipSkinView::GetStorefront(int floor) const {
    return FindAt(m_Storefronts, floor) != nullptr ? FindAt(m_Storefronts, floor)->Get() : nullptr;
}

} // namespace cafe
