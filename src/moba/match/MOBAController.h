#pragma once

#include "core/Singleton.h"
#include "goods/Goods.h"
#include "moba/match/MOBAModel.h"

class ESportsMatchCfg_Matches;

namespace cafe {

class IMOBAQteController;
class MOBAEventFirstNormalView;
class Window_MOBA;

// Leads through a match, from the moment the hall goes out of sight until it is back: lets the teams race, opens each
// turn with a choice or a quick game, and settles the end.
class MOBAController final : public Singleton<MOBAController> {
public:
    // ---- into a match and out of it. `onComplete` is told when the hall is back.
    void OpenView(std::string_view id, Callback<> onComplete = {}); // of a series, or practice for it
    void OpenLadderView(const MOBALadderPersonModel& enemy, float awardMul, Callback<> onComplete = {});
    void CloseView();
    bool IsPlaying() const { return isAway_; } // from the moment the hall goes out of sight
    static void OpenSelectPop();               // the matches to choose from, or the series that is running

    // ---- the ladder (moba/ladder/MOBAController_Ladder.cpp)
    static void OpenLadderSelectPop(); // rivals, the best ten, and the team's strengths
    void OpenLadderTimesAddPop();      // one more match today, for a film
    static void OpenLadderRunePop(MOBARuneEnum type);

    // ---- for those who are in it
    // Where choices and quick games are shown; null without a match.
    engine::Node* MSlot() const;
    MOBATeamColorEnum GetCurrentFrontTeam() const;
    // The step of the series, or of the practice, that is played; null when no table has it.
    const ESportsMatchCfg_Matches* GetCurrentMatch() const;
    // A quick game is over: shows how it went on a board over its `root`, which fades.
    void ShowQTEEventResult(engine::Node* root, bool isWin, MOBARuneEnum runeType, Callback<> onComplete, float delay);
    // Shows or fades all that is drawn below the root, within so many seconds.
    static void TurnGraphicAlphaIncludeSkeletal(bool isOn, engine::Node* root, float seconds);

    // The order of the answers on the tactics board. The right one is a little more often the first.
    static void MixAnswers(std::vector<std::string>& answers);

    // When the game is ready.
    void InitCtrl();

    MOBAModel model;
    Listeners<> onCloseGameView;

private:
    friend class Singleton<MOBAController>;
    MOBAController() = default;

    using Tactics = MOBAModel::GameTacticsResult;

    // ---- the ladder's counts and rank follow the player's records, also into a new day or season
    void MInitModel();
    void GiveBack();            // the try or the fee of a match that wasn't played to its end
    static void TellMissions(); // of a ladder match that he is back from
    void OnRankChanged();
    static void TrySendStatistics(int bestRank);

    // ---- there and back
    void Enter(Callback<> reset, Callback<> onComplete);
    void MInitGame();
    void MCloseWindow();

    // ---- the race
    void MTick();
    void MOnTurnChanged();

    // ---- choices and quick games
    void MTurnChanged_Normal();
    void MTurnChanged_Ladder();
    void ShowTacticsEvent();
    void ShowAttributeChoice();
    void PlayAttributeContest(MOBARuneEnum type);
    Tactics MGetBattleResult(MOBARuneEnum type) const;
    MOBAEventFirstNormalView& NewBoard();
    void CloseBoard();
    void EndChoice(Tactics result);
    void MGenRandNextQTE();
    IMOBAQteController& MGetRandNextHandler();
    void MShowTemplate(MOBARuneEnum type, engine::Node* gameRoot, Callback<> onStartGame);
    void MSetTacticsResult(Tactics result);

    // ---- the end
    void MFinishGame();
    void WinSeriesMatch();
    void WinLadderMatch();
    void Lose();
    void EndLadderMatch(bool isWin);
    void ShowWin();
    void ShowDefeat();
    // True for the player's first tap on a result, and false for any after that.
    bool TakeResult();
    void Leave(bool isDouble);
    void MRetryGame();
    void TakeBackDefeat();

    Ref<Window_MOBA> m_Window;
    Ref<MOBAEventFirstNormalView> board_; // of the first turn
    Callback<> m_CompleteCallbackThisGameLifeTime;
    bool isAway_ = false;       // from the hall; a match can't begin twice
    bool isLeaving_ = false;    // on the way back
    bool isResultOpen_ = false; // the match is over, and the player looks at what it has brought
    std::vector<DefaultGoods> awards_;
    std::string lostSeries_; // that a defeat has ended, and the step where it was
    int lostStep_ = 0;
    bool isTrySpent_ = false; // today, on the match that is decided
    std::int64_t feeSpent_ = 0;
};

} // namespace cafe
