/*
 * Runs the race of a match on a bare model, without windows or taps, to check who wins, after how
 * many ticks and at what speeds. RaceFor trains the team, puts the series and step into the shared
 * record and resets a model from them; Race then feeds it progress and answers each choice with a
 * letter. The later tests stop after the reset and look only at the speeds it has set. The order
 * matters, because the reset works from the team and the record as they are at that moment.
 */
#include "MatchWorld.h"

#include "esports/series/ESportsMatchSteps.h"

// Who wins a match, and how long the teams race for it.
namespace cafe {
namespace {

struct RaceTest : MatchWorld {
    struct End {
        bool isWon;
        int ticks; // without choices and quick games
    };
    using Turns = std::string_view; // how the three turns began: W, D, L

    static End Race(MOBAModel& model, Turns turns) {
        bool isOver = false;
        // The callback refers to a local variable, so the model must not be advanced any more once
        // Race has returned.
        model.onProgressFull = [&isOver] { isOver = true; };
        int ticks = 0;
        // The limit of 10000 ticks ends a race that nobody would finish; the side that is ahead
        // then counts as the winner.
        for (std::size_t turn = 0; !isOver && ticks < 10000;) {
            model.AddProgress(0.19999999F);
            switch (const Turn now = model.gameTurn.Value()) {
            case Turn::Turn1_Tactics:
            case Turn::Turn2_Tactics:
            case Turn::Turn3_Tactics: {
                // One letter is used up for each turn, so `turns` needs three of them: nothing
                // checks the length here. Any letter but W and D is a defeat.
                const char letter = turns[turn++];
                model.tacticsResult = letter == 'W'   ? Tactics::PlayerWin
                                      : letter == 'D' ? Tactics::Draw
                                                      : Tactics::EnemyWin;
                // Relies on the order of the enum, in which the value after each choice is the
                // phase that follows it. The result is set first, so it is there when the turn
                // changes.
                model.gameTurn.SetValue(static_cast<Turn>(static_cast<int>(now) + 1));
                break;
            }
            default:
                ++ticks;
            }
        }
        return {model.GetIfBlueProgressBigger(), ticks};
    }

    // A step of a series, for a team of the strength that the series suggests.
    static End RaceFor(const ESportsMatchCfg& series, int step, Turns turns) {
        TrainTeam(series.suggestcombat());
        Series().SetEnroll(series.id());
        // The reset is given only the series, so the step reaches the model through this record.
        // Steps count from one.
        Series().SetOrderTimes(step);
        MOBAModel model;
        model.ResetBeforeStart_Normal(series.id());
        return Race(model, turns);
    }
};

TEST_F(RaceTest, ATeamOfTheSuggestedStrengthWinsByTwoGoodTurnsOfThree) {
    for (const ESportsMatchCfg& series : GameDataManager::ESportsMatchCfgs().DesList()) {
        const int last = ESportsMatchSteps::MatchesCount(series);
        for (int step = 1; step <= last; ++step) {
            SCOPED_TRACE(Format("{} {}", series.id(), step));
            for (const Turns won : {"WWW", "LWW", "WLW", "WWL"}) {
                EXPECT_TRUE(RaceFor(series, step, won).isWon) << won;
            }
            EXPECT_FALSE(RaceFor(series, step, "LLL").isWon);
        }
        // Only the last step has to be lost with a single good turn. For the earlier ones just
        // three bad turns must lose.
        for (const Turns lost : {"LLW", "LWL", "WLL", "DLL"}) {
            EXPECT_FALSE(RaceFor(series, last, lost).isWon) << series.id() << " " << lost;
        }
    }
}

TEST_F(RaceTest, AMatchTakesTheSameTicksEachTime) {
    const struct {
        const char* series;
        int step;
        Turns turns;
        bool isWon;
        int ticks;
    } cases[]{
        {"match_1001", 1, "WWW", true, 1030},  {"match_1001", 3, "LWW", true, 1146},
        {"match_1003", 2, "DDD", true, 1545},  {"match_1004", 4, "WLL", false, 1144},
        {"match_1007", 1, "LLL", false, 1338}, {"match_1007", 6, "LLL", false, 1035},
    };
    for (const auto& each : cases) {
        const End end = RaceFor(*GameDataManager::ESportsMatchCfgs().FindConfig(each.series), each.step, each.turns);
        EXPECT_EQ(std::pair(end.isWon, end.ticks), std::pair(each.isWon, each.ticks)) << each.series << each.turns;
    }
}

TEST_F(RaceTest, StrengthMakesAtMostThreeTenthsOrHalfOfTheSpeed) {
    const struct {
        std::int64_t lead;
        float enemy; // of the base speed
    } cases[]{{0, 1}, {-1000, 1.5F}, {-5000, 1.5F}, {600, 0.7F}, {2000, 0.7F}};
    const ESportsMatchCfg& series = *GameDataManager::ESportsMatchCfgs().FindConfig("match_1005");
    Series().SetEnroll(series.id());
    for (const auto& each : cases) {
        TrainTeam(series.matches(0).enemycombat() + each.lead);
        // Training goes up by whole levels and may pass the points asked for, so the formula is
        // checked with the lead that came out. The table's own value gets a tolerance of 0.06,
        // which is 120 points.
        const auto lead = static_cast<float>(MOBAModel::GetBattlePointTotal() - series.matches(0).enemycombat());
        MOBAModel model;
        model.ResetBeforeStart_Normal(series.id());
        EXPECT_NEAR(model.m_EnemyMoveBaseMul / model.m_PlayerMoveBaseMul, std::clamp(1 - lead / 2000, 0.7F, 1.5F),
                    1e-5);
        EXPECT_NEAR(model.m_EnemyMoveBaseMul / model.m_PlayerMoveBaseMul, each.enemy, 0.06F) << each.lead;
    }
}

TEST_F(RaceTest, OnTheLadderOnlyTheStrongerSideIsFaster) {
    TrainTeam(1000);
    MOBALadderPersonModel rival;
    const std::int64_t points = MOBAModel::GetBattlePointTotal();
    const struct {
        std::int64_t rival;
        float player, enemy;
    } cases[]{{points, 1, 1}, {points + 300, 1, 1.1F}, {points + 9000, 1, 1.5F}, {points - 600, 1.2F, 1}};
    // The cases fit a tenth for every 300 points of lead, up to 1.5. Unlike in a series, the
    // weaker side keeps the base speed.
    for (const auto& each : cases) {
        rival.battlePoint = each.rival;
        MOBAModel model;
        model.ResetBeforeStart_Ladder(rival, 1);
        const float base = ExtendMethods::ToFloat(MOBAModel::GetGameSettings().topmovepararms(0));
        EXPECT_NEAR(model.m_PlayerMoveBaseMul / base, each.player, 1e-5) << each.rival;
        EXPECT_NEAR(model.m_EnemyMoveBaseMul / base, each.enemy, 1e-5) << each.rival;
    }
}

} // namespace
} // namespace cafe
