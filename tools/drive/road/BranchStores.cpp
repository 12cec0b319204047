/*
 * Decides, one step per call, what he does in the branch stores. NextStep first answers screens
 * that have come up, then tries the deeds of NextDeed in order, and leaves when nothing has turned
 * up for a while. Deeds lead to a route from BranchRoutes, and Buy and Train both pass through
 * Lift. What must outlast a call lies in the members: Fight sets team_ for PlayContest, lifting_
 * ties an open panel to its owner, seen_ belongs to one visit and next_ to the pause after it.
 */
#include "drive/road/BranchStores.h"

#include "api/Branches.h"
#include "api/Matches.h"
#include "branches/Subbranch.h"
#include "branches/contest/SubbranchPKViewController.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/managers/SubbranchNewShopManagerUnlockView.h"
#include "branches/managers/SubbranchShopManagerUtility.h"
#include "branches/rivals/DebrisPool.h"
#include "branches/rivals/PKDebrisAwardChose.h"
#include "branches/stamina/SubbranchAddPKHPViewController.h"
#include "branches/stamina/SubbranchHpController.h"
#include "config/tables/GameSettings.h"
#include "config/tables/SubbranchCfgs.h"
#include "core/Saturating.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "drive/Finder.h"
#include "drive/road/BranchManagers.h"
#include "drive/road/BranchOffers.h"
#include "drive/road/BranchRoutes.h"
#include "drive/road/Errands.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "startup/GameDataManager.h"
#include "ui/TransitionTool.h"

#include <algorithm>

namespace drive {
namespace {

using namespace cafe;
using engine::Clock;
using engine::Node;
using Managers = SubbranchShopManagerUtility;

constexpr const char* kBeside = "tap 4 1100";

// As the screen says: "2/3". A tap may have missed a card that still glided.
std::size_t ChosenManagers() {
    // The number before the slash is taken: in "2/3" the slash is at 1, so the text "2" is read
    // and the answer is 2.
    const Node* const count = FindShown("Sheet/Team");
    const std::string text = count != nullptr ? count->Get<engine::Text>()->GetText() : "";
    return static_cast<std::size_t>(ExtendMethods::ToInt(text.substr(0, text.find('/'))));
}

// ---- his cities

int CityCount() {
    return static_cast<int>(Subbranch::User().cities.size());
}

// The latest one whose flagship store is his; -1: he has none.
int LatestStore() {
    // The last city in the list may still lack its flagship store, so this walks down from the
    // end. Of three cities with the first two bought, it gives 1; with an empty list it starts at
    // -1 and the loop never runs.
    int city = CityCount() - 1;
    while (city >= 0 && !Subbranch::GetCityUserData(city)->hasBuyFlagShip) {
        --city;
    }
    return city;
}

std::int64_t WaitingIn(int city) {
    return SubbranchPlaceAwardUtility::CheckCityOfflineAwardCanGet(city)
               ? SubbranchPlaceAwardUtility::GetTotalOfflineAwardAmount(city, GameDataManager::NowTimeStamp())
               : 0;
}

std::string LevelsOf(const SubbranchUserData_City& city) {
    std::string levels;
    for (const SubbranchUserData_City_Storefront& floor : city.storefronts) {
        // A floor not yet built counts as 0 rather than being left out, so every floor keeps its
        // place in the text and building one changes it.
        levels += Format(" {}", floor.hasBuild ? floor.level : 0);
    }
    return levels;
}

std::string LevelsOfManagers() {
    std::string levels;
    for (const SubbranchShopManagerUserDataArgs& manager : Managers::User().mgrs) {
        levels += Format(" {}", manager.level);
    }
    return levels;
}

// Seconds. He is back when the floor has risen that keeps him from the next rival or city.
double UntilNextLook(int city) {
    constexpr std::int64_t kAsARule = 300;
    const std::int64_t rises = city < 0 ? 0 : UntilWantedFloorIsReady(city);
    // The pause is never longer than 300: a floor ready in 120 seconds gives 120, one ready in 900
    // gives 300, and so does none at all.
    return static_cast<double>(rises > 0 ? std::min(rises, kAsARule) : kAsARule);
}

} // namespace

BranchStores::Step BranchStores::NextStep() {
    constexpr double kPatience = 8;
    const double now = Clock::Get().Real();
    const bool isThere = api::Branches::Get().IsOnShow();
    // The pause in next_ holds only while he is elsewhere. Once the branches are on show he goes
    // on, whatever the clock says.
    if (!api::Matches::Get().HasHistory(GameDataManager::GameSetting().unlockbranchcondition()) ||
        (!isThere && now < next_)) {
        return std::nullopt;
    }
    if (TransitionTool::Instance()->IsInSight()) {
        return kWait;
    }
    // Screens that came up by themselves are answered before any deed is considered, since a
    // deed's route may lie beneath them.
    if (const Step answer = isThere ? AnswerScreens() : std::nullopt) {
        return answer;
    }
    if (GameDataManager::Record<TutorialMissionUserData>().HasDone()) {
        return std::nullopt; // first he takes the award, which pays for more here
    }
    if (const Step deed = NextDeed()) {
        lastDeed_ = now;
        return deed;
    }
    // For 8 seconds after the last deed he stays and waits for something new. After that he buys
    // as one who is leaving. Such a purchase doesn't renew lastDeed_, so he keeps buying that way
    // until a deed turns up or nothing is left.
    if (isThere && now - lastDeed_ < kPatience) {
        return IsInReach("ClaimHint/Bubble") ? "tap ClaimHint/Bubble" : kWait; // there is always another one
    }
    const Step last = isThere ? Buy(LatestStore(), true) : std::nullopt;
    if (!last) {
        // Only here does a visit end: the pause is set and seen_ is emptied, so that next time the
        // levels in all cities are weighed afresh.
        next_ = now + UntilNextLook(LatestStore());
        seen_.clear();
    }
    return last;
}

BranchStores::Step BranchStores::NextDeed() {
    if (CityCount() == 0) {
        return Go({"WallButtons/Subbranch"});
    }
    const int city = LatestStore();
    if (city < 0) {
        return Buy(city, false);
    }
    // The order is the ranking: the first deed that answers a step wins, and those after it aren't
    // even asked. Buying comes last, after everything that brings in income, managers or contest
    // wins.
    const std::function<Step()> deeds[] = {
        [&] { return CollectIncome(); },         [&] { return BranchManagers::Hire(city, likesFilms_); },
        [&] { return BranchManagers::Place(); }, [&] { return TrainForMission(city); },
        [&] { return Challenge(city); },         [&] { return WinContracts(); },
        [&] { return DoubleIncome(city); },      [&] { return Buy(city, false); },
    };
    for (const auto& deed : deeds) {
        if (const Step step = deed()) {
            return step;
        }
    }
    return std::nullopt;
}

// ---- income

// A film brings that of all cities, doubled. Without one he goes to each where enough lies for the way.
BranchStores::Step BranchStores::CollectIncome() const {
    constexpr std::int64_t kTrifle = 1000; // so small a part of all that he would have then
    std::int64_t all = 0, most = 0;
    int richest = 0;
    for (int city = 0; city < CityCount(); ++city) {
        const std::int64_t waiting = WaitingIn(city);
        all = Plus(all, waiting);
        // A tie keeps the earlier city, because only a larger amount replaces it.
        richest = waiting > most ? city : richest;
        most = std::max(most, waiting);
    }
    // With 900000 diamonds and 60000 and 40000 waiting, the limit is 1000000 / 1000 = 1000, and
    // 60000 is worth the way. When the sum is below 1000 the limit rounds down to 0, so the test
    // for nothing at all is needed to keep him from going for 0.
    if (all == 0 || most < Plus(Diamonds(), all) / kTrifle) {
        return std::nullopt;
    }
    return likesFilms_ ? Go(OnMap({"SubbranchMapView/Frame/Income", "Awards/Panel/Film"})) : Go(InStore(richest, {}));
}

// While he is away, too.
BranchStores::Step BranchStores::DoubleIncome(int city) const {
    constexpr std::int64_t kEnough = 4 * 3600;
    // Films are the only way to double here, so without them the deed is skipped. With 3 hours
    // left he goes for another, with 5 he doesn't.
    const bool isOpen = likesFilms_ && Subbranch::User().IsForntBuy(0, 1) && Subbranch::User().IsForntBuy(city, 0);
    return isOpen && Subbranch::GetCityUserData(city)->GetTargetCityDoubleAwardRemainTime() < kEnough
               ? Go(InStore(city, {"DoubleAward", "SubbranchDoubleFloorAwardView/Panel/Inner/Film"}))
               : std::nullopt;
}

// ---- contests

// Strong ones learn nothing for the next rival, but the mission may ask for it.
BranchStores::Step BranchStores::TrainForMission(int city) {
    return IsAskedFor(ActionConditionTypeEnum::LvUpShopMgr) ? Train(city, BranchManagers::CheapestOfAll())
                                                            : std::nullopt;
}

BranchStores::Step BranchStores::Challenge(int city) {
    const std::optional<BranchContest> contest = BranchContest::NextRival(city);
    if (!contest) {
        return std::nullopt;
    }
    // When the rival is still too strong, he trains the manager who helps against him most
    // cheaply. If there is nobody to train, Train answers none and the next deed gets its turn.
    return contest->isWinnable ? Fight(*contest) : Train(city, BranchManagers::CheapestAgainst(contest->rival));
}

// With the stamina that he doesn't need for the next rival.
BranchStores::Step BranchStores::WinContracts() {
    constexpr int kForRival = 3;
    const std::optional<BranchContest> contest = BranchContest::Gathering();
    // Three points stay in reserve for the next rival: a contest that costs 2 is begun with 5. A
    // film that can refill the stamina makes the reserve unnecessary.
    return contest && (SubbranchHpController::Count() >= contest->stamina + kForRival || HasFilmForStamina())
               ? Fight(*contest)
               : std::nullopt;
}

BranchStores::Step BranchStores::Fight(const BranchContest& contest) {
    std::vector<Stop> start = contest.start;
    if (SubbranchHpController::Count() < contest.stamina) {
        if (!HasFilmForStamina()) {
            return std::nullopt; // it comes back while he is away
        }
        start.emplace_back("SubbranchAddPKHPView/Panel/Inner/Film"); // comes up when he begins without it
    }
    // The team is noted on each step towards the contest, since PlayContest knows of it only
    // through team_.
    team_ = contest.team;
    return Go(AtRivals(contest.rival.city, start));
}

bool BranchStores::HasFilmForStamina() const {
    return likesFilms_ && SubbranchAddPKHPViewController::FilmsLeft() > 0;
}

BranchStores::Step BranchStores::PlayContest() {
    // The buttons that end a contest or let it run by itself come before choosing the team, so a
    // finished one is left at once.
    for (const char* const button : {"WonButtons/Done", "LostButtons/Leave", "Controls/Auto"}) {
        if (IsInReach(button)) {
            return Format("tap {}", button);
        }
    }
    if (!IsInReach("Ready")) {
        return kWait;
    }
    // The count comes from the screen and not from the taps sent. If it says 1, team_[1] is next,
    // and a tap that missed is simply made again. An empty team goes straight to Ready.
    const std::size_t chosen = ChosenManagers();
    if (chosen >= team_.size()) {
        return "tap Ready";
    }
    const std::string card = "Card_" + team_[chosen];
    if (IsInReach(card)) {
        return "tap " + card;
    }
    // Any card in sight serves as the place to take hold of the list.
    for (const SubbranchShopManagerUserDataArgs& other : Managers::User().mgrs) { // he leafs down, then up again
        if (const std::string seen = "Card_" + other.id; IsInReach(seen)) {
            constexpr int kTurns = 5;
            const engine::Vec2 from = FindOnScreen(seen);
            // Five drags go one way and five the other: searches_ 0 to 4 give -220, 5 to 9 give
            // 220, and 10 begins again. The counter runs on from one sought card to the next
            // within a contest.
            const float way = searches_++ / kTurns % 2 == 0 ? -220.0F : 220.0F;
            return Format("drag {0:.0f} {1:.0f} {0:.0f} {2:.0f} 0.4", from.x, from.y, from.y + way);
        }
    }
    return kWait;
}

// The best manager whose pieces he doesn't have yet.
BranchStores::Step BranchStores::TakeContract() const {
    const DebrisPool::List cards = DebrisPool::GetWaiting();
    const auto worth = [](const PKDebrisPoolCfg* card) {
        // A card whose pieces are complete ranks as -1, below any other with a rank of 0 or more,
        // and is taken only when nothing better is on offer.
        return Managers::HasAllPieces(card->DebrisID) ? -1 : Managers::GetRankByDebrisGoodsID(card->DebrisID);
    };
    const auto best = std::ranges::max_element(cards, {}, worth) - cards.begin();
    // The cards on screen are numbered from 1, so the third in the list is Cards/3. Of equals the
    // first one wins.
    const std::string card = Format("Cards/{}", best + 1);
    return IsInReach(card) ? "tap " + card : kWait;
}

// ---- purchases

BranchStores::Step BranchStores::Train(int city, const std::string& id) {
    // An empty id means that there is nobody to train.
    return id.empty() ? std::nullopt : Lift(id, [&] { return BranchManagers::Train(city, id); });
}

BranchStores::Step BranchStores::Buy(int city, bool isLeaving) {
    const std::optional<BranchOffer> offer = BestOffer(city, seen_, isLeaving);
    const auto& store = SubbranchFlagshipStoreViewController::Instance();
    // If the best offer that pays back lies in another city, the open one has nothing better left.
    // Marking it as seen keeps its levels out of BestOffer for the rest of the visit, so he
    // doesn't go to and fro. What he wants for itself has a payback of 0 and marks nothing.
    if (offer && offer->payback > 0 && store.IsOpen() && store.CurrentCity() != offer->city) {
        seen_.insert(*store.CurrentCity());
    }
    return offer ? Lift(offer->what, offer->go) : std::nullopt;
}

// Level by level, as long as nothing else is better.
BranchStores::Step BranchStores::Lift(const std::string& what, const std::function<Step()>& go) {
    // The button looks the same for everyone, so lifting_ tells whose panel it is. With one open
    // for A while B is now the best, he taps beside it; when the button is gone, lifting_ becomes
    // B and the way to B begins.
    if (IsInReach("Buttons/Lift")) {
        return lifting_ == what ? "tap Buttons/Lift" : kBeside;
    }
    lifting_ = what;
    return go();
}

// ---- what comes up by itself

BranchStores::Step BranchStores::AnswerScreens() {
    if (SubbranchPKViewController::Instance().IsPlaying()) {
        return PlayContest();
    }
    // No contest is running, so the search for cards starts from its first direction in the next
    // one.
    searches_ = 0;
    if (likesFilms_ && IsInReach("Double")) {
        return "tap Double";
    }
    if (engine::Scene::Get().FindFirst<SubbranchNewShopManagerUnlockView>() != nullptr) {
        return IsInReach("Buttons/Take") ? "tap Buttons/Take" : "tap 320 300";
    }
    if (engine::Scene::Get().FindFirst<PKDebrisAwardChose>() != nullptr) {
        return TakeContract();
    }
    // The exchange stands first so that the flag is cleared even when Close isn't in reach;
    // otherwise a later, unrelated Close would be tapped.
    if (std::exchange(hasAppointed_, false) && IsInReach("Close")) {
        return "tap Close"; // or he would choose once more for the same floor
    }
    if (IsInReach("Appoint")) {
        hasAppointed_ = true;
        return "tap Appoint";
    }
    return IsInReach("Take") ? Step("tap Take") : std::nullopt;
}

// ---- for the diary

std::string BranchStores::Estate() {
    std::string all;
    for (int index = 0; index < CityCount(); ++index) {
        const auto& floors = Subbranch::GetCityUserData(index)->storefronts;
        all += Format("{} floors, {} rivals; ",
                      std::ranges::count(floors, true, &SubbranchUserData_City_Storefront::hasBuild),
                      Subbranch::GetEnemyStoreHasBuyCount(index));
    }
    return all;
}

std::string BranchStores::Levels() {
    std::string levels;
    for (const SubbranchUserData_City& city : Subbranch::User().cities) {
        levels += LevelsOf(city);
    }
    return levels + LevelsOfManagers();
}

std::string BranchStores::Worth() {
    // There must be at least one city. This takes the last in the list, even if its flagship store
    // isn't his yet, unlike LatestStore.
    const SubbranchUserData_City& city = Subbranch::User().cities.back();
    return Format("{} {} rivals, floors{}, managers{}, {} diamonds, {} a second", city.ID,
                  Subbranch::GetEnemyStoreHasBuyCount(CityCount() - 1), LevelsOf(city), LevelsOfManagers(),
                  ExtendMethods::ToBigNumStr(Diamonds()), ExtendMethods::ToBigNumStr(std::llround(DiamondsASecond())));
}

std::int64_t BranchStores::PriceOfAll() {
    // The qualifier is needed: without it the name would mean this member, which takes no
    // argument.
    return CityCount() == 0 ? 0 : drive::PriceOfAll(LatestStore());
}

bool BranchStores::CanBuy() {
    // Asks as if he were leaving and had seen no city yet, so the answer doesn't depend on any
    // visit in progress.
    return CityCount() > 0 && BestOffer(LatestStore(), {}, true);
}

} // namespace drive
