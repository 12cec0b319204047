#pragma once

#include "goods/screens/PricePlate.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "ui/redpoint/BaseRedPointReceiver.h"
#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/UIButton.h"

class HallDecorateCfg;

namespace cafe {

// The parts of a decoration's card.
class DecElement final : public GameBase {
public:
    Ref<UIButton> _Button;
    Ref<DisplayObjectGroup> _Group; // a look for each HallDecStateEnum
    Ref<engine::Image> _Icon;
    Ref<engine::Text> _Name;
    Ref<CustomImageText> _Info, _Price;
    Ref<PricePlate> plate;

    FIELDS(DecElement, GameBase, _Button, _Group, _Icon, _Name, _Info, _Price, plate)
};

// A decoration in the shop. It follows what becomes of it; a tap opens its pop, or says how it is found.
class HallDecElement final : public GameBase {
public:
    Ref<DecElement> _DecElement;
    std::string _ReadID;

    void UpdateItem(int index, const HallDecorateCfg* data);
    // A hidden card waits with this until it is shown.
    void UpdateItem();
    void UpdateStyle();
    void UpdateRedPoints();

    void Created() override;
    void Shown() override;

private:
    void UpdatePrice();
    void OnClick();
    void Listen();

    HallDecStateEnum _Style = HallDecStateEnum::Null;
    const HallDecorateCfg* _Config = nullptr;
    std::vector<Ref<BaseRedPointReceiver>> redpoints;
    Color unknownColor_; // of the shape of what isn't found yet

    FIELDS(HallDecElement, GameBase, _DecElement, unknownColor_)
};

} // namespace cafe
