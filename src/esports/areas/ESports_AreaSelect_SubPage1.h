#pragma once

#include "core/kinds/ESportsAreaTypeEnum.h"
#include "esports/areas/ESports_AreaSelect_Page1_Item.h"
#include "ui/pages/BaseSubPage.h"

namespace cafe {

// All areas of the club.
class ESports_AreaSelect_SubPage1 final : public BaseSubPage {
public:
    // Null: it isn't on show.
    ESports_AreaSelect_Page1_Item* Find(ESportsAreaTypeEnum areatype) const;

    FIELDS(ESports_AreaSelect_SubPage1, BaseSubPage)
};

} // namespace cafe
