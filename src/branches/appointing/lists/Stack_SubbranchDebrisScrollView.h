/*
 * Declares the pop for a rival store's contract pieces, which is opened and filled in one step by
 * its static Open.
 */
#pragma once

#include "branches/appointing/lists/SubbranchShopManagerDebrisScrollView.h"
#include "config/branch/PKDebrisPoolCfg.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"

namespace cafe {

// The managers whose contracts a rival's store may bring.
class Stack_SubbranchDebrisScrollView final : public StackPopBase {
public:
    // The entries must not be null; they are read during the call and not kept. Returns null if no
    // pop opened.
    static Stack_SubbranchDebrisScrollView* Open(const std::vector<const PKDebrisPoolCfg*>& list);

    PopName ParentPop() const override { return PopName::Any; }

private:
    Ref<SubbranchShopManagerDebrisScrollView> m_ScrollView;

    FIELDS(Stack_SubbranchDebrisScrollView, StackPopBase, m_ScrollView)
};

} // namespace cafe
