#pragma once

#include "core/GameBase.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "goods/Goods.h"
#include "ui/widgets/IGoodsCell.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

struct OnBagGoodsItemCountChangedArgs;

// One goods among others: a picture and a number. Pictures and texts that have their usual names needn't be named.
class GoodsItems : public GameBase, public IGoodsCell {
public:
    // "1.2K" where `showByBigNum` is set.
    void SetGoods(const DefaultGoods& goods, bool showByBigNum = false);
    void SetGoods(std::string_view goodsID, std::int64_t count) override { SetGoods(DefaultGoods(goodsID, count)); }
    const DefaultGoods& Goods() const { return m_Goods; }

    void Validate() override;

protected:
    virtual std::string CountText() const;
    void UpdateCount();

private:
    Ref<engine::Image> m_BgImg, m_Icon, m_DebrisIcon; // ground, goods, rank of a manager
    Ref<engine::Text> m_Value;
    DefaultGoods m_Goods;
    bool isShort_ = false; // "1.2K"

    FIELDS(GoodsItems, GameBase, m_BgImg, m_Icon, m_DebrisIcon, m_Value)
};

// Something to win. A tap tells more about it.
class GoodsItems_Award : public GoodsItems {
public:
    void Created() override;

private:
    Ref<UIButton> m_Button; // the one on this node where nothing is said

    FIELDS(GoodsItems_Award, GoodsItems, m_Button)
};

// Something to pay: "3/5", what the player has and what he needs.
class GoodsItems_Consume final : public GoodsItems_Award {
public:
    void Shown() override;
    void Hidden() override;

protected:
    std::string CountText() const override;

private:
    void OnCountChanged(const OnBagGoodsItemCountChangedArgs& args);

    FIELDS(GoodsItems_Consume, GoodsItems_Award)
};

// A row of goods: a price, a prize. Its first child is the pattern of all cells.
class GoodsItemsGroup final : public GameBase {
public:
    // What is empty is left out.
    void SetGoods(const std::vector<DefaultGoods>& goods);
    void SetGoodsNoCheck(const std::vector<DefaultGoods>& goods);

    void Validate() override;

private:
    void ClearAllInstances();
    void CreateInstance(const DefaultGoods& goods);

    Ref<GoodsItems> Template;
    // Once it has shown goods that come in such numbers, the whole row stays in short form.
    bool showByBigNum = false;
    std::vector<Ref<engine::Node>> Rendering;

    FIELDS(GoodsItemsGroup, GameBase, Template, showByBigNum)
};

} // namespace cafe
