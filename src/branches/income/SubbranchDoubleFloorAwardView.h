#pragma once

#include "branches/SubbranchScreen.h"
#include "engine/text/Text.h"
#include "ui/widgets/FuncButton.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// A film makes the floors of a flagship store earn twice as much for a while. Several may be watched ahead.
class SubbranchDoubleFloorAwardView final : public GameBase {
public:
    void Show(int city);

    Ref<PreinstallButton> adsButton;
    bool isGuideFree = false; // a tutorial offers the next one without a film

    void Created() override;

private:
    void OnClickAds();
    void Extend();

    int targetCity = 0;
    Ref<engine::Text> desTxt;

    FIELDS(SubbranchDoubleFloorAwardView, GameBase, desTxt, adsButton)
};

class SubbranchDoubleFloorAwardViewController final
    : public SubbranchScreen<SubbranchDoubleFloorAwardViewController, SubbranchDoubleFloorAwardView> {
public:
    void Open(int city, Callback<> onClose = {});

private:
    void Closed(SubbranchDoubleFloorAwardView&) override { std::exchange(onClose_, {})(); }

    Callback<> onClose_;
};

} // namespace cafe
