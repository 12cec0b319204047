#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/appointing/SubbranchShopManagerSelectView.h"

namespace cafe {

// Gives a manager a floor to run. A manager has one floor, and a floor one manager.
class SubbranchShopManagerSelectViewController final
    : public SubbranchScreen<SubbranchShopManagerSelectViewController, SubbranchShopManagerSelectView> {
public:
    void Open(const std::string& id, int city, int floorIndex, Callback<> onSelect);

private:
    void Appoint();

    std::string characterID_;
    int city_ = 0, floorIndex_ = 0;
    Callback<> m_OnSelect;
};

} // namespace cafe
