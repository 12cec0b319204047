/*
 * Draws the goods for a hunt from the tables and turns goods into nodes. GetTreasureGoodsAwards
 * looks up the row for the player's score, draws the materials by the weights in that row, and
 * appends what practice for the running match would bring. A missing row or match only shortens
 * the list, so callers must cope with fewer goods than they asked for, or none. The Create methods
 * share one template that makes the node and fills it.
 */
#include "hall/hunt/HardwareGameFactory.h"

#include "api/Matches.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/HardwareGameMatCfgs.h"
#include "goods/PracticeAwards.h"
#include "hall/computers/PCRunScoreController.h"
#include "hall/hunt/HardwareGameTreasure.h"
#include "hall/hunt/Pop_HardwareGameResultItems.h"
#include "hall/hunt/Pop_HardwareGameResultMaterial.h"
#include "startup/BundleNames.h"
#include "startup/GameDataManager.h"

namespace cafe {

GAME_FACTORY(HardwareGameFactory);

namespace {

// Something that practice for the current series would bring.
std::vector<DefaultGoods> GetPracticeItems() {
    // With no match running, match_1001 stands in; an ID that the table lacks yields no item at
    // all.
    const std::string playing = api::Matches::Get().ExcutingMatchID();
    const ESportsMatchCfg* const match =
        GameDataManager::ESportsMatchCfgs().FindConfig(playing.empty() ? "match_1001" : playing);
    return match != nullptr ? PracticeAwards::HardwareGetPracticeAwards(*match) : std::vector<DefaultGoods>();
}

// Null passes through unfilled, so callers must test for it. The type of the bundle is deduced,
// since treasures and result rows name theirs through different sets of constants.
template <class T, class Bundle>
T* CreateWithGoods(std::string_view name, Bundle bundle, const DefaultGoods& goods, engine::Node& parent) {
    T* const made = GameFactoryManager::CreateGameObject<T>(name, &parent, bundle);
    if (made != nullptr) {
        made->SetGoods(goods);
    }
    return made;
}

} // namespace

// ---- the table

const HardwareGameMatCfg* HardwareGameMats::FindConfigByScore(std::int64_t score) {
    // The first row that fits wins. Both bounds belong to a range, so with rows of 0 to 100 and
    // 100 to 200 a score of 100 gets the earlier one.
    for (const HardwareGameMatCfg& row : GameDataManager::HardwareGameMatCfgs().DesList()) {
        if (IsRange(row, score)) {
            return &row;
        }
    }
    LLog::e("", Format("分数为{}时 无法获得 硬件材料出现概率的配置", score));
    return nullptr;
}

bool HardwareGameMats::IsRange(const HardwareGameMatCfg& row, std::int64_t score) {
    if (row.scorerange_size() != 2) {
        LLog::e("", row.id() + " 的ScoreRange不为2，请检查 ");
        return false;
    }
    const std::int64_t least = ExtendMethods::ToLong(row.scorerange(0)),
                       most = ExtendMethods::ToLong(row.scorerange(1));
    // This is only logged: no score can pass the test below, so such a row is never chosen.
    if (most < least) {
        LLog::e("", row.id() + " 的最大值小于最小值");
    }
    return least <= score && score <= most;
}

DefaultGoods HardwareGameMats::GetGoodsByPowRandom(const HardwareGameMatCfg& row) {
    struct Material {
        std::string_view id;
        int pow, count;
    };
    const std::array<Material, 4> materials{{{"item2001", row.pow1(), row.goodscount1()},
                                             {"item2002", row.pow2(), row.goodscount2()},
                                             {"item2003", row.pow3(), row.goodscount3()},
                                             {"item2004", row.pow4(), row.goodscount4()}}};
    // Weights count relative to each other: with 50, 30, 15 and 5, item2002 comes up in about 30
    // of 100 draws. The amount belongs to the material drawn and isn't random itself.
    const Material drawn = MathTools::ChooseDataByWeight(materials, [](const Material& each) { return each.pow; });
    return {drawn.id, drawn.count};
}

// ---- the factory

std::vector<DefaultGoods> HardwareGameFactory::GetTreasureGoodsAwards(int materialCount) {
    std::vector<DefaultGoods> awards;
    if (const HardwareGameMatCfg* const row = HardwareGameMats::FindConfigByScore(PCRunScoreController::GetMyScore())) {
        // Each material is a new draw from the same row, so one kind may come up more than once.
        ExtendMethods::Expand(awards, materialCount, [row] { return HardwareGameMats::GetGoodsByPowRandom(*row); });
    }
    for (const DefaultGoods& item : GetPracticeItems()) {
        awards.push_back(item);
    }
    return awards;
}

HardwareGameTreasure* HardwareGameFactory::CreateHardwareGameTreasure(const DefaultGoods& goods, engine::Node& parent) {
    return CreateWithGoods<HardwareGameTreasure>("HardwareGameTreasure", MMCustomResManifest::hardwaregame, goods,
                                                 parent);
}

HardwareGameResultItems_Item* HardwareGameFactory::CreateResultItems_Item(const DefaultGoods& goods,
                                                                          engine::Node& parent) {
    return CreateWithGoods<HardwareGameResultItems_Item>("HardwareGameResultItems_Item", AssetBundleNames::prefabs,
                                                         goods, parent);
}

HardwareGameResultMaterial_Item* HardwareGameFactory::CreateResultMaterial_Item(const DefaultGoods& goods,
                                                                                engine::Node& parent) {
    return CreateWithGoods<HardwareGameResultMaterial_Item>("HardwareGameResultMaterial_Item",
                                                            AssetBundleNames::prefabs, goods, parent);
}

} // namespace cafe
