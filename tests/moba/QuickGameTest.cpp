/*
 * Tests the four quick games of a match twice over: as bare models that simulated players play by
 * the rules, and as views that are opened in a slot of the main window. Play runs a model step by
 * step with a player function, and WinsOf repeats that for twenty reaction times to get a
 * percentage. The tests on the screen go through Open and StartGame, and collect what the games
 * report in `results`. They also compare sounds and running routines before and after, as a game
 * that is over or left must not keep any going.
 */
#include "../GameWorld.h"

#include "core/MAudioManager.h"
#include "engine/files/Bundles.h"
#include "engine/scene/Scene.h"
#include "engine/time/Routine.h"
#include "moba/match/MOBAFactory.h"
#include "moba/qte/MOBAQteBaronGameController.h"
#include "moba/qte/MOBAQteGrassGameController.h"
#include "moba/qte/MOBAQteTurretGameController.h"
#include "moba/qte/MOBAQteUltGameController.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

constexpr float kStep = engine::Clock::kFixedStep;
// The weakest team, one in the middle and the strongest: a higher ease makes a game easier.
constexpr float kEases[] = {0, 0.5F, 1};

struct End {
    bool isWin;
    float seconds;
};

// Lets somebody play by the rules alone: he sees the game before each step, and may tap.
template <class Model, class Player>
End Play(float ease, Player player) {
    constexpr float kLongest = 60;
    Model model;
    model.Reset(ease);
    model.isGameRunning = true;
    float now = 0;
    // The player acts before the update, so his tap counts in the same step. `now` is the time at
    // which the step begins, and the returned seconds include the last step. The limit ends a game
    // that would never stop by itself.
    for (; model.isGameRunning && now < kLongest; now += kStep) {
        player(model, now);
        model.Update(kStep);
    }
    return {model.isGameWin, now};
}

// How often attentive people win, in percent. They differ in how long they need: most take about `usual` seconds.
template <class Try>
int WinsOf(float usual, float spread, Try isWon) {
    constexpr float kHalf[] = {0.06F, 0.19F, 0.32F, 0.45F, 0.6F, 0.76F, 0.93F, 1.15F, 1.44F, 1.96F}; // of a bell curve
    int won = 0;
    for (const float away : kHalf) {
        // Each distance is tried on both sides and each try is worth 5 percent, so twenty tries
        // make 100 and the result is a multiple of 5. With 0.36 and 0.08 the needs run from about
        // 0.20 to 0.52 seconds.
        won += (isWon(usual + spread * away) ? 5 : 0) + (isWon(usual - spread * away) ? 5 : 0);
    }
    return won;
}

int SoundsNow() {
    const auto sources = MAudioManager::Instance().GetNode().GetAllBelow<engine::SoundSource>();
    return static_cast<int>(std::ranges::count_if(sources, [](const auto* source) { return source->IsPlaying(); }));
}

} // namespace

// The hall with a slot for a quick game in it, but no match around it. Tests open a game here,
// start it themselves and read its outcome from `results`.
class QuickGame : public GameWorld {
protected:
    QuickGame() {
        Do("enter");
        Do("cause regulars");
        engine::Bundles::Get().LoadNow("newmoba");
        MakeSlot();
    }

    // It ends with the game, as the window of a match does.
    void MakeSlot() { slot = &engine::Node::Make("Slot", UIManager::WindowParent()->Find("Window_Main")); }

    IMOBAQteController& Open(MOBARuneEnum type) {
        IMOBAQteController& game = MOBAFactory::GetQteByRuneType(type);
        // Opening doesn't start the game: the caller does that with StartGame on the controller it
        // gets back. The outcome is added to `results` once the game reports it.
        game.OpenView(slot, {0.6F, false, type, {}, {}}, {slot, [this](bool isWin) { results.push_back(isWin); }});
        return game;
    }

    // Belongs to the scene, not to the fixture. After a test destroys it, MakeSlot has to run
    // before the next Open.
    engine::Node* slot;
    std::vector<bool> results;
};

// ---- the moments that win and lose

TEST_F(QuickGame, AStrongTeamSlowsTheArrow) {
    const auto speed = [](float ease) {
        MOBAQteUltGameModel model;
        model.Reset(ease);
        // Rounded, so that the full speed can be compared with exactly 100.
        return std::lround(model.arrowSpeedPercent);
    };
    EXPECT_EQ(speed(0), 100);
    EXPECT_LT(speed(1), speed(0.5F));
    EXPECT_GT(speed(1), 0);
}

TEST_F(QuickGame, TheShieldHoldsWhenItCoversTheArrival) {
    struct {
        float before; // the arrow's arrival, in seconds
        // The shield lasts between 0.46 and 0.56 seconds: a first tap 0.46 before the arrival
        // still covers it, one at 0.56 doesn't. With -0.1 the arrow is there before he taps at
        // all.
        bool isWin;
    } const cases[] = {{10, false}, {0.56F, false}, {0.46F, true}, {0.1F, true}, {0.04F, true}, {-0.1F, false}};
    for (const float ease : kEases) {
        // A game that nobody touches ends when the arrow arrives, which gives the time that the
        // cases count back from.
        const float arrival = Play<MOBAQteUltGameModel>(ease, [](auto&, float) {}).seconds;
        EXPECT_GT(arrival, 2);
        for (const auto& [before, isWin] : cases) {
            const auto tapOnceThenOften = [=](MOBAQteUltGameModel& model, float now) {
                // He taps again at every step from then on. Were a later tap to renew the shield,
                // the case of 0.56 would be won, so this also checks that only the first one
                // counts.
                if (now >= arrival - before) {
                    model.TurnGold();
                }
            };
            EXPECT_EQ(Play<MOBAQteUltGameModel>(ease, tapOnceThenOften).isWin, isWin)
                << before << " s before, ease " << ease;
        }
    }
}

TEST_F(QuickGame, TheTowerFallsToWhoStepsOutWhenItIsRed) {
    struct {
        const char* how;
        bool whileBlue, whileRed, isWin;
    } const cases[] = {{"never goes in", false, false, false},
                       {"stays in", true, true, false},
                       {"only under fire", false, true, false},
                       {"as he should", true, false, true}};
    for (const float ease : kEases) {
        for (const auto& [how, whileBlue, whileRed, isWin] : cases) {
            const auto player = [&](MOBAQteTurretGameModel& model, float) {
                // ToggleRange only switches between in and out, so he uses it just when he isn't
                // where the colour wants him. In the last case blue wants him inside and red
                // outside.
                if (model.isPlayerInTowerRange.Value() != (model.isTowerSafeBlue.Value() ? whileBlue : whileRed)) {
                    model.ToggleRange();
                }
            };
            const End end = Play<MOBAQteTurretGameModel>(ease, player);
            EXPECT_EQ(end.isWin, isWin) << how << ", ease " << ease;
            // Without this, a game that is lost at once would pass for the three cases that expect
            // a defeat.
            EXPECT_GT(end.seconds, 1) << "it was over before it began";
        }
    }
}

TEST_F(QuickGame, TheEnemyIsFoundInTheBushThatShakes) {
    using Model = MOBAQteGrassGameModel;
    for (const float ease : kEases) {
        const End untouched = Play<Model>(ease, [](Model&, float) {});
        EXPECT_FALSE(untouched.isWin);
        EXPECT_GE(untouched.seconds, 10);

        const auto tapTheOneThatShakes = [](Model& model, float) {
            if (model.shakingGrass != nullptr) {
                // Choose returns the bush that really shook, so a hit gives back the bush that was
                // tapped.
                EXPECT_EQ(model.Choose(*model.shakingGrass), model.shakingGrass);
            }
        };
        EXPECT_TRUE(Play<Model>(ease, tapTheOneThatShakes).isWin);

        const auto tapItsNeighbour = [](Model& model, float) {
            if (model.shakingGrass != nullptr) {
                // The neighbour of the last bush is the first one, which keeps the index within
                // the list.
                const auto next = static_cast<std::size_t>((model.shakingGrass->index + 1) % Model::GRASSCOUNT);
                EXPECT_EQ(model.Choose(model.grassList[next]), model.shakingGrass);
                EXPECT_EQ(model.Choose(*model.shakingGrass), nullptr) << "there is one tap";
            }
        };
        EXPECT_FALSE(Play<Model>(ease, tapItsNeighbour).isWin);

        const auto tapInAPause = [](Model& model, float now) {
            // The first tenth of a second is left out, so that he taps in a pause between shakes
            // and not before the game has got going. Either no bush or another one may come back,
            // but not the one he tapped.
            if (now > 0.1F && model.shakingGrass == nullptr) {
                EXPECT_NE(model.Choose(model.grassList[0]), &model.grassList[0]) << "he was elsewhere";
            }
        };
        EXPECT_FALSE(Play<Model>(ease, tapInAPause).isWin);
    }
}

TEST_F(QuickGame, TheBaronIsOursWhenTheSmiteIsHisEnd) {
    struct {
        float above; // what a smite takes, in percent of his health
        // He smites at every step once the bar is low enough, yet the case of 2 is lost although
        // the bar falls on into reach: the first smite decides. With -100 the bar would have to
        // fall below zero, so he never smites and the baron goes to the enemy.
        bool isWin;
    } const cases[] = {{40, false}, {2, false}, {-1, true}, {-12, true}, {-100, false}};
    for (const float ease : kEases) {
        for (const auto& [above, isWin] : cases) {
            const auto player = [above = above](MOBAQteBaronGameModel& model, float) {
                if (model.hpPercent.Value() <= model.disciplinaryKillPercent + above) {
                    model.Smite();
                }
            };
            EXPECT_EQ(Play<MOBAQteBaronGameModel>(ease, player).isWin, isWin) << above << ", ease " << ease;
        }
    }
}

// ---- how hard they are

TEST_F(QuickGame, AnAttentivePlayerOfAnEqualTeamWinsFourTimesOutOfFive) {
    const auto ult = [](float ease) {
        return WinsOf(0.36F, 0.08F, [ease](float needs) {
            // What the player remembers lives in the lambda's own captures, and a new one is made
            // for each try, so no try knows anything of the one before.
            const auto seesTheArrow = [needs, shot = -1.0F](MOBAQteUltGameModel& model, float now) mutable {
                shot = shot < 0 && model.arrowAmount.Value() > 0 ? now : shot;
                if (shot > 0 && now >= shot + needs) {
                    model.TurnGold();
                }
            };
            return Play<MOBAQteUltGameModel>(ease, seesTheArrow).isWin;
        });
    };
    const auto turret = [](float ease) {
        return WinsOf(0.36F, 0.08F, [ease](float needs) {
            const auto seesTheColour = [needs, isBlue = false, since = 0.0F,
                                        changes = 0.0F](MOBAQteTurretGameModel& model, float now) mutable {
                if (std::exchange(isBlue, model.isTowerSafeBlue.Value()) != isBlue) {
                    since = now;
                    ++changes;
                }
                // A sine instead of chance keeps the percentages the same on every run. For a need
                // of 0.36 it gives about 0.41 seconds after one change and 0.28 after two.
                const float needsNow = needs + 0.08F * std::sin(changes * 2.4F); // nobody is equally quick each time
                if (now >= since + needsNow && model.isPlayerInTowerRange.Value() != isBlue) {
                    model.ToggleRange();
                }
            };
            return Play<MOBAQteTurretGameModel>(ease, seesTheColour).isWin;
        });
    };
    const auto grass = [](float ease) {
        return WinsOf(0.52F, 0.1F, [ease](float needs) {
            const auto findsTheBush = [needs, bush = -1, since = 0.0F](MOBAQteGrassGameModel& model,
                                                                       float now) mutable {
                // He settles on the first bush he sees and taps that one when his time is up, even
                // if it has stopped shaking by then. That is how slow players lose.
                if (bush < 0 && model.shakingGrass != nullptr) {
                    bush = model.shakingGrass->index;
                    since = now;
                }
                if (bush >= 0 && now >= since + needs) {
                    model.Choose(model.grassList[static_cast<std::size_t>(bush)]);
                }
            };
            return Play<MOBAQteGrassGameModel>(ease, findsTheBush).isWin;
        });
    };
    // He sees the bar come, and aims at the middle of the time that is left for it.
    const auto baron = [](float ease) {
        // Here the number is an error and not a delay: it runs from about 0.18 seconds too early
        // to 0.18 too late.
        return WinsOf(0, 0.09F, [ease](float late) {
            const auto aims = [late](MOBAQteBaronGameModel& model, float now) {
                const float from = (100 - model.disciplinaryKillPercent) / 30;
                // If a smite takes 30 percent, `from` is 70 / 30, about 2.33 seconds, and he aims
                // 0.1 later, at 2.43.
                if (now >= from + model.disciplinaryKillPercent / 300 + late) {
                    model.Smite();
                }
            };
            return Play<MOBAQteBaronGameModel>(ease, aims).isWin;
        });
    };
    const auto expectFair = [](const char* name, const auto& winsAt) {
        const int weak = winsAt(0), equal = winsAt(0.6F), strong = winsAt(1);
        EXPECT_TRUE(equal >= 70 && equal <= 90) << name << ": " << equal << " %";
        // As the results are multiples of 5, a stronger team has to win at least 5 percent more
        // often. A weak one must still win one game in five.
        EXPECT_TRUE(weak >= 20 && weak < equal && strong > equal) << name << ": " << weak << " to " << strong << " %";
    };
    expectFair("ult", ult);
    expectFair("turret", turret);
    expectFair("grass", grass);
    expectFair("baron", baron);
}

// ---- on the screen

constexpr MOBARuneEnum kAll[] = {MOBARuneEnum::operation, MOBARuneEnum::support, MOBARuneEnum::consciousness,
                                 MOBARuneEnum::coordination};

TEST_F(QuickGame, TellsOnceHowItWent) {
    for (const MOBARuneEnum type : kAll) {
        results.clear();
        IMOBAQteController& game = Open(type);
        // The bushes are tapped themselves, while the other three games share the name of one
        // button.
        const std::string button =
            type == MOBARuneEnum::consciousness ? "Places/Left/MOBAHandle_GrassGame_Grass" : "Action";
        Do("tap " + button); // before the start: it doesn't count
        Do("tap " + button);
        Do("step 1");
        game.StartGame();
        Do("step 20"); // nobody does anything, so time is up or the enemy has it
        EXPECT_TRUE(Has("MOBA_EventWinLose")) << engine::EnumName(type);
        // The result is on the screen, but it is reported only after the player has tapped it
        // away.
        EXPECT_TRUE(results.empty());
        Do("tap 320 300");
        Do("tap 320 300");
        Do("step 6");
        // Two taps were made on the result, and still there is exactly one report.
        EXPECT_EQ(results, std::vector{false}) << engine::EnumName(type);
        EXPECT_EQ(slot->ChildCount(), 0U);
    }
}

TEST_F(QuickGame, AnEarlyTapOnTheResultIsNoAnswerToIt) {
    Open(MOBARuneEnum::coordination).StartGame();
    // Short steps stop within a tenth of a second of the result's appearance, so the tap below
    // comes too early to count.
    while (!Has("MOBA_EventWinLose")) {
        Do("step 0.1");
    }
    Do("tap 320 300");
    // The result doesn't go away by itself, however long it is left. Only the second tap ends it.
    Do("step 8");
    EXPECT_TRUE(results.empty());
    Do("tap 320 300");
    Do("step 2");
    EXPECT_EQ(results.size(), 1U);
}

TEST_F(QuickGame, IsQuietWhileItsResultIsRead) {
    engine::Scene::Get().Root().FindDeep("GameRoot")->SetActive(false); // the hall has sounds of its own
    // Gives the hall's last sounds time to fade, as the count taken next is what the games are
    // measured against.
    Do("step 3");
    const int before = SoundsNow();
    auto& bushes = MOBAQteGrassGameController::Instance().model;
    Open(MOBARuneEnum::consciousness).StartGame();
    Do("step 0.1");
    ASSERT_NE(bushes.Choose(*bushes.shakingGrass), nullptr);
    Do("step 4");
    EXPECT_EQ(SoundsNow(), before);

    auto& tower = MOBAQteTurretGameController::Instance().model;
    Open(MOBARuneEnum::support).StartGame();
    tower.ToggleRange();
    // The game has to end in the middle of an attack, while its sound is on. Setting the countdown
    // to zero then ends it at once.
    while (!tower.enemyIsAttacking.Value()) {
        Do("step 0.1");
    }
    tower.countDown.SetValue(0);
    Do("step 4");
    EXPECT_EQ(SoundsNow(), before);
}

TEST_F(QuickGame, LeavesNothingBehindWhenItIsLeft) {
    engine::Scene::Get().Root().FindDeep("GameRoot")->SetActive(false); // the hall would make steps of its own
    Do("step 3");
    const auto traces = [] { return std::pair(engine::Routines::Get().Count(), SoundsNow()); };
    const auto before = traces();
    for (const MOBARuneEnum type : kAll) {
        // Leaves each game at several moments, from right after the start to well into it, since
        // different routines and sounds may be running at each.
        for (const float seconds : {0.0F, 0.5F, 2.4F, 3.5F, 8.0F}) {
            Open(type).StartGame();
            // This is the turret game's model whichever game is open. It matters for that one,
            // where the player has to be in range to shoot.
            MOBAQteTurretGameController::Instance().model.ToggleRange();
            Do(Format("step {}", seconds));
            slot->Destroy(); // with the match's window
            Do("step 3");
            MakeSlot();
            EXPECT_EQ(traces(), before) << engine::EnumName(type) << " left after " << seconds << " s";
        }
    }
    // A game that is taken away with its slot reports neither a win nor a defeat.
    EXPECT_TRUE(results.empty());
}

TEST_F(QuickGame, EndsWithACafeThatBeginsAnew) {
    Open(MOBARuneEnum::support).StartGame();
    MOBAQteTurretGameController::Instance().model.ToggleRange(); // he shoots, and is heard
    Do("step 1");
    // Counted while he shoots, so the restart has at least one sound to silence.
    const int sounds = SoundsNow();
    Do("restart");
    Do("step 1");
    EXPECT_LT(SoundsNow(), sounds);
    Do("enter");
}

} // namespace cafe
