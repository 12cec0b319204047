/*
 * Points the Get and Set hooks at the engine's Preferences during initialisation; assigning other
 * functions later replaces that store.
 */
#include "core/SavedTexts.h"

#include "engine/files/Preferences.h"

namespace cafe {

void SavedTexts::OnSingletonInit() {
    Get = [](std::string_view key, std::string_view defaultValue) {
        return engine::Preferences::Get().GetText(key, defaultValue);
    };
    Set = [](std::string_view key, std::string_view value) { engine::Preferences::Get().Set(key, value); };
}

} // namespace cafe
