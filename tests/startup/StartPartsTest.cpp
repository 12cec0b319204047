#include "StartWorld.h"

#include "core/TimerManager.h"
#include "startup/GameFactoryManager.h"
#include "startup/GameObserverManager.h"
#include "startup/OtherFactory.h"
#include "startup/WelcomeAnim.h"

namespace cafe {
namespace {

// Some of those who will watch the game, out of order, and one that fails.
template <class T>
class Watching : public BaseObserver {
public:
    Watching() { Note("made"); }
    void Clear() override { Note("cleared"); }

protected:
    static void Note(const char* what) { startSteps.push_back(std::string(T::kName) + " " + what); }
};
struct RubbishObserver final : Watching<RubbishObserver> {
    static constexpr const char* kName = "rubbish";
    void Init() { Note(GameObserverManager::Find<RubbishObserver>() == this ? "begins" : "is lost"); }
};
struct HallDecObserver final : Watching<HallDecObserver> {
    static constexpr const char* kName = "decorations";
};
struct DeliverObserver final : BaseObserver {
    DeliverObserver() { throw std::runtime_error("no deliveries"); }
    void Clear() override {}
};
GAME_OBSERVER(RubbishObserver);
GAME_OBSERVER(DeliverObserver);
GAME_OBSERVER(HallDecObserver);

class StartPartsTest : public StartWorld {};

TEST_F(StartPartsTest, ObserversBeginAndEndInTheirOrder) {
    const std::vector<std::string> begin{"decorations made", "rubbish made", "rubbish begins"};
    GameObserverManager& observers = GameObserverManager::Instance();
    observers.Init();
    Frames(1);
    EXPECT_EQ(TakeSteps(), begin);
    EXPECT_TRUE(Logged("no deliveries"));
    EXPECT_EQ(GameObserverManager::Find<DeliverObserver>(), nullptr);
    EXPECT_TRUE(TimerManager::Instance().IsRunning("UpdateGameAccelTime"));

    observers.Clear();
    Frames(2);
    EXPECT_EQ(TakeSteps(), (std::vector<std::string>{"decorations cleared", "rubbish cleared"}));
    EXPECT_FALSE(TimerManager::Instance().IsRunning("UpdateGameAccelTime"));
    observers.Init();
    EXPECT_EQ(TakeSteps(), begin);
}

TEST_F(StartPartsTest, FactoriesAreThereBetweenInitAndClear) {
    GameFactoryManager& factories = GameFactoryManager::Instance();
    EXPECT_EQ(GameFactoryManager::Find<OtherFactory>(), nullptr);
    factories.Init();
    EXPECT_NE(GameFactoryManager::Find<OtherFactory>(), nullptr);
    factories.Clear();
    EXPECT_EQ(GameFactoryManager::Find<OtherFactory>(), nullptr);
}

TEST_F(StartPartsTest, RanksHaveBadges) {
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

TEST_F(StartPartsTest, TheWelcomeShowsTwoDaysAndNobodyWaitsForOneThatIsMissing) {
    Watch<GameStep::DailyHall_hasShowWelcomeToday>("noted");
    const Callback<> over([] { startSteps.emplace_back("over"); });
    OtherFactory factory;
    for (const char* const bundle : {"global", "kit"}) {
        engine::Bundles::Get().LoadNow(bundle);
    }
    engine::Node& parent = engine::Node::Make("Parent");
    factory.CreateWelCome(&parent, 1, over);
    Frames(3);
    const auto* const welcome = parent.GetBelow<WelcomeAnim>();
    ASSERT_NE(welcome, nullptr);
    std::vector<std::string> days;
    for (const engine::Text* const text : parent.GetAllBelow<engine::Text>()) {
        days.push_back(text->GetText());
    }
    EXPECT_EQ(days, (std::vector<std::string>{"营业\n第0天", "营业\n第1天"}));
    EXPECT_EQ(TakeSteps(), std::vector<std::string>{"noted"});
    Frames(250);
    EXPECT_EQ(TakeSteps(), std::vector<std::string>{"over"});
    EXPECT_EQ(parent.ChildCount(), 0U);

    engine::Templates::Get().Add("WelcomeAnim", engine::Doc::MakeMap({}));
    factory.CreateWelCome(&parent, 2, over);
    EXPECT_EQ(TakeSteps(), std::vector<std::string>{"over"});
    EXPECT_TRUE(Logged("预制体加载失败"));
}

} // namespace
} // namespace cafe
