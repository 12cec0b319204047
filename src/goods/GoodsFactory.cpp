/*
 * Looks up goods in four tables and puts payments on the hall's floor. A lookup goes through
 * FindIn, which picks the table for a kind, and Find, which brings that table's record into the
 * common form. A payment is first built as a node of its own and then, if enough lie there
 * already, added to an older one. Callers must therefore go on with the payment they get back,
 * which may not be the one just made.
 */
#include "goods/GoodsFactory.h"

#include "api/Goods.h"
#include "config/tables/GameConstants.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/InBagItemCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "core/ExtendLists.h"
#include "core/LLog.h"
#include "core/kinds/GoodsTypeEnum.h"
#include "core/kinds/InBagItemTypeEnum.h"
#include "goods/bag/BagGoodsOperation.h"
#include "goods/screens/CurrencyButtons.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"
#include "ui/GameRootManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

GAME_FACTORY(GoodsFactory);

namespace {

// Gives the api the same count as GoodsBagUtility, so of members the larger of their two counts.
// Both currency buttons are always lifted or lowered together.
struct GoodsAnswers final : api::Goods {
    std::int64_t GetGoodsCount(std::string_view id) const override {
        return GoodsBagUtility::GetGoods(id).GetGoodsCount();
    }
    void LiftCurrencies(bool isTop) const override {
        FuncButton_Gold::SetFloatTop(isTop);
        FuncButton_VIP::SetFloatTop(isTop);
    }
};
ANSWERS(Goods, GoodsAnswers);

// One lookup serves all four tables, provided that their records have an id, a name and a
// description. The texts found are views into the record and aren't copied.
template <class Table>
std::optional<GoodsConfig> Find(const Table& table, GoodsTypeEnum type, std::string_view id) {
    const auto* const config = table.FindConfig(id);
    if (config == nullptr) {
        return std::nullopt;
    }
    GoodsConfig found{type, config->id(), config->nameid(), config->descriptionid(), ""};
    // The tables differ in what they call the picture. This is settled at compile time, so a
    // record needs only one of the two fields.
    if constexpr (requires { config->iconresname(); }) {
        found.iconResName = config->iconresname();
    } else {
        found.iconResName = config->itemicon();
    }
    return found;
}

// A new kind of goods needs a case here and a place in the list of GetGoodsConfig(id); without the
// second it is found only by callers who name its kind.
std::optional<GoodsConfig> FindIn(GoodsTypeEnum type, std::string_view id) {
    switch (type) {
    case GoodsTypeEnum::halldec:
        return Find(GameDataManager::HallDecoratCfgs(), type, id);
    case GoodsTypeEnum::hallstaff:
        return Find(GameDataManager::StaffCfgs(), type, id);
    case GoodsTypeEnum::pcgame:
        return Find(GameDataManager::PcGameCfgs(), type, id);
    case GoodsTypeEnum::inBagItem:
        return Find(GameDataManager::InBagItemCfgs(), type, id);
    case GoodsTypeEnum::Nil:
        break;
    }
    return std::nullopt;
}

} // namespace

// Where two tables have an id, the order of the manifest decides.
std::optional<GoodsConfig> GoodsFactory::GetGoodsConfig(std::string_view id) {
    for (const GoodsTypeEnum type :
         {GoodsTypeEnum::halldec, GoodsTypeEnum::hallstaff, GoodsTypeEnum::pcgame, GoodsTypeEnum::inBagItem}) {
        // Asks FindIn, not the overload with a type, which would log an error for every table
        // passed on the way.
        if (const auto found = FindIn(type, id)) {
            return found;
        }
    }
    return std::nullopt;
}

std::optional<GoodsConfig> GoodsFactory::GetGoodsConfig(GoodsTypeEnum type, std::string_view id) {
    const auto found = FindIn(type, id);
    if (!found) {
        LLog::e("", Format("未能成功获得配置 type={} , id={}", engine::EnumName(type), id));
    }
    return found;
}

DefaultGoods GoodsFactory::Convert(const CfgAwards& entry) {
    return {entry.goodsid(), entry.goodscount()};
}

std::optional<DefaultGoods> GoodsFactory::CreateRandomMaterial(std::int64_t count) {
    std::vector<std::string_view> materials;
    for (const InBagItemCfg& item : GameDataManager::InBagItemCfgs().DesList()) {
        if (item.itemtype() == engine::EnumName(InBagItemTypeEnum::Materials)) {
            materials.push_back(item.id());
        }
    }
    const std::string_view id = ExtendMethods::GetRandElement(materials);
    // An empty id means that nothing was picked; it must not become goods without an id.
    return id.empty() ? std::nullopt : std::optional(DefaultGoods(id, count));
}

// ---- payments on the floor

DropAward* GoodsFactory::CreateDropAwardInstance(DropAbleAwardType type, std::int64_t count, Vec2 position) {
    // A count below 1 ends here, before any node is made.
    DropAward* const drop = count >= 1 ? MCreateDropAwardInstance(type, count, position) : nullptr;
    if (drop == nullptr) {
        return nullptr;
    }
    // When an older payment takes the amount, the new node goes, or the same money would lie there
    // twice. `drop` must not be used after that.
    if (DropAward* const target = TryMergeDropAward(*drop)) {
        drop->GetNode().Destroy();
        return target;
    }
    return drop;
}

DropAward* GoodsFactory::MCreateDropAwardInstance(DropAbleAwardType type, std::int64_t count, Vec2 position) {
    GameRootManager* const root = GameRootManager::Instance();
    // Without a root or the main view's "DropAward" child there is no parent, and so no payment.
    engine::Node* const parent = root != nullptr ? root->GetChild(GameViewName::GameView_Main, "DropAward") : nullptr;
    const bool isVip = type == DropAbleAwardType::VIP;
    engine::Node* const node =
        parent != nullptr
            ? AssetBundleManager::Instance().MakeNode("prefabs", isVip ? "Drop_vip" : "Drop_coins", parent)
            : nullptr;
    if (node == nullptr) {
        return nullptr;
    }
    auto* const drop = node->Get<DropAward>();
    if (drop == nullptr) {
        LLog::e("物品", Format("{} has no DropAward", node->Name()));
        // The node hangs in the hall already and would stay there as an empty picture.
        node->Destroy();
        return nullptr;
    }
    // Amount and place are set before the node is made active, so whatever runs on activation
    // finds them there.
    drop->Init(type, {isVip ? GoodsID::ID_VIP : GoodsID::ID_GOLD, count});
    node->SetWorldPosition(GameBase::GetSyncDeepPos(position));
    node->SetActive(true);
    return drop;
}

// One that is on its way to the player was counted already: what came to it now would be lost.
DropAward* GoodsFactory::TryMergeDropAward(const DropAward& drop) {
    const std::vector<DropAward*> all = DropAward::All();
    // Were the limit 5, four payments in the list would leave the new one on its own, and from
    // five on it would be merged.
    if (std::cmp_less(all.size(), GameConstants::DropNodeMergeAfterCount)) {
        return nullptr;
    }
    // Searches from the end for the latest payment not yet picked up. The new one may be in the
    // list itself and is left out: it would take its own amount and then be destroyed by the
    // caller.
    const auto last = std::find_if(all.rbegin(), all.rend(),
                                   [&](const DropAward* other) { return other != &drop && !other->HasPicked(); });
    // Only this one candidate is tried. If it refuses the goods, the new payment stays on its own.
    return last != all.rend() && (*last)->AppendGoods(drop.GoodsAward()) ? *last : nullptr;
}

} // namespace cafe
