/*
 * Draws one language id from the settings' list and turns it into the player's language; an empty
 * list gives an empty line.
 */
#include "hall/street/RandomTips.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(RandomTips);

std::string RandomTips::GetTip() {
    const auto& tips = GameDataManager::GameSetting().randomtipslanguageid();
    return tips.empty() ? "" : ExtendMethods::ToLanguage(tips[engine::Random::Get().Int(0, tips.size())]);
}

} // namespace cafe
