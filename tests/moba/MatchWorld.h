/*
 * Sets up a world in which a team stands in the open hall, and lets tests work on it in two ways:
 * straight through the game's records, or by steps and taps. The helpers for taps build on each
 * other: StepUntil waits for a turn, ReadBoard brings up the scene, Choose answers it, and
 * PlayMatch goes on through two quick games to the result. Between steps they look at the one
 * shared match model, so they have to be called in the order in which a match runs.
 */
#pragma once

#include "../GameWorld.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/NewMOBAEvts.h"
#include "config/tables/NewMOBAGameSettings.h"
#include "esports/members/TeamMemberUserData.h"
#include "esports/series/ESportsMatchUserData.h"
#include "goods/bag/BagGoodsOperation.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAController.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"
#include "ui/UIManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

// A player with a team, in the open hall.
struct MatchWorld : GameWorld {
    using Tactics = MOBAModel::GameTacticsResult;
    using Turn = MOBAModel::GameTurnState;

    MatchWorld() {
        Do("enter");
        Do("cause regulars");
    }

    static MOBAController& Match() { return MOBAController::Instance(); }
    static ESportsMatchUserData& Series() { return GameDataManager::Record<ESportsMatchUserData>(); }
    static MOBAUserData& Ladder() { return GameDataManager::Record<MOBAUserData>(); }
    static std::int64_t Count(std::string_view id) { return GoodsBagUtility::GetGoods(id).GetGoodsCount(); }

    // The weakest team that is as strong as that.
    static void TrainTeam(std::int64_t points) {
        auto& team = GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers;
        std::ranges::for_each(team, [](auto& member) { member.Level = 1; });
        // Levels go up in turn, so the members stay within one level of each other: three of them
        // go 2, 1, 1, then 2, 2, 1. The total may end a little above the points asked for. The
        // team needs at least one member for the modulo.
        for (std::size_t i = 0; MOBAModel::GetBattlePointTotal() < points; ++i) {
            ++team[i % team.size()].Level;
        }
    }

    static bool IsHallSeen() {
        const GameViewBase& hall = *GameViewManager::Instance().GetActive(GameViewName::GameView_Main);
        return hall.IsOpen() && !Match().IsPlaying() &&
               UIManager::UiCamera().View().Contains(hall.GetNode().WorldPosition());
    }

    // ---- by taps

    void StepUntil(Turn turn) const {
        // Waits at most 120 half seconds, a minute of game time. A failed assertion leaves only
        // this function, so its caller still goes on.
        for (int i = 0; i < 120 && Match().model.gameTurn.Value() != turn; ++i) {
            Do("step 0.5");
        }
        ASSERT_EQ(Match().model.gameTurn.Value(), turn);
    }
    void ReadBoard() const {
        StepUntil(Turn::Turn1_Tactics);
        Do("step 2.1");
        Do("tap 320 200"); // it needn't be written letter by letter
        Do("step 0.6");
    }
    void Choose(std::string_view kind) const { // of the answers to the scene on the board: Win, Draw or Lose
        ReadBoard();
        const std::string board = Do("tree MOBAEventFirstNormalView");
        for (const NewMOBAEvt& event : GameDataManager::NewMOBAEvts().DesList()) {
            const std::string& answer = kind == "Win"    ? event.winbutton()
                                        : kind == "Draw" ? event.drawbutton()
                                                         : event.defeatbutton();
            // Any event may be on the board, so each one's answer of this kind is looked for. The
            // quotes keep a short answer from matching inside a longer one.
            if (const std::string words = ExtendMethods::ToLanguage(answer);
                board.find('"' + words + '"') != std::string::npos) {
                Do("tap \"" + words + "\"");
                return;
            }
        }
        FAIL() << board;
    }
    void PlayQuickGame(bool isWon) const {
        Do("step 4");
        Do("tap 320 800"); // the announcement
        Do("step 0.5");
        Do(isWon ? "cause won" : "cause lost");
        Do("step 1.5");
        Do("tap 320 800"); // how it went
        Do(isWon ? "step 4.1" : "step 1.1");
    }
    void CompareStrengths() const { // on the ladder: the first of the four
        ReadBoard();
        Do("tap Answers/1");
        Do("step 7");
    }
    void PlayMatch(bool isWon) const {
        Choose(isWon ? "Win" : "Lose");
        PlayOn(isWon);
    }
    // From the first choice until the player can leave the result.
    void PlayOn(bool isWon) const {
        PlayUntilDecided(isWon);
        SeeResult();
    }
    void PlayUntilDecided(bool isWon) const {
        StepUntil(Turn::Turn2_Tactics);
        PlayQuickGame(isWon);
        StepUntil(Turn::Turn3_Tactics);
        PlayQuickGame(isWon);
        // Single frames stop the wait close to the end of the race, so that SeeResult counts its
        // 5.2 seconds from there. It gives up after 1800 frames, about 29 seconds, without failing
        // by itself.
        for (int i = 0; i < 1800 && Match().model.isGameRunning.Value(); ++i) {
            Do("step 0.016"); // a frame
        }
    }
    void SeeResult() const { Do("step 5.2"); }
    void LiftTrophy() const {
        Do("drag 320 850 320 450 1");
        Do("step 3");
        Do("tap 320 300");
    }
};

} // namespace cafe
