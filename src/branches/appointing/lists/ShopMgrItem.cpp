/*
 * Fills a manager's portrait with his level, icon and rank frame.
 */
#include "branches/appointing/lists/ShopMgrItem.h"

#include "branches/SubbranchFactory.h"
#include "config/LanguageManager.h"
#include "core/ExtendScene.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ShopMgrItem);

void ShopMgrItem::SetData(std::string_view Lv, std::string_view IconName, int Quality) {
    m_LvText->SetText(ExtendMethods::ToLanguage("UI_Level_Format", Lv));
    ExtendClass::SetSprite(m_Icon.Get(), IconName);
    // Ranks 1 to 3 have their own frames and anything else asks for number 0: 2 stays 2, while 5
    // or -1 becomes 0.
    const bool isRank = Quality >= 1 && Quality <= 3;
    // If no picture is found, the frame stays as it was.
    if (const engine::Picture* const frame = SubbranchFactory::LoadSpriteByRank(isRank ? Quality : 0)) {
        m_QualityImg->SetPicture(frame);
    }
}

} // namespace cafe
