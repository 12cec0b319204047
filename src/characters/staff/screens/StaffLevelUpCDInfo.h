#pragma once

#include "ui/TapPause.h"
#include "ui/widgets/PreinstallButton.h"
#include "ui/widgets/ProgressBar.h"

namespace cafe {

// The wait for the next level, and the film that ends it.
class StaffLevelUpCDInfo final : public GameBase {
public:
    void SetID(std::string_view targetID);

    Callback<> onClearCD;

    void Created() override;
    void Shown() override;

private:
    void OnClickAds();

    Ref<ProgressBar> ProgressBar_;
    Ref<PreinstallButton> AdsAccelCDButton_;
    std::string readID_;
    TapPause sinceShown_; // the button that lifts him is in the same place

    FIELDS(StaffLevelUpCDInfo, GameBase, ProgressBar_, AdsAccelCDButton_)
};

} // namespace cafe
