/*
 * Turns a shop manager's rank into a colour and writes his translated name into a text, wrapped in
 * a tag of that colour.
 */
#include "config/branch/ShopManagerRank.h"

#include "config/LanguageManager.h"
#include "core/ExtendMethods.h"
#include "engine/text/Text.h"

namespace cafe {

Color GetRankColor(SubbranchShopManagerRankEnum rank) {
    switch (rank) {
    case SubbranchShopManagerRankEnum::Level0:
        return {1, 1, 1, 1};
    case SubbranchShopManagerRankEnum::Level1:
        return {0.31F, 0.65F, 1, 1};
    case SubbranchShopManagerRankEnum::Level2:
        return {0.97F, 0.4F, 0.64F, 1};
    case SubbranchShopManagerRankEnum::Level3:
        return {1, 0.55F, 0.27F, 1};
    }
    // Reached when a number outside 0 to 3 was cast to the enum; the alpha of 0 hides it.
    return {0, 0, 0, 0};
}

void ExtendMethods::SetShopManagerName(engine::Text& text, std::string_view shopManagerName,
                                       SubbranchShopManagerRankEnum rank) {
    // The name is a text id, translated at this moment, so a change of language needs another
    // call.
    text.SetText(Format("<Color=#{}>{}</color>", GameExtends::ToHtml(GetRankColor(rank)), ToLanguage(shopManagerName)));
}

} // namespace cafe
