/*
 * These tests check the parts that the start is built from: observers and factories that are
 * registered at file scope and made by their managers, moments, the logo and the badges of ranks.
 * The classes here write what happens to them into one shared list, and TakeSteps hands it over
 * and empties it, so each check sees only its own steps. A part that fails must not keep the
 * others from their turn.
 */
#include "../core/CoreWorld.h"

#include "core/TimerManager.h"
#include "core/kinds/TeamMemberRankEnum.h"
#include "engine/draw/ShineSweep.h"
#include "startup/GameFactoryManager.h"
#include "startup/GameObserverManager.h"
#include "startup/LogoTransition.h"
#include "startup/Moments.h"

namespace cafe {
namespace {

std::vector<std::string> startSteps;
std::vector<std::string> TakeSteps() {
    return std::exchange(startSteps, {});
}

// Some of those who watch the game, whose turns don't follow their names, and one that fails.
template <class T>
class Watching : public BaseObserver {
public:
    Watching() { Note("made"); }
    void Clear() override { Note("cleared"); }

protected:
    // Uses a constant of the derived class and no object of it, so it already works in this base's
    // constructor, before the derived part exists.
    static void Note(const char* what) { startSteps.push_back(std::string(T::kName) + " " + what); }
};
struct RubbishObserver final : Watching<RubbishObserver> {
    static constexpr const char* kName = "rubbish";
    // An observer must already be found by its type when its Init runs, since it may ask for
    // itself or have others ask.
    void Init() override { Note(GameObserverManager::Find<RubbishObserver>() == this ? "begins" : "is lost"); }
};
struct HallDecObserver final : Watching<HallDecObserver> {
    static constexpr const char* kName = "decorations";
};
struct DeliverObserver final : BaseObserver {
    // Fails while it is being made, so there is never an object to find.
    DeliverObserver() { throw std::runtime_error("no deliveries"); }
    void Clear() override {}
};
// The number sets the turn, lowest first. Neither the order of these lines nor that of the names
// would put the rubbish before the decorations.
GAME_OBSERVER(HallDecObserver, 10);
GAME_OBSERVER(DeliverObserver, 5);
GAME_OBSERVER(RubbishObserver, 1);

struct GoodsFactory final : GameFactory {};
GAME_FACTORY(GoodsFactory);

class StartPartsTest : public CoreWorld {};

TEST_F(StartPartsTest, ObserversBeginAndEndInTheirOrder) {
    ExpectError("no deliveries");
    // Each observer is made and begun before the next is made. The decorations have no Init of
    // their own, so they only note that they were made.
    const std::vector<std::string> begin{"rubbish made", "rubbish begins", "decorations made"};
    GameObserverManager& observers = GameObserverManager::Instance();
    observers.Init();
    Frames(1);
    EXPECT_EQ(TakeSteps(), begin);
    EXPECT_TRUE(Logged("no deliveries"));
    EXPECT_EQ(GameObserverManager::Find<DeliverObserver>(), nullptr);
    EXPECT_TRUE(TimerManager::Instance().IsRunning("UpdateGameAccelTime"));

    observers.Clear();
    Frames(2);
    EXPECT_EQ(TakeSteps(), (std::vector<std::string>{"rubbish cleared", "decorations cleared"}));
    EXPECT_FALSE(TimerManager::Instance().IsRunning("UpdateGameAccelTime"));
    // Clear gives the observers up, so a second Init makes new ones and the same steps appear
    // again.
    observers.Init();
    EXPECT_EQ(TakeSteps(), begin);
}

TEST_F(StartPartsTest, FactoriesAreThereBetweenInitAndClear) {
    GameFactoryManager& factories = GameFactoryManager::Instance();
    // Before Init a registered factory is known by name only, so there is nothing to find yet.
    EXPECT_EQ(GameFactoryManager::Find<GoodsFactory>(), nullptr);
    factories.Init();
    EXPECT_NE(GameFactoryManager::Find<GoodsFactory>(), nullptr);
    factories.Clear();
    EXPECT_EQ(GameFactoryManager::Find<GoodsFactory>(), nullptr);
}

TEST_F(StartPartsTest, AFactoryThatWasNeverRegisteredIsNotAnother) {
    // It is a factory like the others but has no GAME_FACTORY line. Find must answer null and name
    // it in the log.
    struct StaffFactory final : GameFactory {};
    GameFactoryManager::Instance().Init();
    EXPECT_EQ(GameFactoryManager::Find<StaffFactory>(), nullptr);
    EXPECT_TRUE(Logged("StaffFactory was never registered"));
}

TEST_F(StartPartsTest, TheFirstOfTwoKeepsItsNameAndTheMistakeIsKept) {
    struct Second final : GameFactory {};
    // The name is already taken by the registration above. The doubled parentheses keep the macro
    // from splitting its argument at the comma in the template list.
    EXPECT_FALSE((ReflectTools::Register<GameFactory, Second>("GoodsFactory")));
    EXPECT_EQ(engine::Wiring::TakeMistakes(), std::vector<std::string>{"class GoodsFactory is registered twice"});
    GameFactoryManager::Instance().Init();
    EXPECT_NE(GameFactoryManager::Find<GoodsFactory>(), nullptr);
}

TEST_F(StartPartsTest, AMomentReachesAllWhoJoinedItThoughOneFails) {
    Object first, second;
    // The failing one joins first; otherwise the second would have had its turn before anything
    // went wrong.
    Moments::Of(Moment::EachSecond).Add(&first, [] { throw std::runtime_error("stumbles"); });
    Moments::Of(Moment::EachSecond).Add(&second, [] { startSteps.emplace_back("second"); });
    startSteps.clear();
    Moments::Tell(Moment::EachSecond);
    EXPECT_EQ(TakeSteps(), std::vector<std::string>{"second"});
    EXPECT_TRUE(Logged("stumbles"));
}

TEST_F(StartPartsTest, TheLogoRestsOnceItsShineHasEndedWhateverEndsIt) {
    struct Case {
        const char* what;
        std::function<void(engine::ShineSweep&)> happens; // after 1.2 s, while it shines
        double seconds;
    };
    // Left alone, the logo is done after 3.2 s. When the shine is ended at 1.2 s, it is done at 3
    // s, so 1.8 s of rest follow in each of those cases.
    const Case cases[] = {
        {"nothing", [](auto&) {}, 3.2},
        {"it is stopped", [](auto& shine) { shine.Stop(); }, 3},
        {"it is switched off", [](auto& shine) { shine.SetEnabled(false); }, 3},
        {"it is hidden", [](auto& shine) { shine.GetNode().SetActive(false); }, 3},
        {"it is taken away", [](auto& shine) { shine.GetNode().Destroy(); }, 3},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.what);
        const double start = Clock().Now();
        // Stays 0 if the logo never completes, and the difference is then far from any expected
        // time.
        double end = 0;
        LogoTransition& logo = *LogoTransition::Create(false);
        logo.onComplete = {[&] { end = Clock().Now(); }};
        // 72 frames at 60 a second are 1.2 s. The 180 after them reach 4.2 s, beyond the latest
        // expected end.
        Frames(72);
        each.happens(*logo.GetNode().GetBelow<engine::ShineSweep>());
        Frames(180);
        // The tolerance is half the distance between 3 and 3.2, so an early end can't pass for the
        // usual one.
        EXPECT_NEAR(end - start, each.seconds, 0.1);
    }
}

TEST_F(StartPartsTest, RanksHaveBadges) {
    // The last row casts a bare number to the enum. Like Nil, it must give the lowest badge and
    // not fail.
    const std::pair<TeamMemberRankEnum, const char*> kBadges[] = {
        {TeamMemberRankEnum::Nil, "Bronze"},
        {TeamMemberRankEnum::TheHeroicBronze, "Bronze"},
        {TeamMemberRankEnum::UnyieldingSilver, "Silver"},
        {TeamMemberRankEnum::TheGloryOfTheGold, "Gold"},
        {TeamMemberRankEnum::LuxuriousPlatinum, "Platinum"},
        {TeamMemberRankEnum::BrightDiamond, "Diamond"},
        {TeamMemberRankEnum::MasterChallenger, "Master"},
        {TeamMemberRankEnum::TheStrongestKing, "King"},
        {static_cast<TeamMemberRankEnum>(5), "Bronze"},
    };
    for (const auto& [rank, badge] : kBadges) {
        EXPECT_EQ(GameFactoryManager::GetMemberRankMainResName(rank), badge);
    }
}

} // namespace
} // namespace cafe
