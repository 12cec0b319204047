#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "esports/areas/ESportsAreaDataGroup.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

struct OnESportsAreaLevelUpArgs;

// An area among the others, and the way to build it.
class ESports_AreaSelect_Page1_Item final : public GameBase, public IESportsArea {
public:
    void SetAreaType(ESportsAreaTypeEnum areaType) override;
    ESportsAreaTypeEnum AreaType() const { return _AreaType; }

    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    void Refresh();
    void OnAreaLevelUp(const OnESportsAreaLevelUpArgs& args);
    void OnClick();

    Ref<UIButton> _Button;
    ESportsAreaTypeEnum _AreaType = ESportsAreaTypeEnum::Nil;
    Ref<engine::Text> _Lv, _Name;
    Ref<engine::Node> level_; // with its ground
    Ref<engine::Node> m_Grey; // nobody has built it yet

    FIELDS(ESports_AreaSelect_Page1_Item, GameBase, _Button, _AreaType, _Lv, _Name, level_, m_Grey)
};

} // namespace cafe
