#pragma once

#include "../GameWorld.h"

#include "startup/GameDataManager.h"

#include <fstream>

namespace cafe {

// The whole game on a folder of saves that the test may change between two starts.
class SavedGame : public GameWorld {
protected:
    SavedGame() { NewDevice(); }

    void NewDevice() {
        Close();
        options.saves = TestFolder("saved");
    }

    std::int64_t Count(const std::string& goods) const { return std::stoll(Do("goods " + goods)); }
    void Write(const std::string& file, std::string_view text) const { std::ofstream(options.saves / file) << text; }
    template <class T>
    static T& Record() {
        return GameDataManager::Record<T>();
    }
};

} // namespace cafe
