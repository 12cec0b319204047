/*
 * Runs the race of a match as a small state machine and works out how fast each bar moves. A reset
 * stores who is played against, clears the shared state and then derives the speeds. After that
 * each AddProgress call moves the bars during a running turn, and CheckTurn ends the turns at 33,
 * 66 and 99. Nothing here leads from a tactics state to a running one: the model's user has to set
 * that, together with tacticsResult. The kind of match isn't stored but follows from matchingID,
 * ladderEnemy and the saved practice flag.
 */
#include "moba/match/MOBAModel.h"

#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/NewMOBAGameSettings.h"
#include "config/tables/NewMOBALadderEnemyCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "core/ExtendLists.h"
#include "core/kinds/MOBARuneEnum.h"
#include "esports/members/TeamMemberDataGroup.h"
#include "esports/series/ESportsMatchSteps.h"
#include "esports/series/ESportsMatchUserData.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/match/MOBAFactory.h"
#include "startup/GameDataManager.h"
#include "startup/saves/UserDataModel.h"

namespace cafe {

using ExtendMethods::GetRandElement;
using ExtendMethods::ToFloat;

namespace {

constexpr const char* kMatchTag = "电竞游戏";

// What `TopMovePararms` holds, in its order.
struct Pace {
    explicit Pace(const NewMOBAGameSetting& setting)
        : base(At(setting, 0)), seriesWinner(At(setting, 1)), seriesMost(At(setting, 2)), ladderWinner(At(setting, 3)),
          ladderMost(At(setting, 4)), ladderLimit(At(setting, 5)) {}

    float base, seriesWinner, seriesMost, ladderWinner, ladderMost, ladderLimit;

private:
    // A list that is too short gives 0 for the missing places instead of being read past its end.
    static float At(const NewMOBAGameSetting& setting, int place) {
        return place < setting.topmovepararms_size() ? ToFloat(setting.topmovepararms(place)) : 0;
    }
};

// Of two teams of different strength. Settings may put `most` below the least.
float Faster(float factor, float most) {
    // Anything below 0.7 is lifted before `most` is looked at. std::clamp would not do, for its
    // bounds must not be the wrong way round. With `most` at 0.5, a factor of 0.6 gives 0.7 and
    // one of 0.9 gives 0.5.
    constexpr float kLeast = 0.7F;
    return factor < kLeast ? kLeast : std::min(factor, most);
}

ESportsMatchUserData& SeriesRecord() {
    return GameDataManager::Record<ESportsMatchUserData>();
}

} // namespace

// ---- before a match

void MOBAModel::ResetBeforeStart_Normal(std::string_view matchID) {
    // The id and the enemy are settled first, because InitSpeed_Normal finds its match through
    // GetCurrentGameType, which reads both.
    matchingID = matchID;
    ladderEnemy.reset();
    m_AwardMul = 0;
    ResetBeforeStart();
    InitSpeed_Normal();
}

void MOBAModel::ResetBeforeStart_Ladder(const MOBALadderPersonModel& enemy, float awardMul) {
    // A leftover id would make GetCurrentGameType take this for a series, whoever the enemy is.
    matchingID.clear();
    ladderEnemy = enemy;
    m_AwardMul = awardMul;
    ResetBeforeStart();
    InitSpeed_Ladder();
}

// Leaves matchingID, ladderEnemy and the speeds alone, so a call on its own repeats the match at
// the speeds worked out before.
void MOBAModel::ResetBeforeStart() {
    redProgress.SetValue(0);
    blueProgress.SetValue(0);
    gameTurn.SetValue(GameTurnState::Nil);
    isGameRunning.SetValue(true);
    tacticsResult = GameTacticsResult::Nil;
    QteTypePool = {MOBARuneEnum::operation, MOBARuneEnum::support, MOBARuneEnum::consciousness,
                   MOBARuneEnum::coordination};
    CheckAndRefreshSeasonIfNeed();
    ladderEnemyInPop.reset(); // also those of a new season: they come for the rank that he has after this match
}

void MOBAModel::InitSpeed_Normal() {
    const ESportsMatchCfg_Matches* const match = GetMOBAMatchByType();
    if (match == nullptr) {
        LLog::e(kMatchTag, "普通赛 初始化移动速度失败,无法获取比赛信息"); // so both are equally fast
    }
    // A series has no speed limit: AddProgress takes the smaller of speed and limit, and this one
    // is too large to matter.
    constexpr float kNoLimit = 2147483648.0F;
    const Pace pace(GetGameSettings());
    const auto team = static_cast<float>(GetBattlePointTotal());
    // 5 percent for each 100 points.
    const float rival = match != nullptr ? static_cast<float>(match->enemycombat()) : team;
    // Only the rival's speed depends on the difference; ours stays at the base. A rival 200 points
    // ahead gets 1 + 2 * 0.05 = 1.1, and one 1000 points behind gets 0.5, which Faster lifts to
    // 0.7.
    const float factor = Faster(1 + (rival - team) / 100 * 0.05F, pace.seriesMost);
    m_CurrentFinalySpeedLimit = kNoLimit;
    m_TopMoveWinnerMul = pace.seriesWinner;
    m_PlayerMoveBaseMul = pace.base;
    m_EnemyMoveBaseMul = pace.base * factor;
}

void MOBAModel::InitSpeed_Ladder() {
    if (!ladderEnemy) {
        LLog::e(kMatchTag, "天梯赛 初始化移动速度失败,ladderEnemy不存在");
        return;
    }
    const Pace pace(GetGameSettings());
    const std::int64_t player = GetBattlePointTotal(), enemy = ladderEnemy->battlePoint;
    // `points` is the lead of the stronger side and never negative here, so the factor starts at
    // 1. A lead of 600 gives 1.2, unless ladderMost is lower.
    const auto lead = [&](std::int64_t points) {
        return pace.base * Faster(1 + static_cast<float>(points) / 3000, pace.ladderMost);
    };
    m_CurrentFinalySpeedLimit = pace.ladderLimit;
    m_TopMoveWinnerMul = pace.ladderWinner;
    // Only the stronger side goes through `lead`; the weaker one keeps the base. On a tie the
    // player gets lead(0).
    m_PlayerMoveBaseMul = player < enemy ? pace.base : lead(player - enemy);
    m_EnemyMoveBaseMul = player < enemy ? lead(enemy - player) : pace.base;
}

// ---- during it

void MOBAModel::AddProgress(float moveTimeBase) {
    if (!isGameRunning.Value()) {
        return;
    }
    // The first tick after a reset opens the first turn. The switch below reads the turn again, so
    // it already sees the new state.
    if (gameTurn.Value() == GameTurnState::Nil) {
        gameTurn.SetValue(GameTurnState::Turn1_Tactics);
    }
    switch (gameTurn.Value()) {
    case GameTurnState::Turn1_Running:
    case GameTurnState::Turn2_Running:
    case GameTurnState::Turn3_Running: {
        const float winner = m_TopMoveWinnerMul;
        // Draw and Nil give the bonus to neither side.
        const float blue = m_PlayerMoveBaseMul * (tacticsResult == GameTacticsResult::PlayerWin ? winner : 1);
        const float red = m_EnemyMoveBaseMul * (tacticsResult == GameTacticsResult::EnemyWin ? winner : 1);
        // The limit is applied after the bonus, so winning a choice can't push a bar beyond it. A
        // speed of 1.5 with a bonus of 1.4 makes 2.1, which a limit of 2 cuts to 2.
        blueProgress.SetValue(blueProgress.Value() + std::min(m_CurrentFinalySpeedLimit, blue) * moveTimeBase);
        redProgress.SetValue(redProgress.Value() + std::min(m_CurrentFinalySpeedLimit, red) * moveTimeBase);
        break;
    }
    default:
        break;
    }
    CheckTurn();
}

// The bar in front ends the turn for both teams. The turn is read once and the branches exclude
// each other, so a call takes one step at most. If a long tick carries a bar from 30 to 70,
// Turn2_Tactics still comes, and 66 counts as reached on the first tick of Turn2_Running.
void MOBAModel::CheckTurn() {
    const float lead = GerBiggerProgressNow();
    const GameTurnState turn = gameTurn.Value();
    if (turn == GameTurnState::Turn1_Running && lead >= 33) {
        gameTurn.SetValue(GameTurnState::Turn2_Tactics);
    } else if (turn == GameTurnState::Turn2_Running && lead >= 66) {
        gameTurn.SetValue(GameTurnState::Turn3_Tactics);
    } else if (turn == GameTurnState::Turn3_Running && lead >= 99) {
        // Neither the turn nor isGameRunning changes here, so a further tick would call this
        // again. The listener has to clear isGameRunning or stop the ticks.
        onProgressFull();
    }
}

float MOBAModel::GerBiggerProgressNow() const {
    return std::max(blueProgress.Value(), redProgress.Value());
}

std::string MOBAModel::GetRandTextByGameTurn() const {
    const NewMOBAGameSetting& setting = GetGameSettings();
    const bool isBlue = GetIfBlueProgressBigger();
    const auto say = [isBlue](const auto& blue, const auto& red) {
        return ExtendMethods::ToLanguage(GetRandElement(isBlue ? blue : red));
    };
    switch (gameTurn.Value()) {
    case GameTurnState::Turn1_Running:
        return say(setting.mobatextborad_turn1_blue(), setting.mobatextborad_turn1_red());
    case GameTurnState::Turn2_Running:
        return say(setting.mobatextborad_turn2_blue(), setting.mobatextborad_turn2_red());
    case GameTurnState::Turn3_Running:
        return say(setting.mobatextborad_turn3_blue(), setting.mobatextborad_turn3_red());
    default:
        return "";
    }
}

std::string MOBAModel::GetLadderFirstEventLan(MOBARuneEnum type) {
    const NewMOBAGameSetting& setting = GetGameSettings();
    switch (type) {
    case MOBARuneEnum::operation:
        return ExtendMethods::ToLanguage(GetRandElement(setting.ladderoperationlanid()));
    case MOBARuneEnum::support:
        return ExtendMethods::ToLanguage(GetRandElement(setting.laddersupportlanid()));
    case MOBARuneEnum::consciousness:
        return ExtendMethods::ToLanguage(GetRandElement(setting.ladderconsciousnesslanid()));
    case MOBARuneEnum::coordination:
        return ExtendMethods::ToLanguage(GetRandElement(setting.laddercoordinationlanid()));
    }
    return "";
}

// On the ladder the player's level in this one strength is set against the enemy's. In a series
// the total battle points count, so there qteType makes no difference. Without a match or a band
// the result is 0.
float MOBAModel::GetQteDifficultyReleaseDegree(MOBARuneEnum qteType) const {
    // `per` points of difference make a whole degree.
    const auto degree = [](float difference, const std::string& per, const std::string& start) {
        const float points = ToFloat(per);
        // Dividing by 0 would give infinity or NaN, and the clamp at the end can't be relied on to
        // mend a NaN.
        if (points == 0) {
            LLog::e(kMatchTag, "DegreeParams1 is 0");
            return ToFloat(start);
        }
        // With `per` at 200 and `start` at 0.3, a lead of 100 gives 0.8. A deficit of 100 gives
        // -0.2, which ends as 0.
        return difference / points + ToFloat(start);
    };
    float released = 0;
    if (GetCurrentGameType() == GameTyep::Ladder) {
        // Ladder is returned only while ladderEnemy holds somebody, which is why it is read
        // without a check.
        const NewMOBALadderEnemyCfg* const band = GetEnemyConfigByRank(ladderEnemy->rank);
        const int lead =
            GameDataManager::Record<MOBAUserData>().GetLevel(qteType) - ladderEnemy->GetAttributeByType(qteType);
        released = band != nullptr ? degree(static_cast<float>(lead), band->degreeparams1(), band->degreeparams2()) : 0;
    } else if (const ESportsMatchCfg_Matches* const match = GetMOBAMatchByType()) {
        released = degree(static_cast<float>(GetBattlePointTotal() - match->enemycombat()), match->degreeparams1(),
                          match->degreeparams2());
    }
    return std::clamp(released, 0.0F, 1.0F);
}

// ---- what is played

bool MOBAModel::isPractice() {
    return SeriesRecord().isPractice;
}

// The id decides first: ladderEnemy counts only when it is empty, the practice flag only when it
// isn't.
MOBAModel::GameTyep MOBAModel::GetCurrentGameType() const {
    if (matchingID.empty()) {
        return ladderEnemy ? GameTyep::Ladder : GameTyep::Nil;
    }
    return isPractice() ? GameTyep::Practice : GameTyep::Normal;
}

// matchingID only settles the kind of match. Which series and which step of it are meant comes
// from the saved record, so that has to be up to date before a reset.
const ESportsMatchCfg_Matches* MOBAModel::GetMOBAMatchByType() const {
    ESportsMatchUserData& record = SeriesRecord();
    switch (GetCurrentGameType()) {
    case GameTyep::Practice: {
        const ESportsMatchCfg* const series = GetMOBAConfig(record._PracticeMatcheID);
        const int order = record._PracticeOrderTimes;
        // The order counts from 1: in a series of three matches 1 to 3 are accepted, while 0 and 4
        // give null.
        const bool hasStep = series != nullptr && order > 0 && order <= ESportsMatchSteps::MatchesCount(*series);
        return hasStep ? ESportsMatchSteps::FindMatch(*series, order) : nullptr;
    }
    case GameTyep::Normal: {
        const ESportsMatchCfg* const series = GetMOBAConfig(record.GetExcutingMatcheID());
        return series != nullptr ? ESportsMatchSteps::FindMatch(*series, record._OrderTimes) : nullptr;
    }
    default:
        return nullptr;
    }
}

const ESportsMatchCfg* MOBAModel::GetMOBAConfig(std::string_view id) {
    const ESportsMatchCfg* const series = GameDataManager::ESportsMatchCfgs().FindConfig(id);
    if (series == nullptr) {
        LLog::e(kMatchTag, Format("未能找到id={}的配置", id));
    }
    return series;
}

const NewMOBAGameSetting& MOBAModel::GetGameSettings() {
    return GameDataManager::MOBAGameSetting();
}

// ---- who plays

bool MOBAModel::GetIfMatchComlete(std::string_view id) {
    return SeriesRecord().FindHistory(id) != nullptr;
}

bool MOBAModel::IsUnlock() {
    return GetIfMatchComlete("match_1002");
}

std::int64_t MOBAModel::GetBattlePoint(std::string_view id) {
    return TeamMemberDataGroup(id).BattlePoints();
}

// The sum isn't kept: each call goes over the saved members anew, and without any it is 0. The
// speeds hold the sum of the moment they were worked out.
std::int64_t MOBAModel::GetBattlePointTotal() {
    std::int64_t total = 0;
    for (const TeamMemberUserDataArgs& member : GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers) {
        total += GetBattlePoint(member.ID);
    }
    return total;
}

// A copy of the records as they are now, which doesn't follow later changes. The portrait is found
// from the rank by way of GetRankLevel.
MOBALadderPersonModel MOBAModel::GetPlayerInifo() {
    const auto& ladder = GameDataManager::Record<MOBAUserData>();
    MOBALadderPersonModel player;
    player.name = GameDataManager::Record<UserDataModel>().Name;
    player.isPlayer = true;
    player.battlePoint = GetBattlePointTotal();
    player.operation = ladder.operation;
    player.support = ladder.support;
    player.consciousness = ladder.consciousness;
    player.coordination = ladder.coordination;
    player.rank = ladder.ranking;
    player.headIcon = MOBAFactory::GetMOBALadderLevel(GetRankLevel(ladder.ranking));
    return player;
}

} // namespace cafe
