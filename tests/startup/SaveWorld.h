#pragma once

#include "../TestFolder.h"
#include "../TestLog.h"

#include "core/Singleton.h"
#include "engine/base/Log.h"
#include "platform/Reports.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/SaveRecord.h"

#include <fstream>
#include <gtest/gtest.h>
#include <sstream>

namespace cafe {

// What a test saves.
struct Bag final : BaseUserData<Bag> {
    int coins = 0;
    std::string owner = "nobody";
    std::vector<std::int64_t> filler;

    void OnLoadFailAndNew() override { owner = "new"; }
    bool AfterLoaded() override {
        if (owner == "robbed") {
            throw std::runtime_error("there is nothing in this bag");
        }
        return true;
    }
    void BeforeSave() override {
        if (owner == "thief") {
            throw std::runtime_error("a thief's bag is never saved");
        }
    }

    RECORD(Bag, coins, owner, filler)
};

inline Bag MakeBag(int coins, const std::string& owner = "Li") {
    Bag bag;
    bag.coins = coins;
    bag.owner = owner;
    return bag;
}

// A folder of saves without a game around it.
class SaveWorld : public testing::Test {
protected:
    SaveWorld() { NextRun(); }
    ~SaveWorld() override { Singletons::DisposeAll(); }

    // A device on which the game has never run.
    void StartAgain() {
        folder_ = TestFolder("saves");
        NextRun();
    }
    // The game ends without a word and is started again.
    void NextRun() {
        Singletons::DisposeAll();
        Reports::TakeWaiting();
        SLTools::Init(folder_);
    }

    std::filesystem::path File(const std::string& name) const { return folder_ / name; }
    std::string Content(const std::string& name) const {
        std::ostringstream content;
        content << std::ifstream(File(name)).rdbuf();
        return content.str();
    }
    void SetContent(const std::string& name, std::string_view content) const { std::ofstream(File(name)) << content; }

    // All events since the last call, a line each.
    static std::string Events() {
        std::string all;
        for (const std::string& event : Reports::TakeWaiting()) {
            all += event + "\n";
        }
        return all;
    }

private:
    std::filesystem::path folder_ = TestFolder("saves");
};

} // namespace cafe
