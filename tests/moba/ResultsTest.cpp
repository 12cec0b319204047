/*
 * Checks the shows around a match by their timing: which buttons and texts are there at a given
 * moment, and how often a callback is called. The fixture opens a match, then switches its result
 * view on by hand, so no match has to be played first. Each test starts a show directly, steps the
 * clock to just before and just after a turning point, and compares `clicks`, which the callbacks
 * raise.
 */
#include "MatchWorld.h"

#include "core/kinds/MOBARuneEnum.h"
#include "engine/scene/Scene.h"
#include "moba/match/Window_MOBA.h"
#include "moba/results/MOBAPKAnimController.h"
#include "moba/results/MOBAResult.h"

// The shows at the end of a match, and the contest at the beginning of one.
namespace cafe {
namespace {

struct ResultsTest : MatchWorld {
    ResultsTest() {
        Do("cause match_1001");
        Do("step 3");
        auto& window = *engine::Scene::Get().Root().GetBelow<Window_MOBA>();
        // The view is active before any show is played in it, as it would be at the end of a
        // match.
        window.ResultView()->GetNode().SetActive(true);
        result = window.ResultView();
    }
    Callback<> Count() {
        return {result.Get(), [this] { ++clicks; }};
    }

    Ref<MOBAResult> result;
    int clicks = 0;
    // The amount is looked for as text on the screen, so a test that reads "500" depends on this
    // number.
    const std::vector<DefaultGoods> awards{{"goods_gold", 500}};
};

TEST_F(ResultsTest, ButtonsAreThereWhenTheShowIsOver) {
    struct Case {
        bool isWin;
        const char *before, *after, *film, *plain;
    };
    // The two times surround the moment when the buttons come: after a win between 4.9 and 5.2
    // seconds, after a defeat between 3.4 and 3.7.
    for (const Case& end : {Case{true, "step 4.9", "step 0.3", "Show/Win/Film", "Show/Win/Take"},
                            Case{false, "step 3.4", "step 0.3", "Show/Lose/Film", "Show/Lose/Leave"}}) {
        clicks = 0;
        MOBANormalResult& view = result->NormalAnim();
        end.isWin ? view.PlayAnimWinner() : view.PlayAnimDefeat();
        view.SetGoods(end.isWin, awards);
        view.SetAdsButton(end.isWin, "UI_ExitMatch", Count());
        view.SetNormalButton(end.isWin, "UI_ExitMatch", Count());
        Do(end.before);
        EXPECT_FALSE(Tap(end.film) || Tap(end.plain));
        EXPECT_EQ(clicks, 0);
        Do(end.after);
        Do(std::string("tap ") + end.film);
        Do(std::string("tap ") + end.plain);
        // One click from each button, so both callbacks were connected and neither was called
        // twice.
        EXPECT_EQ(clicks, 2);
        view.Hide();
        EXPECT_FALSE(Has(end.plain));
    }
}

TEST_F(ResultsTest, ADefeatShowsAwardsOnlyWhereThereAreAny) {
    MOBANormalResult& view = result->NormalAnim();
    view.PlayAnimWinner();
    view.PlayAnimDefeat(); // the other show ends
    view.SetGoods(false, {});
    Do("step 5.5");
    EXPECT_FALSE(Has("GoodsBack"));
    EXPECT_FALSE(Has("Take"));
    EXPECT_TRUE(Has("Leave"));
    // Awards that are set after the show has ended appear at once, without playing it again.
    view.SetGoods(false, awards);
    EXPECT_TRUE(Has("GoodsBack"));
    EXPECT_TRUE(Has("500"));
}

TEST_F(ResultsTest, TheTrophyClosesOnlyAfterItWasLifted) {
    result->TrophyAnim().SetAnim(nullptr, awards);
    result->TrophyAnim().PlayAnim({result.Get(), [this](bool isDouble) {
                                       EXPECT_FALSE(isDouble);
                                       ++clicks;
                                   }});
    const engine::Animator& show = *result->TrophyAnim().GetNode().Find("Show")->Get<engine::Animator>();
    // This drag is longer than the one that lifts the trophy later, so only its timing keeps it
    // from counting.
    Do("drag 320 800 320 300 0.5"); // while it is still dark
    Do("step 4");
    Do("tap 320 600");
    Do("drag 320 800 320 650 0.5"); // not high enough: it sinks back
    Do("drag 320 500 320 900 0.5"); // the wrong way
    Do("step 1");
    EXPECT_TRUE(show.IsPlaying("Wait"));
    EXPECT_EQ(clicks, 0);
    // 400 up is enough, where 150 was not.
    Do("drag 320 800 320 400 0.5");
    EXPECT_TRUE(show.IsPlaying("Reveal"));
    Do("tap 320 600"); // the awards are still coming
    EXPECT_EQ(clicks, 0);
    Do("step 2.5");
    Answer("tap 320 600");
    Answer("tap 320 600");
    // The second tap finds the show closed already, so the callback has run just once.
    EXPECT_EQ(clicks, 1);
    EXPECT_FALSE(show.IsLive());
}

TEST_F(ResultsTest, TheContestTellsWhenItIsOver) {
    struct Case {
        Tactics result;
        float length;
    };
    MOBAPKAnimController& contest = MOBAPKAnimController::Instance();
    const auto person = [](const char* name, int power, int support) {
        MOBALadderPersonModel made;
        made.name = name;
        made.battlePoint = power;
        made.support = support;
        return made;
    };
    contest.model.player = person("Ours", 120, 8);
    contest.model.enemy = person("Theirs", 90, 9);
    contest.model.currentType = MOBARuneEnum::support;
    // A draw is shorter than a decision. Each length is checked a tenth of a second before and
    // after: for 6 seconds, nothing at 5.9 and one call at 6.1.
    for (const Case& each : {Case{Tactics::PlayerWin, 6}, Case{Tactics::EnemyWin, 6}, Case{Tactics::Draw, 4.5F}}) {
        clicks = 0;
        contest.OpenView(Match().MSlot());
        contest.View->PlayAnim(each.result, Count());
        Do(Format("step {}", each.length - 0.1F));
        const std::string cards = Do("tree MOBAPKAnimView");
        // The tree writes a line break as a backslash and an n, hence the doubled backslash in
        // these words.
        for (const char* const word : {"Ours", "Theirs", "120", "90", "支援\\n8", "支援\\n9"}) {
            EXPECT_NE(cards.find(word), std::string::npos) << word << " in\n" << cards;
        }
        EXPECT_EQ(clicks, 0);
        Do("step 0.2");
        EXPECT_EQ(clicks, 1);
        contest.CloseView();
        // Closing a view that is closed already must do no harm.
        contest.CloseView();
        Do("step 0.1");
        EXPECT_FALSE(Has("MOBAPKAnimView"));
    }
}

} // namespace
} // namespace cafe
