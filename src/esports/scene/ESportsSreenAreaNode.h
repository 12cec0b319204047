#pragma once

#include "esports/scene/BaseESportsAreaNode.h"
#include "esports/scene/ScreenAreaProgress.h"
#include "ui/widgets/DisplayObjectGroup.h"

namespace cafe {

// The screen on the wall: it tells how far the team is in its match series. Where the art has a screen, it has a node
// "Board" in its middle; an empty wall shows nothing.
class ESportsSreenAreaNode final : public BaseESportsAreaNode {
public:
    ESportsAreaTypeEnum DecType() const override { return ESportsAreaTypeEnum::SreenArea; }

    void Shown() override;

protected:
    void AfterReadID() override;

private:
    void UpdateProgress();

    Ref<DisplayObjectGroup> _Disp; // "Matching" and "NoMatching"
    Ref<engine::Text> _BoradText;
    Ref<ScreenAreaProgress> _Progress;

    FIELDS(ESportsSreenAreaNode, BaseESportsAreaNode, _Disp, _BoradText, _Progress)
};

} // namespace cafe
