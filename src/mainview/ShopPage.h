#pragma once

#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "engine/ui/RecyclingList.h"
#include "goods/purchases/BasePurchaseOperation.h"
#include "ui/pages/MenuPageBase.h"
#include "ui/widgets/PreinstallButton.h"

namespace cafe {

// Something that the café could have next, and how it gets it.
struct ShopOffer {
    const engine::Picture* icon = nullptr;
    std::string title, note, level;
    std::vector<DefaultConsume> price; // the coins stand first
    std::vector<ICondition> needs;
    std::function<bool()> get;
};

// A row of the shop
class ShopRow final : public BaseMonoClass {
public:
    void Show(const ShopOffer& offer, Callback<> onBuy);

    void Created() override;

private:
    Ref<engine::Image> picture_;
    Ref<engine::Text> title_, level_, note_;
    Ref<PreinstallButton> button_;
    Callback<> onBuy_;

    FIELDS(ShopRow, BaseMonoClass, picture_, title_, level_, note_, button_)
};

// A page of the shop: each game with its next level, or the next piece for each place in the hall.
class ShopPage final : public MenuPageBase {
public:
    void Created() override;
    void Shown() override;

private:
    static std::vector<ShopOffer> Games();
    static std::vector<ShopOffer> Decorations();
    void ShowOffers();
    void FillRow(int index, engine::Node& row);
    void Buy(int index);

    bool sellsGames_ = false;
    Ref<engine::RecyclingList> list_;
    std::vector<ShopOffer> offers_;

    FIELDS(ShopPage, MenuPageBase, sellsGames_, list_)
};

} // namespace cafe
