#pragma once

#include "core/CountdownValueBufferTool.h"
#include "hall/deliveries/DeliveryRoad.h"
#include "ui/widgets/PreinstallButton.h"

class HallDecorateCfg;

namespace cafe {

// In a decoration's pop: how long it is still on its way, and the film that brings it at once.
class UIDeliverInfo final : public GameBase {
public:
    Ref<CustomImageText> _DeliverRemainTime;
    Ref<PreinstallButton> _DeliverAdsButton;
    bool freeAdFlag = false; // the next tap needs no film: a tutorial's present

    void SetID(std::string_view id) { _ReadID = id; }
    void UpdateItem();
    void ToggleTrace(bool isOn);
    bool IsDelivering() const { return _isDeliving; }

    void Created() override;
    void Hidden() override;

private:
    void ShowTime(CountdownValueBufferTool& countdown);
    void OnClickAccelButton();

    Ref<DeliveryRoad> road_;
    std::unique_ptr<CountdownValueBufferTool> _TweenValueDeliver;
    const HallDecorateCfg* _Config = nullptr;
    std::string _ReadID;
    bool _isDeliving = false;

    FIELDS(UIDeliverInfo, GameBase, _DeliverRemainTime, _DeliverAdsButton, road_)
};

} // namespace cafe
