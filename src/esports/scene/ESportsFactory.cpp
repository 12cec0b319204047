/*
 * Makes the art, star texts and effects that the club screens show. New nodes are placed below the
 * parent passed in, and a failed load comes back as null or is passed over.
 */
#include "esports/scene/ESportsFactory.h"

#include "config/tables/ESportsAreaCfgs.h"
#include "core/ExtendMethods.h"
#include "goods/Goods.h"
#include "startup/AssetBundleManager.h"
#include "startup/GameDataManager.h"

namespace cafe {

GAME_FACTORY(ESportsFactory);

engine::Node* ESportsFactory::LoadAreaPrefab(std::string_view id, engine::Node& parent) {
    if (id.empty()) {
        LLog::e("电竞", "LoadDecoratePrefab id 为空");
        return nullptr;
    }
    // An unknown state and one without a prefab both give null without a log entry; the caller
    // then keeps its old art.
    const ESportsAreaCfg* const state = GameDataManager::ESportsAreaCfgs().FindConfig(id);
    return state != nullptr && !state->itemprefab().empty()
               ? AssetBundleManager::Instance().MakeNode("prefabs", state->itemprefab(), &parent)
               : nullptr;
}

std::string ESportsFactory::GetRankImageText(int cur, int max) {
    std::string stars;
    for (int i = 1; i <= max; ++i) {
        // With cur 2 and max 5, two full stars come before three empty ones. A cur above max
        // lights max stars, and a max of 0 gives an empty text.
        stars += GameExtends::ToSpriteText(cur >= i ? GoodsResNameString::RES_ICON_STAR_FULL
                                                    : GoodsResNameString::RES_ICON_STAR_EMPTY);
    }
    return stars;
}

void ESportsFactory::CreateLevelUpEffect(engine::Node& parent) {
    if (engine::Node* const effect =
            AssetBundleManager::Instance().MakeNode("particles", "FacilityUpgradeParticle", &parent)) {
        effect->SetActive(true);
    }
}

} // namespace cafe
