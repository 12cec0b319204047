#pragma once

#include "../game/SavedGame.h"

#include "engine/scene/Scene.h"
#include "ui/PopManager.h"

namespace cafe {

// An arcade game of the VIP room, from its pop to the lottery wheel, as the player comes to it.
struct ArcadeWorld : SavedGame {
    ArcadeWorld() { EXPECT_EQ(Enter(), ""); }

    // Until the countdown is over.
    void StartGame(const std::string& id) {
        Do("cause " + id);
        Do("step 0.5");
        Do("tap StartGameButton");
        for (int i = 0; i < 100 && !Has("MiniGameCommonStartIntro"); ++i) {
            Do("step 0.1");
        }
        while (Has("MiniGameCommonStartIntro")) {
            Do("step 0.02");
        }
    }
    // Past the result and the wheel.
    void LeaveGame() {
        Do("tap Next");
        Do("step 3");
        PopManager::Instance().ClearProcess(true);
        Do("step 1");
    }

    // A newcomer wants another try, and a good player wins about one in three. `play` answers how far somebody got, and
    // whether he won.
    template <class Play>
    static void ExpectFun(const char* who, int leastPlaces, int leastWins, int mostWins, Play play) {
        constexpr int kPlays = 100;
        int places = 0, wins = 0;
        for (int i = 0; i < kPlays; ++i) {
            const auto [reached, isWin] = play();
            places += reached;
            wins += isWin ? 1 : 0;
        }
        EXPECT_GE(places / kPlays, leastPlaces) << who;
        EXPECT_GE(wins, leastWins) << who;
        EXPECT_LE(wins, mostWins) << who;
    }

    template <class T>
    static T* Find() {
        return engine::Scene::Get().FindFirst<T>();
    }
};

} // namespace cafe
