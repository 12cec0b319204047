/*
 * Plays a random but repeatable game on the real screens and keeps a second set of books beside
 * it. Act draws a move from the seeded generator, the move presses buttons and tells the ledger
 * what they should have changed, and Check compares the ledger's diamonds with the bag's. Frame
 * moves the game on and shows the ledger a new second when one begins. The order inside a move
 * matters: no Check may come between a payment in the game and its entry in the ledger, and both
 * must reckon with the same second.
 */
#include "Ledger.h"
#include "../GameWorld.h"

#include "branches/appointing/SubbranchPlacingShopManagerViewController.h"
#include "branches/appointing/SubbranchShopManagerSelectListViewController.h"
#include "branches/appointing/SubbranchShopManagerSelectViewController.h"
#include "branches/appointing/SubbranchSwapShopManagerViewController.h"
#include "branches/assets/SubbranchAssetsListView.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/flagship/SubbranchStorefrontStyleSelectListViewController.h"
#include "branches/income/SubbranchClaimPlaceAwardOfflineView.h"
#include "branches/income/SubbranchDoubleFloorAwardView.h"
#include "branches/map/SubbranchMapViewController.h"
#include "branches/map/SubbranchUnlockCityViewController.h"
#include "branches/rivals/SubbranchBuyEnemyStoreViewController.h"
#include "branches/rivals/SubbranchEnemyStoreMapViewController.h"
#include "config/tables/SubbranchAssetsCfgs.h"
#include "engine/scene/Scene.h"
#include "goods/bag/BagGoodsOperation.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/TransitionTool.h"
#include "ui/names/PopName.h"

#include <random>
#include <set>

namespace cafe {
namespace {

using engine::Node;
using Store = SubbranchFlagshipStoreViewController;

// Somebody without a plan, in two cities. He presses the real buttons; after each frame the bag must hold what the
// ledger says, to the diamond.
struct LedgerTest : GameWorld, testing::WithParamInterface<unsigned> {
    Ledger ledger;
    std::mt19937 random{GetParam()};
    // Moves that make the time jump set it themselves. Otherwise the first frame after the jump
    // would be taken for a new second and be looked at once more.
    std::int64_t seen = 0; // the second that the ledger has looked at last
    std::string story;     // of this test, for whoever has to find out what went wrong

    // From 0 to below - 1, so below must be positive. The numbers of mt19937 are fixed by the
    // standard and a remainder adds nothing of its own, whereas a distribution may differ from
    // library to library and tell another story for the same seed.
    int Pick(int below) { return static_cast<int>(random() % static_cast<unsigned>(below)); }

    static std::int64_t Now() { return GameDataManager::NowTimeStamp(); }
    static std::int64_t Diamonds() { return GoodsBagUtility::Diamond().GetGoodsCount(); }
    static SubbranchUserData_City& City(int city) { return *Subbranch::GetCityUserData(city); }
    static SubbranchShopManagerUserData& Staff() { return SubbranchShopManagerUtility::User(); }

    // ---- time
    void Frame() {
        Do("step 0.0167");
        // The view can be gone while the ledger still has the store open, because GoHome reports
        // the leaving only after Until has seen it. Such a second is left for ledger.Leave to
        // settle.
        const bool hasJustClosed = ledger.Open() && Store::Instance().View() == nullptr;
        // The exchange stands before the check for a closed store, so seen moves on even when the
        // look is left out, and the same second isn't looked at in a later frame.
        if (const std::int64_t now = Now(); now != std::exchange(seen, now) && !hasJustClosed) {
            ledger.Look(now);
        }
    }
    void Tell(const std::string& what) { story += Format("{} {}: {}\n", Now(), Diamonds(), what); }
    // ASSERT_EQ leaves only this function, not its caller. That is why the loops around it ask
    // HasFatalFailure themselves.
    void Check() const {
        constexpr std::size_t kTold = 800;
        // Characters from the end of the story. The min keeps the start of the substring at 0
        // while the story is still shorter than that.
        ASSERT_EQ(Diamonds(), ledger.diamonds) << story.substr(story.size() - std::min(story.size(), kTold)) << Now();
    }
    // Sixty frames to a second: Wait(0.6) is 36 frames, with a Check after each. The ledger must
    // therefore be up to date before anybody waits.
    void Wait(double seconds) {
        for (int frame = 0; frame < seconds * 60 && !HasFatalFailure(); ++frame) {
            Frame();
            Check();
        }
    }
    // False: it doesn't come.
    template <class F>
    bool Until(F&& isSo) {
        // About a minute of the game's time. There is no Check in this loop, since what is being
        // waited for may change the bag before the ledger can be told.
        constexpr int kPatience = 3600;
        for (int frame = 0; frame < kPatience; ++frame) {
            if (isSo()) {
                return true;
            }
            Frame();
        }
        return false;
    }

    // ---- fingers
    // The button there, wherever it is scrolled to. False: there is none now.
    static bool Press(Node* place) {
        // A hidden node ends the search for everything below it too, so a button under a closed
        // panel can't be pressed by mistake.
        if (place == nullptr || !place->IsActive()) {
            return false;
        }
        if (auto* const button = place->Get<engine::Button>()) {
            button->Click();
            return true;
        }
        // Depth first, and any_of stops at the first button that was clicked: one call is one
        // click at most.
        return std::ranges::any_of(place->Children(), [](const auto& child) { return Press(child.get()); });
    }
    // Only while a store is open, as the path starts at the floor's own node in that store.
    static Node* Part(int floor, std::string_view path) {
        return Store::Instance().GetStorefrontCtrl(floor)->GetNode().Find(path);
    }

    // What still lies over the screen is closed.
    void Tidy() {
        // One thing is closed in each round, and then it gets half a second to go away. The tenth
        // round must find nothing left to close, so nine things are the most that this can clear.
        for (int i = 0; i < 10; ++i) {
            if (StackPopBase* const top = StackPopManager::Instance().HandingStackPop()) {
                top->Close();
            } else if (ViewBaseController* const screen = ViewController::Instance().GetTop()) {
                screen->Close();
            } else if (SubbranchShopManagerSelectListViewController::Instance().View() != nullptr) {
                SubbranchShopManagerSelectListViewController::Instance().Close();
            } else {
                return;
            }
            Wait(0.5);
        }
        FAIL() << "a screen doesn't close: " << story << Do("tree CanvasRoot");
    }

    // ---- in and out
    void Enter(int city) {
        Tell(Format("enters {}", Subbranch::CityName(city)));
        Store::Instance().OpenView(city,
                                   {&Store::Instance(), [] { SubbranchMapViewController::Instance().CloseView(); }});
        // The second call comes before the first has shown anything. The count of views at the end
        // of Enter proves that it didn't open another store.
        Store::Instance().OpenView(city); // a quick finger
        ASSERT_TRUE(Until([] { return Store::Instance().View() != nullptr; }));
        // Until asks before it moves a frame on, so this is still the second in which the view was
        // first seen.
        ledger.Enter(city, Now());
        Wait(1.5);
        ASSERT_EQ(engine::Scene::Get().Root().GetAllBelow<SubbranchFlagshipStoreView>(true).size(), 1U);
    }
    void GoHome() {
        Tell("goes home");
        SubbranchMapViewController::Instance().CloseAndGoToHall();
        ASSERT_TRUE(Until([] { return Store::Instance().View() == nullptr; }));
        // Until has returned without a Check, so whatever the leaving brought is booked here
        // before Wait compares again.
        ledger.Leave(Now());
        Wait(1.5);
    }
    void PutAside() {
        Tell("is away");
        Do("pause");
        // Booked after the pause and before the long step, so that the ledger parts the time in
        // the store from the time away at the same point as the game.
        ledger.Away(Now());
        // The span is chosen first and then a length within it. Drawn from one big range, short
        // absences would hardly ever happen; this way a quarter of them are under 20 s, and others
        // last up to two days.
        const int longest[] = {20, 900, 20000, 200000};
        const int seconds = Pick(longest[Pick(4)]);
        Tell(Format("for {} s", seconds));
        Do(Format("step {}", seconds));
        Do("resume");
        // Set before Return, so that the seconds spent away are reckoned by Return alone and the
        // next frame doesn't take them for a new second.
        seen = Now();
        ledger.Return(seen);
        Wait(1);
    }
    void Restart() {
        Tell("starts the game again");
        // Remembered before Start and given back to the clock afterwards, so the new run goes on
        // in the second where the old one ended.
        const std::int64_t now = Now();
        ledger.Leave(now);
        Start();
        Do(Format("clock {}", now));
        Do("enter");
        seen = Now();
        // Nothing has been earned or paid in between, so this shows whether the diamonds came
        // through the restart.
        Check();
    }
    void TurnClock() {
        Tell("has another time");
        // With a sign the clock moves by that much, without one it is set. One time in three it
        // goes back; the distance is below 2000 s or below 100000 s, with even odds. Act does this
        // only while no store is open.
        Do(Format("clock {}{}", Pick(3) == 0 ? "-" : "+", Pick(Pick(2) == 0 ? 2000 : 100000)));
        seen = Now();
    }

    // ---- in a flagship store
    void Build(int floor) {
        Tell("builds");
        auto& kinds = SubbranchStorefrontStyleSelectListViewController::Instance();
        // On a floor without a free site there is no such button, and the move ends with nothing
        // to book.
        if (!Press(Part(floor, "Floor/Room/Free/Button/Build"))) {
            return;
        }
        Wait(0.6);
        for (int kind = 0; kind < 6 && kinds.View; ++kind) {
            // Starts at a different kind for each floor and goes round: floor 4 tries 4, 5, 0, 1,
            // 2, 3. The first one whose button can be pressed is built.
            if (Press(kinds.View->GetView((kind + floor) % 6)->GetNode().FindDeep("Build"))) {
                const SubbranchCfg_FlagshipCfgs& price = *Subbranch::GetCityStorefrontConfig(*ledger.Open(), floor);
                ledger.Build(floor, price.BuildPrice, price.BuildTime, Now());
                break;
            }
        }
        Wait(0.6);
    }
    void Raise(int floor) {
        Tell("raises a floor");
        auto* const data = Subbranch::GetCityStorefrontUserData(*ledger.Open(), floor);
        // A floor that isn't there, isn't built or is still being worked on can't be raised.
        if (data == nullptr || !data->hasBuild || data->buildEndTime > Now()) {
            return;
        }
        const SubbranchCfg_FlagshipCfgs& config = *Subbranch::GetCityStorefrontConfig(*ledger.Open(), floor);
        for (int times = 1 + Pick(5); times > 0; --times) {
            const int level = data->level;
            // The rise is booked in a copy, with the level and the second from before the press,
            // because price and building time belong to the old level. The copy becomes the ledger
            // only if the level really went up; after a refused press it is thrown away and the
            // books stay as they were.
            Ledger raised = ledger;
            raised.Rise(floor, SubbranchFormula::GetlevelupPrice(config, level),
                        SubbranchFormula::GetBuildTime(config, level), Now());
            // The end of the works is asked again each time, since the rise before may have
            // started some. The level is read after the press, through the same pointer to the
            // game's own data.
            if (data->buildEndTime <= Now() && Press(Part(floor, "Signs/Button")) && data->level > level) {
                ledger = raised;
                ledger.Look(Now());
            }
            Check();
        }
    }
    void Collect(int floor) {
        Tell("collects");
        if (Press(Part(floor, "Signs/ClaimHint/Bubble"))) {
            ledger.TapFloor(floor, Now());
        }
    }
    void ChangeManager(int floor) {
        Tell("changes a manager");
        auto& card = SubbranchPlacingShopManagerViewController::Instance();
        auto& picker = SubbranchShopManagerSelectListViewController::Instance();
        // The manager stands in the finished store or at the building site. The second path is
        // tried only if the first had nothing to press.
        if (!Press(Part(floor, "Floor/Room/Store/Scene/ClickShopManager")) &&
            !Press(Part(floor, "Floor/Site/Building/Manager"))) {
            return;
        }
        Wait(0.6);
        // The card comes up for some floors only; without it the picker may already be there. One
        // time in three the manager is dismissed, otherwise changed.
        if (card.View) {
            Press(card.View->GetNode().FindDeep(Pick(3) == 0 ? "Dismiss" : "Change"));
            // Frame looks only when the second turns. A change in the middle of one is shown to
            // the ledger at once, before the next Check.
            ledger.Look(Now());
            Wait(0.6);
        }
        if (auto* const list = picker.View()) {
            // Any manager will do, even one who runs a floor already: then a swap may be offered
            // instead of the file with its Appoint button. The list must not be empty, which the
            // test sees to at its start.
            list->Cards().onClick({Staff().mgrs.at(Pick(static_cast<int>(Staff().mgrs.size()))).id});
            Wait(0.6);
            auto& file = SubbranchShopManagerSelectViewController::Instance();
            StackPopBase* const swap = StackPopManager::Instance().HandingStackPop();
            // If neither has come up this is Press(nullptr), which is false, and the ledger hears
            // nothing.
            if (Press(file.View         ? file.View->GetNode().FindDeep("Appoint")
                      : swap != nullptr ? swap->GetNode().FindDeep("Swap")
                                        : nullptr)) {
                ledger.Look(Now());
            }
        }
        Wait(0.6);
        Tidy();
    }
    void WatchForDouble() {
        Tell("doubles the income");
        SubbranchUserData_City& city = City(*ledger.Open());
        const std::int64_t before = city.doubleAwardEndTimeStamps;
        SubbranchDoubleFloorAwardViewController::Instance().Open(*ledger.Open());
        Wait(0.6);
        Press(SubbranchDoubleFloorAwardViewController::Instance().View->GetNode().FindDeep("Film"));
        // Up to half a minute for the film. The doubling itself pays nothing, so here the books
        // must agree in each frame, unlike in the loops that wait for a payment.
        for (int frame = 0; frame < 1800 && city.doubleAwardEndTimeStamps == before; ++frame) {
            Frame();
            Check();
        }
        // The end is taken from the game and not worked out again. What is tested is the income
        // until then, not how long the doubling lasts.
        ledger.DoubleUntil(*ledger.Open(), city.doubleAwardEndTimeStamps);
        Wait(0.6);
        Tidy();
    }
    void TakeRivals() {
        Tell("takes what the rivals' stores have earned");
        // Taken before the press, so that the ledger reckons up to the second in which the button
        // was pressed.
        const std::int64_t now = Now();
        if (Press(Store::Instance().View()->GetNode().FindDeep("EnemyStoreAward"))) {
            ledger.TakeRivals(*ledger.Open(), now);
        }
    }
    // Whom he has won against.
    void BuyRival() {
        Tell("buys a rival's store");
        const int city = *ledger.Open(), next = Subbranch::GetEnemyStoreHasBuyCount(city);
        const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, next);
        if (store == nullptr) {
            return;
        }
        // With next = 3 the entries 0 to 2 stay and a new one at 3 is beaten but not bought. If an
        // earlier try ended without a sale, its entry at 3 is cut off first and doesn't stand
        // there twice.
        City(city).beatEnemys.resize(static_cast<std::size_t>(next));
        City(city).beatEnemys.push_back({EnemyStoreState::NeedBuy, store->PKID, false});
        SubbranchBuyEnemyStoreViewController::Instance().Open(city, next);
        Wait(0.6);
        const std::int64_t now = Now();
        if (auto& offer = SubbranchBuyEnemyStoreViewController::Instance(); offer.View) {
            Press(offer.View->GetNode().FindDeep("Buy"));
        }
        // The offer may have been refused, for a floor that is too low for instance, so the game
        // is asked whether the store is his before the price is booked.
        if (Subbranch::User().IsEnemyBuy(city, next)) {
            ledger.BuyRival(city, store->Price, now);
        }
        Wait(0.6);
        Tidy();
    }
    void BuyAsset() {
        Tell("buys an asset");
        auto& list = SubbranchAssetsListViewController::Instance();
        list.Open();
        Wait(0.6);
        const std::size_t before = Subbranch::User().assets.size();
        list.View->TurnToggle(Pick(3));
        Press(list.View->GetNode().FindDeep("Buy"));
        // Whether something was bought shows only in the number of assets. The newest one is the
        // last, and its price goes straight off the ledger.
        if (Subbranch::User().assets.size() > before) {
            const std::string& id = Subbranch::User().assets.back().id;
            ledger.diamonds -= GameDataManager::SubbranchAssetsCfgs().FindConfig(id)->ItemPrice;
        }
        Wait(0.6);
        Tidy();
    }

    // ---- the pop at the door
    void AnswerWelcome() {
        using Pop = SubbranchClaimPlaceAwardOfflineView;
        // Asked for anew each time, because the pop may be closed during any frame and a pointer
        // kept from before would then lead nowhere.
        const auto pop = [] {
            return PopManager::Instance().GetOpen<Pop>(PopName::SubbranchClaimPlaceAwardOfflineView);
        };
        Tell("is welcomed");
        const auto isWelcomed = [&] {
            if (PopManager::Instance().IsOpening(PopName::Pop_NewCusEnter)) {
                Wait(1.1);
                PopManager::Instance().Close(PopName::Pop_NewCusEnter); // a guest has introduced himself before
            }
            return pop() != nullptr;
        };
        ASSERT_TRUE(Until(isWelcomed)) << story << Do("tree CanvasRoot");
        Wait(0.5);
        switch (Pick(5)) {
        case 0:
            Tell("closes the welcome");
            pop()->Close();
            ledger.DeclineOffer();
            break;
        case 1:
            // He goes without an answer. Nothing is said to the ledger about the offer, so it has
            // to know by itself what becomes of it.
            return PutAside();
        case 2:
            Tell("leaves the film");
            // Set back to watching before he returns, as the other moves count on films being seen
            // to the end. The offer stays open in the ledger, and Act comes back here if it still
            // stands.
            Do("advert skip");
            Press(pop()->GetNode().FindDeep("Double"));
            Wait(3);
            Do("advert watch");
            return;
        case 3: {
            Tell("takes twice the welcome");
            Press(pop()->GetNode().FindDeep("Double"));
            // The first difference between bag and ledger is the payment itself. Check would fail
            // in that very frame, so there is none until TakeOffer has booked it.
            for (int frame = 0; frame < 1800 && Diamonds() == ledger.diamonds; ++frame) {
                Frame();
            }
            ledger.TakeOffer(true);
            break;
        }
        default:
            Tell("takes the welcome");
            Press(pop()->GetNode().FindDeep("Take"));
            ledger.TakeOffer(false);
        }
        Wait(1);
    }

    // ---- the map
    void LookAtMap() {
        Tell("looks at the map");
        auto& map = SubbranchMapViewController::Instance();
        map.OpenViewFromHall();
        ASSERT_TRUE(Until([&] { return map.View() != nullptr; }));
        // Told as soon as the map is there, before the wait for its opening to end, so that the
        // ledger counts at the second when the map appeared.
        ledger.CountRivals(Now());
        ASSERT_TRUE(Until([&] { return map.OpenOK(); }));
        Wait(1);
        const SubbranchAwardsView& income = map.View()->AwardsView();
        // Where the map says that there is nothing to take, the button is left alone; otherwise
        // the loop below would wait for a payment that never comes.
        if (!income.GetNode().Find("Panel/Nothing")->IsActive() && Press(&income.AdsButton().GetNode())) {
            Tell("takes all on the map");
            for (int frame = 0; frame < 1800 && Diamonds() == ledger.diamonds; ++frame) {
                Frame();
            }
            ledger.TakeAllOnMap(2, Now());
            Wait(1);
        }
    }

    void Act() {
        // Outside he turns the clock or restarts one time in five each. In the other three cases
        // he enters a city, and in one of these he looks at the map first.
        if (!ledger.Open()) {
            switch (Pick(5)) {
            case 0:
                return TurnClock();
            case 1:
                return Restart();
            case 2:
                LookAtMap();
                break;
            default:
                break;
            }
            return Enter(Pick(2));
        }
        // An open offer goes before all other moves, since its pop lies over the store and its
        // buttons.
        if (ledger.IsOffered()) {
            return AnswerWelcome();
        }
        const int floor = Pick(Subbranch::kFloors);
        // The number of labels is the weight of a move: managers and raising have three in twenty
        // each, the way home one. 18 and 19 are left for waiting, up to 29 s.
        switch (Pick(20)) {
        case 0:
            return GoHome();
        case 1:
            return Restart();
        case 2:
        case 3:
            return PutAside();
        case 4:
            return WatchForDouble();
        case 5:
            return TakeRivals();
        case 6:
            return BuyRival();
        case 7:
            return BuyAsset();
        case 8:
        case 9:
        case 10:
            return ChangeManager(floor);
        case 11:
        case 12:
            return Build(floor);
        case 13:
        case 14:
        case 15:
            return Raise(floor);
        case 16:
        case 17:
            return Collect(floor);
        default:
            Tell("waits");
            return Wait(Pick(30));
        }
    }
};

TEST_P(LedgerTest, EveryDiamondIsInTheBook) {
    constexpr int kSteps = 300;
    engine::Object book;
    // Called from the game's own second, while a step is still running. Look in Frame comes only
    // after the whole step.
    Moments::Of(Moment::EachSecond).Add(&book, [this] { ledger.LookAtWorks(Now()); });
    Do("clock 1800000000"); // the same days each time
    Do("enter");
    Do("advert watch");
    SubbranchMapViewController::CheckDeafultUnlock();
    Subbranch::User().cities.emplace_back(*Subbranch::GetCityConfig(1));
    GoodsBagUtility::Reputation().Add(300);
    // More than 32 bits can hold, so a sum cut short anywhere on the way shows up as a difference.
    GoodsBagUtility::Diamond().Add(5'000'000'000);
    for (const char* const id : {"1001", "1002", "1003", "1004", "1005", "2001", "2002", "3001"}) {
        Staff().AddShopManager(id);
    }
    Staff().SaveData();
    // After all the gifts, so that both books start from the same number.
    ledger.diamonds = Diamonds();
    seen = Now();
    for (const int city : {0, 1}) {
        City(city).hasBuyFlagShip = true;
        // Nothing is owed for the time before the test: the game and the ledger start counting for
        // a city from the same second.
        City(city).offlineTime = Now();
        ledger.Own(city, Now());
    }
    Subbranch::User().SaveData();
    for (int step = 0; step < kSteps && !HasFatalFailure(); ++step) {
        Act();
        Check();
    }

    std::set<std::string> managers, floors;
    // insert says false for what is in the set already. So a manager stands on one floor at most,
    // and a floor, written as city and number like "0 2", has one manager at most.
    for (const SubbranchPlacingShopManagerUserDataArgs& placing : Staff().placing) {
        EXPECT_TRUE(managers.insert(placing.id).second) << placing.id << " runs two floors";
        EXPECT_TRUE(floors.insert(Format("{} {}", placing.city, placing.floor)).second) << "two run one floor";
    }
    Wait(2);
    EXPECT_FALSE(TransitionTool::Instance()->IsInSight()) << "a screen stays covered";
}

// Each value is a seed, and so a whole life of up to 300 moves that can be played again exactly by
// running that one test.
INSTANTIATE_TEST_SUITE_P(Players, LedgerTest, testing::Values(1, 2));

} // namespace
} // namespace cafe
