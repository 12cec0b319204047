#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "goods/Goods.h"
#include "ui/pages/ScrollViewItem.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

// The mark of a shop manager's rank, on pieces of his contract only. There may be no such image.
void ShowDebrisBadge(engine::Image* badge, std::string_view goodsID);

// A place in the bag: what lies there, and how much of it. A tap tells more.
class InBagItem : public GameBase, public IScrollViewItem {
public:
    // Goods, or an id for as many as the player has. Nothing: an empty place.
    void UpdateItem(int index, const std::any& data) override;
    void SetGoods(const DefaultGoods& goods);
    const std::optional<DefaultGoods>& CatchGoods() const { return m_CacheGoods; }
    engine::Image& Picture() const { return *Icon; }

    void Created() override;
    void Shown() override;
    void Hidden() override;

protected:
    virtual void OnClickItem();
    virtual std::string CountText(const DefaultGoods& goods) const;
    void ShowEmpty();

private:
    void ToggleItemVisible(bool visible);
    void OnBagItemCountChanged(const OnBagGoodsItemCountChangedArgs& args);

    Ref<engine::Node> ItemAnchor; // what an empty place hasn't
    Ref<UIButton> Button;
    Ref<engine::Image> Icon, DebrisIcon;
    Ref<engine::Text> Count;
    bool IsListenerItemAmountChanged = true;
    bool ShowUseStackPopWhenClick = false; // offers to use it

    std::optional<DefaultGoods> m_CacheGoods;

    FIELDS(InBagItem, GameBase, ItemAnchor, Button, Icon, DebrisIcon, Count, IsListenerItemAmountChanged,
           ShowUseStackPopWhenClick)
};

// A manager that may be met, or why not yet.
struct MoreDebrisCfg {
    DefaultGoods iGoods;
    int pow = 0; // 1: it can be found
    std::string msg;
};

// A place in the list of managers.
class DebrisBagItem final : public InBagItem {
public:
    void UpdateItem(int index, const std::any& data) override;

protected:
    void OnClickItem() override;

private:
    Ref<engine::Node> m_Mask;
    MoreDebrisCfg CacheData;

    FIELDS(DebrisBagItem, InBagItem, m_Mask)
};

// For those who make the game: each tap gives 50 more.
class AddInBagItem final : public InBagItem {
protected:
    void OnClickItem() override;
    std::string CountText(const DefaultGoods& goods) const override;

    FIELDS(AddInBagItem, InBagItem)
};

} // namespace cafe
