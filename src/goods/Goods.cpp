/*
 * Reads goods from flat lists of texts and answers how they are named, pictured and counted. A
 * DefaultGoods holds just its id and count: type, name, description and icon are looked up by id
 * on each call, the texts through GoodsFactory. An id that no table has gives empty texts.
 */
#include "goods/Goods.h"

#include "config/LanguageManager.h"
#include "config/tables/InBagItemCfgs.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "goods/GoodsFactory.h"
#include "goods/GoodsID.h"
#include "startup/GameDataManager.h"

namespace cafe {

std::vector<DefaultGoods> DefaultGoods::Parse(const std::vector<std::string_view>& pairs) {
    std::vector<DefaultGoods> goods;
    // A last id without a count is passed over: five texts make at most two goods.
    for (std::size_t i = 0; i + 1 < pairs.size(); i += 2) {
        if (!pairs[i].empty() && !pairs[i + 1].empty()) {
            goods.emplace_back(pairs[i], ExtendMethods::ToLong(pairs[i + 1]));
        }
    }
    return goods;
}

GoodsTypeEnum DefaultGoods::GetConfigGoodsType() const {
    return GameDataManager::GoodsID2GoodsType(_goodsID);
}

std::string DefaultGoods::GetGoodsName() const {
    const auto config = GoodsFactory::GetGoodsConfig(_goodsID);
    return config ? ExtendMethods::ToLanguage(config->nameID) : "";
}

std::string DefaultGoods::GetGoodsDescription() const {
    const auto config = GoodsFactory::GetGoodsConfig(_goodsID);
    return config ? ExtendMethods::ToLanguage(config->descriptionID) : "";
}

std::string DefaultGoods::GetIconResName() const {
    const auto config = GoodsFactory::GetGoodsConfig(_goodsID);
    // The table's text is only a view, so the caller gets a string of its own.
    return std::string(config ? config->iconResName : "");
}

bool IsShopMgrDebris(std::string_view goodsID) {
    const InBagItemCfg* const config = GameDataManager::InBagItemCfgs().FindConfig(goodsID);
    return config != nullptr && config->itemtype() == "ShopMgrDebris";
}

bool IsBigNumber(std::string_view goodsID) {
    return goodsID == GoodsID::ID_Reputation || goodsID == GoodsID::ID_Diamond;
}

std::string ToCountText(std::string_view goodsID, std::int64_t count) {
    // Only the two big numbers are shortened; coins, too, are written out in full.
    return IsBigNumber(goodsID) ? ExtendMethods::ToBigNumStr(count) : std::to_string(count);
}

} // namespace cafe
