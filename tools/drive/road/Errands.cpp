/*
 * Works out what an errand takes: the stops on the way to it, what a purchase costs and whether it
 * gets in the way of another, and which mission or cup comes next. Nothing is kept here; each
 * answer is read anew from the player's records and the config tables.
 */
#include "drive/road/Errands.h"

#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/HallDecExtends.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "startup/GameDataManager.h"
#include "ui/names/GameViewSceneType.h"

#include <algorithm>

namespace drive {

using namespace cafe;

Way Errand::Whole() const {
    Way whole = there;
    whole.stops.insert(whole.stops.end(), doing.begin(), doing.end());
    return whole;
}

bool Purchase::IsAllowed() const {
    return BasePurchaseOperation::IsMeetCondition(ware->GetPurchaseCondition(), false);
}
bool Purchase::CanPay() const {
    return ware->IsMeetConditions();
}

// Only goods that the other still lacks matter, each compared on its own. If 1000 coins are
// missing, a ware for 100 is a trifle, as 100 * 10 > 1000 is false, while one for 101 delays it.
// When nothing is missing, nothing delays.
bool Purchase::Delays(const Purchase& other) const {
    constexpr std::int64_t kTrifle = 10; // a tenth of the price is none
    std::vector<DefaultConsume> missing;
    ConsumeHelper::CheckConsume(other.ware->GetPurchaseConsume(), &missing);
    return std::ranges::any_of(ware->GetPurchaseConsume(), [&](const DefaultConsume& cost) {
        const auto same = std::ranges::find(missing, cost.GetGoodsID(), &DefaultConsume::GetGoodsID);
        return same != missing.end() && cost.Count() * kTrifle > same->Count();
    });
}

// Goods that the ware doesn't cost give 0, so in a comparison by Coins a ware paid for otherwise
// is the cheapest.
std::int64_t Purchase::Price(std::string_view goodsID) const {
    std::int64_t count = 0;
    for (const DefaultConsume& cost : ware->GetPurchaseConsume()) {
        count += cost.GetGoodsID() == goodsID ? cost.Count() : 0;
    }
    return count;
}

const TutorialMissionCfg* Mission() {
    auto& chain = GameDataManager::Record<TutorialMissionUserData>();
    return chain.HasDone() ? nullptr : chain.Mission();
}

bool IsAskedFor(ActionConditionTypeEnum kind) {
    const TutorialMissionCfg* const mission = Mission();
    return mission != nullptr && mission->actiontype() == engine::EnumName(kind);
}

const ESportsMatchCfg* NextCup() {
    auto& record = GameDataManager::Record<ESportsMatchUserData>();
    const auto& series = GameDataManager::ESportsMatchCfgs().DesList();
    // The first one not won in the order of the table, whatever was won after it.
    const auto next = std::ranges::find_if(series, [&](const auto& each) { return !record.MatchIsWin(each.id()); });
    return next != series.end() ? &*next : nullptr;
}

float Part(std::ptrdiff_t row, std::ptrdiff_t rows) {
    // Row 2 of 5 gives 2 / 4 = 0.5, and the last row 1. The lower bound of 1 keeps a list with a
    // single row from dividing by zero.
    return static_cast<float>(row) / static_cast<float>(std::max<std::ptrdiff_t>(rows - 1, 1));
}

Way ToPiece(const HallDecorateCfg& piece) {
    std::vector<std::string> places;
    const bool isVip = HallDecExtends::IsVipRoom(HallDecExtends::DecType(piece));
    if (isVip) {
        std::ranges::transform(GameDataManager::HallDecoratCfgs().VipDecorates(), std::back_inserter(places),
                               &HallDecorateCfg::dectype);
        // This removes only neighbours that are equal, so pieces of one type have to stand
        // together in the table to make one row.
        places.erase(std::unique(places.begin(), places.end()), places.end());
    } else {
        const auto& order = GameDataManager::GameSetting().halldectagenumsorder();
        places.assign(order.begin(), order.end());
    }
    const auto row = std::ranges::find(places, piece.dectype()) - places.begin();
    const Stop card("Card_" + piece.id(), isVip ? "VipPieces/List" : "HallPieces/List", Part(row, std::ssize(places)));
    return {GameViewSceneType::Hall, {"Shop", "DecorTab", isVip ? "VipTab" : "HallTab", card}};
}

} // namespace drive
