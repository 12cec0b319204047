/*
 * Draws the goods that a sponsor brings, and lists all that he could bring. Both start from the
 * table rows whose kind has the name of the asked type; the draw then picks among them by weight,
 * while the list drops repeated goods.
 */
#include "esports/sponsors/SponsorDraw.h"

#include "config/tables/SponsorCfgs.h"
#include "core/LLog.h"
#include "core/MathTools.h"
#include "startup/GameDataManager.h"

namespace cafe {
namespace {

using Entries = std::vector<const SponsorCfg*>;

Entries OfKind(ESportsSponsorType type) {
    Entries entries;
    for (const SponsorCfg& entry : GameDataManager::SponsorCfgs().DesList()) {
        if (entry.sponsortype() == engine::EnumName(type)) {
            entries.push_back(&entry);
        }
    }
    return entries;
}

int GetPow(const SponsorCfg* entry) {
    // A weight with a point in it counts as 0 and isn't rounded: "20" gives 20, "2.5" gives 0.
    const bool isWhole = entry->pow().find('.') == std::string::npos;
    return isWhole ? ExtendMethods::ToInt(entry->pow()) : 0;
}

bool IsContract(const SponsorCfg* entry) {
    return IsShopMgrDebris(entry->goodsid());
}

} // namespace

std::vector<DefaultGoods> SponsorDraw::GetSponsorAwards(ESportsSponsorType type) {
    constexpr std::size_t kPlaces = 3;
    Entries entries = OfKind(type);
    if (entries.empty()) {
        LLog::e("赞助", Format("没有赞助商 {}", engine::EnumName(type)));
        return {};
    }
    std::vector<DefaultGoods> goods;
    while (goods.size() < kPlaces) {
        const SponsorCfg* const drawn = MathTools::ChooseDataByWeight(entries, GetPow);
        goods.emplace_back(drawn->goodsid(), drawn->goodscount());
        // The other contracts leave the draw, unless nothing that can be drawn would be left.
        const bool isOtherLeft = std::ranges::any_of(
            entries, [](const SponsorCfg* entry) { return !IsContract(entry) && GetPow(entry) > 0; });
        if (IsContract(drawn) && isOtherLeft) {
            // Say a contract weighs 10 and some other goods 5. Once the contract is drawn all
            // contracts go, and the places still open are filled from the other goods. If those
            // others weighed 0, the contracts would stay and could come again, because the loop
            // needs something to draw until all three places are full.
            std::erase_if(entries, IsContract);
        }
    }
    return goods;
}

std::vector<DefaultGoods> SponsorDraw::GetAllGoods(ESportsSponsorType type) {
    std::vector<DefaultGoods> goods;
    for (const SponsorCfg* const entry : OfKind(type)) {
        if (std::ranges::find(goods, entry->goodsid(), &DefaultGoods::GetGoodsID) == goods.end()) {
            goods.emplace_back(entry->goodsid(), -1);
        }
    }
    return goods;
}

} // namespace cafe
