#pragma once

#include "core/ExtendMethods.h"

#include <optional>

namespace cafe {

enum class GoodsTypeEnum;

// Pictures that stand for goods among letters and on buttons.
struct GoodsResNameString {
    static constexpr std::string_view RES_ICON_ADS = "ads_icon";
    static constexpr std::string_view RES_ICON_EXP = "exp_icon";
    static constexpr std::string_view RES_ICON_MOBADEBRIS = "Debris_Icon";
    static constexpr std::string_view RES_ICON_COIN = "cash_icon";
    static constexpr std::string_view RES_ICON_CHIP = "chip_icon";
    static constexpr std::string_view RES_ICON_STAR_EMPTY = "star_icon_empty";
    static constexpr std::string_view RES_ICON_STAR_FULL = "star_icon_full";
    static constexpr std::string_view RES_ICON_TIMER_WHITE = "timer_icon_white";
    static constexpr std::string_view RES_ICON_VIP = "vip_icon";
    static constexpr std::string_view RES_ICON_LEAFLET = "leaflet_icon";
    static constexpr std::string_view RES_ICON_DIAMOND = "Diamond_Icon";
    static constexpr std::string_view RES_ICON_REPUTATION = "Reputation_Icon";
    static constexpr std::string_view RES_ICON_SUBBRANCH_HP = "Subbranch_Heart_icon";
};

struct GoodsColorString {
    static constexpr std::string_view HTLMCOLOR_CONDITION_NOTMEET = "FF579C";
    static constexpr std::string_view WorkTextColor = "62B8D5"; // staff at work
    static constexpr std::string_view RestTextColor = "D8558A"; // and at rest
    static constexpr std::string_view GreyText = "A9A9A9";
};

// What the tables say of a goods, whichever of them has it. The texts belong to the table.
struct GoodsConfig {
    GoodsTypeEnum type{};
    std::string_view id, nameID, descriptionID, iconResName;
};

// An amount of one goods: what is owned, paid, won or shown. It never changes. The count is kept as the tables write
// it; whoever reckons with it asks for `Count()`.
class DefaultGoods {
public:
    DefaultGoods() = default;
    DefaultGoods(std::string_view goodsID, std::string_view count) : _goodsID(goodsID), _goodsCount(count) {}
    DefaultGoods(std::string_view goodsID, std::int64_t count) : DefaultGoods(goodsID, std::to_string(count)) {}
    // Ids and counts by turns. A pair of which one half is missing is left out.
    static std::vector<DefaultGoods> Parse(const std::vector<std::string_view>& pairs);

    const std::string& GetGoodsID() const { return _goodsID; }
    const std::string& GetGoodsCount() const { return _goodsCount; }
    std::int64_t Count() const { return ExtendMethods::ToLong(_goodsCount); }
    bool IsEmptyGoods() const { return _goodsCount.empty() || _goodsCount == "0"; }

    GoodsTypeEnum GetConfigGoodsType() const;
    // In the player's language; empty when no table has it, like the icon.
    std::string GetGoodsName() const;
    std::string GetGoodsDescription() const;
    std::string GetIconResName() const;

    friend bool operator==(const DefaultGoods&, const DefaultGoods&) = default;

private:
    std::string _goodsID;
    std::string _goodsCount;
};

// Prices and prizes are goods like any others.
using BaseGoods = DefaultGoods;
using DefaultAward = DefaultGoods;
using DefaultConsume = DefaultGoods;

// ---- what the bag's table knows of an item; no for everything else
// A piece of a shop manager's contract.
bool IsShopMgrDebris(std::string_view goodsID);
// Goods of which there are soon so many that only "1.2M" fits.
bool IsBigNumber(std::string_view goodsID);
// The count as the player sees it among words.
std::string ToCountText(std::string_view goodsID, std::int64_t count);

} // namespace cafe
