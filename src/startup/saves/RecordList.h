#pragma once

#include "engine/base/Wiring.h"
#include "startup/saves/BaseUserData.h"

#include <array>
#include <stdexcept>

namespace cafe {

// All records of a player's game, in the order in which they are read: some complete themselves from earlier ones.
class RecordList {
public:
    static constexpr std::array<std::string_view, 35> kNames{
        "ArchiveKeyUserData",
        "SettingModel",
        "HallDecorationUserData",
        "UserDataModel",
        "PcGameUserData",
        "CustomerUserData",
        "StaffUserData",
        "DailyUserData",
        "AchievementUserData",
        "ExpatriatesUserData",
        "InBagItemUserData",
        "SerializeSceneObjectUserData",
        "GuideUserData",
        "RedPointUserData",
        "ESportsUserData",
        "VipRoomUserData",
        "TeamMemberUserData",
        "ESportsMatchUserData",
        "TutorialMissionUserData",
        "GameAccelUserData",
        "HallOutSideUserData",
        "PcComponentUserData",
        "HardwareGameUserData",
        "ExtraCoinsUserData",
        "HallPCDamagedUserData",
        "InGameStatistics",
        "PopupEventUserData",
        "HallSkinUserData",
        "VipGameRankUserData",
        "VipGameLotteryGetItemUserData",
        "MOBAUserData",
        "SubbranchUserData",
        "SubbranchShopManagerUserData",
        "SubbranchStoreFrontAwardUserData",
        // This one only when somebody asks for it, which the title does before anything else is read.
        "TempUserData",
    };
    static constexpr std::size_t kReadAtStart = kNames.size() - 1;

    static constexpr std::size_t Place(std::string_view name) {
        for (std::size_t i = 0; i < kNames.size(); ++i) {
            if (kNames[i] == name) {
                return i;
            }
        }
        throw std::logic_error(std::string(name) + " is no record of the game");
    }

    using Maker = std::unique_ptr<AnyUserData> (*)();
    // By SAVE_RECORD, before the game starts.
    static bool Register(std::size_t place, Maker make) {
        if (Makers()[place] != nullptr) {
            return engine::Wiring::Twice("save record", kNames[place]);
        }
        Makers()[place] = make;
        return true;
    }
    // Null: its feature isn't there.
    static Maker Find(std::size_t place) { return Makers()[place]; }

private:
    static std::array<Maker, kNames.size()>& Makers() {
        static std::array<Maker, kNames.size()> makers{};
        return makers;
    }
};

} // namespace cafe
