/*
 * Loads the match settings and hands out the first record.
 */
#include "config/tables/NewMOBAGameSettings.h"

#include "config/ProtobufLoader.h"
#include "cvgame/PB_NewMOBAGameSettings.pb.h"

namespace cafe {

void NewMOBAGameSettings::Init() {
    // A failed conversion leaves an empty list, which Setting answers with the default instance,
    // so callers need no null check.
    newMOBAGameSettings_ = ProtobufLoader::ConvertList<PB_NewMOBAGameSettings, NewMOBAGameSetting>().value_or(
        std::vector<NewMOBAGameSetting>());
}

const NewMOBAGameSetting& NewMOBAGameSettings::Setting() const {
    return newMOBAGameSettings_.empty() ? NewMOBAGameSetting::default_instance() : newMOBAGameSettings_.front();
}

} // namespace cafe
