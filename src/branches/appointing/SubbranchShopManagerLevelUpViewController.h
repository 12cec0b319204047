#pragma once

#include "branches/SubbranchScreen.h"
#include "branches/appointing/SubbranchShopManagerLevelUpView.h"
#include "ui/TapPause.h"

namespace cafe {

// Lifts one of the player's managers to his next level. So often a day, a film makes up for missing diamonds.
class SubbranchShopManagerLevelUpViewController final
    : public SubbranchScreen<SubbranchShopManagerLevelUpViewController, SubbranchShopManagerLevelUpView> {
public:
    void Open(const std::string& characterID, Callback<> onLevelUp = {});

private:
    void OnClickButton();
    void OnClickAdsButton();
    void MLevelUp(const std::string& characterID, bool ads);

    std::string characterID_;
    Callback<> m_OnLevelUp;
    TapPause sinceLifted_, untilFilm_; // the next level is dearer, or a film has come under the finger
};

} // namespace cafe
