#pragma once

#include "core/Singleton.h"
#include "viproom/games/ISubMiniGameController.h"

#include <map>

namespace cafe {

class MiniGameCommonResultPanel;
class MiniGameCommonStartIntro;
class MiniGameFactory;

// The way into and out of the VIP room's arcade games, and what all of them share: the intro, the result, the ranking,
// what a coin is worth.
class MiniGameController final : public Singleton<MiniGameController> {
public:
    using OnComplete = ISubMiniGameController::OnComplete;

    // ---- there and back
    // One play, told to `onComplete` when the player has seen its result. `onFail`: there is no such game or window.
    void StartGame(const std::string& gameID, OnComplete onComplete, Callback<> onFail);
    void CloseGame(const std::string& gameID);
    // Null when no game has that id.
    static ISubMiniGameController* GetController(std::string_view gameID);
    // From the start of a play to its result, the main view is out of sight.
    bool IsMiniGameRun() const { return isMiniGameRun_; }
    bool GetIfAnyViewOpening() const { return currentView_ != nullptr && currentView_->GetViewIsVisible(); }

    // ---- for the games
    // Shown on top of the game's window for four seconds; `onStart` begins the play.
    MiniGameCommonStartIntro* OpenStartPanel(const std::string& gameID, engine::Node& parent, Callback<> onStart);
    // A play is over. Coins, turns of the wheel and the score are the player's in this frame, and the play is spent:
    // whatever comes only shows that, so the game may end there.
    static MiniGamePlayResultModel ClaimAwards(const ISubMiniGameModel& model);
    // Shows what the play has brought. `onMakeSure`: the player goes on.
    MiniGameCommonResultPanel* OpenResultPanel(const ISubMiniGameModel& model, engine::Node& parent,
                                               Callback<> onMakeSure);
    void OpenRankView() const; // at the game that is played now
    static bool GetIfBestScore(const std::string& gameID, std::int64_t score);
    static int GetVipCoinsBonusConfig(std::string_view gameID);  // how much VIP gold one coin is worth
    static int GetDefaultLotteryAmount(std::string_view gameID); // turns of the wheel that come with every play
    static MiniGameFactory* GetFactory();
    static void MPlayDefaultMiniGameBGM();

    // By MINI_GAME, before the game starts.
    using Find = ISubMiniGameController& (*)();
    static bool Register(std::string_view gameID, Find find);

private:
    friend class Singleton<MiniGameController>;
    MiniGameController() = default;
    static std::map<std::string, Find, std::less<>>& Games();

    ISubMiniGameController* currentView_ = nullptr; // started or closed last
    bool isMiniGameRun_ = false;
};

// Stands once in the .cpp of each game's controller, in namespace cafe. The id is that of the game in `VipGameCfgs`.
#define MINI_GAME(Class, gameID)                                                                                       \
    [[maybe_unused]] static const bool kPlays##Class = ::cafe::MiniGameController::Register(                           \
        gameID, []() -> ::cafe::ISubMiniGameController& { return Class::Instance(); })

} // namespace cafe
