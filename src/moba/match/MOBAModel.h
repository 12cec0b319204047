#pragma once

#include "core/ModelProperty.h"
#include "goods/Goods.h"
#include "moba/match/MOBALadderPersonModel.h"

#include <optional>
#include <vector>

class ESportsMatchCfg;
class ESportsMatchCfg_Matches;
class NewMOBAGameSetting;
class NewMOBALadderEnemyCfg;

namespace cafe {

// The player's team is always the blue one.
enum class MOBATeamColorEnum { Nil = 0, Blue = 1, Red = 2 };
BOOST_DESCRIBE_ENUM(MOBATeamColorEnum, Nil, Blue, Red)

// The match that is being played: two teams race to the end of their bars, in three turns. A choice or a quick game
// opens each turn, and who wins it is faster until the next one. Knows no screen.
class MOBAModel final : public Object {
public:
    enum class GameTyep { Nil, Normal, Practice, Ladder };
    enum class GameTurnState {
        Nil,
        Turn1_Tactics, // the bars stand still while the team decides
        Turn1_Running,
        Turn2_Tactics,
        Turn2_Running,
        Turn3_Tactics,
        Turn3_Running,
    };
    BOOST_DESCRIBE_NESTED_ENUM(GameTurnState, Nil, Turn1_Tactics, Turn1_Running, Turn2_Tactics, Turn2_Running,
                               Turn3_Tactics, Turn3_Running)
    enum class GameTacticsResult { Nil, PlayerWin, Draw, EnemyWin };

    // ---- before a match
    void ResetBeforeStart_Normal(std::string_view matchID); // of a series, or practice for it
    void ResetBeforeStart_Ladder(const MOBALadderPersonModel& enemy, float awardMul);
    void ResetBeforeStart(); // the same match once more

    // ---- during it
    void AddProgress(float moveTimeBase); // one tick
    float GerBiggerProgressNow() const;
    bool GetIfBlueProgressBigger() const { return blueProgress.Value() >= redProgress.Value(); } // a tie is ours
    std::string GetRandTextByGameTurn() const; // what the commentator says; nothing while the bars stand still
    static std::string GetLadderFirstEventLan(MOBARuneEnum type);
    // How much easier the quick game is for a team as strong as ours: from 0 to 1.
    float GetQteDifficultyReleaseDegree(MOBARuneEnum qteType) const;

    // ---- what is played
    static bool isPractice();
    GameTyep GetCurrentGameType() const;
    const ESportsMatchCfg_Matches* GetMOBAMatchByType() const; // null on the ladder
    const ESportsMatchCfg* GetMOBAConfig() const { return GetMOBAConfig(matchingID); }
    static const ESportsMatchCfg* GetMOBAConfig(std::string_view id);
    static const NewMOBAGameSetting& GetGameSettings();

    // ---- who plays
    static bool GetIfMatchComlete(std::string_view id); // the series was won to its end
    static bool IsUnlock();                             // the ladder is open
    static std::int64_t GetBattlePoint(std::string_view id);
    static std::int64_t GetBattlePointTotal();
    static MOBALadderPersonModel GetPlayerInifo();

    // ---- the ladder (moba/ladder/MOBAModel_Ladder.cpp)
    static const NewMOBALadderEnemyCfg* GetEnemyConfigByRank(int rank); // null only when the table is empty
    static int GetRankLevel(std::int64_t ranking);                      // of the portrait, from 1
    static MOBAUserData_SimulateEnemyArgs DrawEnemy(int rank);          // somebody new of that rank, as he is saved
    static MOBALadderPersonModel CreateNewEnemyData(int rank);
    static MOBALadderPersonModel GetNewPersonModel(const MOBAUserData_SimulateEnemyArgs& args);
    std::vector<DefaultGoods> GetLadderAwards(bool isWin) const;
    void RefreshEnemyInPop(); // keeps those who are there

    // ---- its season (moba/ladder/MOBAModel_Season.cpp)
    // Begins the first one, or ends one whose time is over. However long the player was away, only one ends.
    void CheckAndRefreshSeasonIfNeed();
    std::vector<MOBALadderPersonModel> GetTop10(); // as it is now; the player is among them when he is that good

    std::string matchingID; // the series; empty on the ladder
    std::optional<MOBALadderPersonModel> ladderEnemy;
    std::optional<std::vector<MOBALadderPersonModel>> ladderEnemyInPop; // none: others come next time

    ModelProperty<bool> isGameRunning;
    ModelProperty<float> redProgress, blueProgress; // to 99
    ModelProperty<GameTurnState> gameTurn;
    float showTextInterval = 0;                               // until the commentator's next line
    GameTacticsResult tacticsResult = GameTacticsResult::Nil; // holds until the next choice or quick game is over
    std::vector<MOBARuneEnum> QteTypePool;                    // quick games that this match hasn't had yet
    Callback<> onProgressFull;                                // the match is over

    // Set by MOBAController, which also keeps them in the player's records.
    ModelProperty<int> MOBALadderRremainTimes, MOBALadderRremainAdsTimes, MOBALadderRank;
    Callback<> onResetLadderInGame; // a new season
    bool popTop10ShowRedPointFlag = false;

    float m_AwardMul = 0; // for the ladder's awards
    float m_TopMoveWinnerMul = 0;
    float m_PlayerMoveBaseMul = 0, m_EnemyMoveBaseMul = 0;
    float m_CurrentFinalySpeedLimit = 0;

private:
    void InitSpeed_Normal();
    void InitSpeed_Ladder();
    void CheckTurn();
    MOBALadderPersonModel MGetChallengeEnemy(int hopeEnemyRank);
    void MOnRefreshLadderSeason();
};

} // namespace cafe
