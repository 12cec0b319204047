/*
 * Loads the settings list and hands out its first record, or the message's default instance while
 * the list is empty.
 */
#include "config/tables/GameSettings.h"

#include "config/ProtobufLoader.h"
#include "cvgame/PB_GameSettings.pb.h"

namespace cafe {

void GameSettings::Init() {
    gameSettings_ =
        ProtobufLoader::ConvertList<PB_GameSettings, ::GameSetting>().value_or(std::vector<::GameSetting>());
}

// The reference may point into gameSettings_, so don't keep it across another Init.
const ::GameSetting& GameSettings::GameSetting() const {
    return gameSettings_.empty() ? ::GameSetting::default_instance() : gameSettings_.front();
}

} // namespace cafe
