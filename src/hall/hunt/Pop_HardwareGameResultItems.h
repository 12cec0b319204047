#pragma once

#include "engine/draw/Image.h"
#include "goods/Goods.h"
#include "ui/PopBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// One item that was found, and how many of it the player has.
class HardwareGameResultItems_Item final : public GameBase {
public:
    void SetGoods(const DefaultGoods& goods);

private:
    Ref<engine::Image> m_ItemIcon;
    Ref<engine::Text> m_ItemCount, m_ItemHasCount;

    FIELDS(HardwareGameResultItems_Item, GameBase, m_ItemIcon, m_ItemCount, m_ItemHasCount)
};

// What the hunt has brought besides materials. It goes into the bag however the pop is closed.
class Pop_HardwareGameResultItems final : public PopBase {
public:
    void Created() override;

private:
    void Opened() override;
    void Closed() override;

    Ref<PreinstallButton> m_ClaimButton;
    Ref<engine::Node> m_ItemParent;

    FIELDS(Pop_HardwareGameResultItems, PopBase, m_ClaimButton, m_ItemParent)
};

} // namespace cafe
