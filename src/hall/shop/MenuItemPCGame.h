#pragma once

#include "goods/screens/PricePlate.h"
#include "hall/games/PCGameDataGroup.h"
#include "ui/pages/ScrollViewItem.h"
#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// A game in the shop. A tap opens its pop, or says how it is found. Its node is named after the game's id.
class MenuItemPCGame final : public GameBase, public IScrollViewItem {
public:
    Ref<UIButton> _Button;
    std::string ID;

    void UpdateItem(int index, const std::any& data) override; // a game's id
    // A hidden card waits with this until it is shown.
    void UpdateItem();

    void Created() override;
    void Shown() override;
    void Destroyed() override;

private:
    void UpdatePrice();
    void OnGameChanged(const std::string& id);
    engine::Routine PointAtItLater();
    void OnClick();
    void OnClicked();

    Ref<engine::Image> _Icon;
    Ref<engine::Text> _Name, _Price, m_LvText;
    Ref<engine::Text> missing_; // what it waits for, while it isn't found yet
    Ref<engine::Node> m_LvGo;
    Ref<DisplayObjectGroup> _Group; // a look for each PCGameStateEnum
    Ref<PricePlate> plate_;
    Color unknownColor_; // of the shape of what isn't found yet
    PCGameStateEnum _State = PCGameStateEnum::Null;
    PCGameDataGroup m_Data;

    FIELDS(MenuItemPCGame, GameBase, _Button, _Icon, _Name, _Price, m_LvText, m_LvGo, _Group, plate_, unknownColor_,
           missing_)
};

} // namespace cafe
