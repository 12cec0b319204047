#pragma once

#include "characters/errands/Expatriates_Item.h"
#include "ui/PopBase.h"

namespace cafe {

// What somebody has brought back from his errand.
class Pop_ExpatriatesGet final : public PopBase {
protected:
    void Opened() override;

private:
    Ref<Expatriates_Item> m_Item;

    FIELDS(Pop_ExpatriatesGet, PopBase, m_Item)
};

} // namespace cafe
