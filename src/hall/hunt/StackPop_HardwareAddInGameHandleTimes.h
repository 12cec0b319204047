/*
 * Declares the offer of more taps; whoever opens it can set a callback to learn that the
 * controller has received them.
 */
#pragma once

#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// More taps for a film, in the middle of a hunt.
class StackPop_HardwareAddInGameHandleTimes final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Any; }
    void SetOnRewardsCallback(Callback<> callback) { onRewardsCallback_ = std::move(callback); }

    void Created() override;

private:
    void Opened() override;
    void Watch();
    void AddTaps();

    Ref<engine::Text> m_AddHandleTimesText, m_ContentTips;
    Ref<PreinstallButton> m_AdsButton;
    // Runs after the taps are added and stays set for a further film. Being set in code, it is not
    // among the FIELDS.
    Callback<> onRewardsCallback_;

    FIELDS(StackPop_HardwareAddInGameHandleTimes, StackPopBase, m_AddHandleTimesText, m_ContentTips, m_AdsButton)
};

} // namespace cafe
