#pragma once

#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// A visitor's offer, to be had for a film. The pop closes when that was seen.
class OfferPop : public PopBase {
public:
    void Created() override;

protected:
    virtual std::string_view ShowReason() const = 0; // for the reports
    virtual std::string_view AdsPlace() const = 0;
    virtual void ClaimGoods() {} // as it closes after a film

    void Opened() override;
    void Closed() override;
    PreinstallButton& AdsButton() const { return *m_AdsButton; }

private:
    void OnReward();

    Ref<PreinstallButton> m_AdsButton;
    std::string adsButtonText_;
    bool isWatchedAds_ = false; // since it was last opened

    FIELDS(OfferPop, PopBase, m_AdsButton, adsButtonText_)
};

} // namespace cafe
