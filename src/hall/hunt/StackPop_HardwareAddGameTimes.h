/*
 * Declares the offer of more plays; its owner hands in a callback that runs after the reward is
 * booked.
 */
#pragma once

#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// More hunts for a film.
class StackPop_HardwareAddGameTimes final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Any; }
    void SetOnRewardCallback(Callback<> callback) { onRewardCallback_ = std::move(callback); }

    void Created() override;

private:
    void Opened() override;
    void Watch();
    void AddPlays();

    Ref<engine::Text> m_AddNumberText, m_ContentTipsText;
    Ref<PreinstallButton> m_AdsButton;
    // Kept after it has run, until another one replaces it. It is set in code and therefore not
    // listed in FIELDS.
    Callback<> onRewardCallback_;

    FIELDS(StackPop_HardwareAddGameTimes, StackPopBase, m_AddNumberText, m_ContentTipsText, m_AdsButton)
};

} // namespace cafe
