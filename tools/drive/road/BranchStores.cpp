#include "drive/road/BranchStores.h"

#include "api/Branches.h"
#include "api/Matches.h"
#include "branches/Subbranch.h"
#include "branches/appointing/ShopManagerLevelUpPurchaseOperation.h"
#include "branches/appointing/lists/SubbranchShopManagerView.h"
#include "branches/contest/SubbranchPKViewController.h"
#include "branches/contest/SubbranchPKViewModel.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/income/SubbranchPlaceAwardUtility.h"
#include "branches/managers/SubbranchFindShopManagerViewModel.h"
#include "branches/managers/SubbranchNewShopManagerUnlockView.h"
#include "branches/rivals/PKDebrisAwardChose.h"
#include "branches/stamina/SubbranchHpController.h"
#include "config/tables/GameSettings.h"
#include "config/tables/SubbranchCfgs.h"
#include "config/tables/TutorialMissionCfgs.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "drive/Finder.h"
#include "drive/road/BranchOffers.h"
#include "drive/road/BranchRoutes.h"
#include "drive/road/Errands.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "engine/time/Clock.h"
#include "goods/conditions/ConditionHelper.h"
#include "guide/chain/TutorialMissionUserData.h"
#include "startup/GameDataManager.h"
#include "ui/TransitionTool.h"

#include <algorithm>

namespace drive {
namespace {

using namespace cafe;
using engine::Clock;
using engine::Node;
using Step = std::optional<std::string>;
using Managers = SubbranchShopManagerUtility;

// ---- contests

// Who fights the rounds, by their order: the weakest who wins, or else whom he can spare. Answers the wins to expect.
int ChooseTeam(const SubbranchPKViewModel& rival, std::vector<std::string>& team) {
    SubbranchPKViewModel model = rival;
    const std::vector<PKEventType> rounds = model.Rounds();
    int wins = 0;
    for (std::size_t i = 0; i < rounds.size() && i < model.enemyShopMemberList.size(); ++i) {
        const PKEventType kind = rounds[i] == PKEventType::PKEventUnknown ? PKEventType::PKEventBusiness : rounds[i];
        std::vector<SubbranchPKViewModel::Member> free = model.GetUnLockShopMember(kind);
        std::erase_if(free, [&](const auto& each) { return std::ranges::find(team, each->ID) != team.end(); });
        if (free.empty()) {
            return 0;
        }
        const int strength = model.enemyShopMemberList[i].Strength(kind);
        const auto winner =
            std::find_if(free.rbegin(), free.rend(), [&](const auto& each) { return each->Strength(kind) > strength; });
        wins += winner != free.rend() && rounds[i] != PKEventType::PKEventUnknown ? 1 : 0;
        team.push_back(winner != free.rend() ? (*winner)->ID : free.back()->ID);
    }
    return wins;
}
bool IsStrongEnough(const SubbranchPKViewModel& rival) {
    std::vector<std::string> team;
    return ChooseTeam(rival, team) * 2 > static_cast<int>(rival.Rounds().size());
}

// As the screen says: "2/3". A tap may have missed a card that still glided.
std::size_t ChosenManagers() {
    const Node* const count = FindShown("Sheet/Team");
    const std::string text = count != nullptr ? count->Get<engine::Text>()->GetText() : "";
    return static_cast<std::size_t>(ExtendMethods::ToInt(text.substr(0, text.find('/'))));
}

// ---- purchases

Step Buy(int city, bool isLeaving) {
    const std::optional<BranchOffer> offer = BestOffer(city, isLeaving);
    return offer ? offer->go() : std::nullopt;
}

// What the stores have earned while he was away lies in the flagship store.
Step CollectIncome(int city) {
    const bool isThere = SubbranchFlagshipStoreViewController::Instance().IsOpen();
    return !isThere && SubbranchPlaceAwardUtility::CheckCityOfflineAwardCanGet(city) ? Go(InStore(city, {}))
                                                                                     : std::nullopt;
}

// ---- managers

// In that list, which shows these. None: it isn't open.
Step TapManager(const std::string& id, const char* list, const std::vector<SubbranchShopManagerViewModel>& listed) {
    if (!IsOnScreen(list)) {
        return std::nullopt;
    }
    constexpr std::ptrdiff_t kInRow = 3;
    const auto place = std::ranges::find(listed, id, &SubbranchShopManagerViewModel::characterID) - listed.begin();
    const Stop card("Card_" + id, "Managers/List", Part(place / kInRow, (std::ssize(listed) - 1) / kInRow + 1));
    return Way{std::nullopt, {card}}.StepInReach();
}

Step Hire(int city) {
    using Fair = SubbranchFindShopManagerViewModel;
    if (Fair::FreeTimesRemain() > 0) {
        return Go(InStore(city, {"Tabs/FindShopManager", "Street/Hire"}));
    }
    return Fair::Button2UnlockRemain() < 1 ? Go(InStore(city, {"Tabs/FindShopManager", "Salon/Hire"})) : std::nullopt;
}

Step Appoint(int city) {
    const auto& staff = Managers::User().mgrs;
    const auto free =
        std::ranges::find_if(staff, [](const auto& each) { return Managers::GetUsing(each.id) == nullptr; });
    for (int floor = Subbranch::kFloors; free != staff.end() && floor-- > 0;) {
        const auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
        if (data == nullptr || !data->hasBuild || Managers::GetUsing(city, floor) != nullptr) {
            continue;
        }
        const bool isBuilding = data->buildEndTime > GameDataManager::NowTimeStamp();
        const Step tap = TapManager(free->id, "Pop_SubbranchShopManagerSelectListView",
                                    SubbranchShopManagerViewModel::MGetOwned(""));
        return tap ? tap
                   : GoToFloor(city, floor,
                               isBuilding ? "Floor/Site/Building/Manager" : "Floor/Room/Store/Scene/ClickShopManager",
                               {});
    }
    return std::nullopt;
}

// Whose next level is the cheapest that he can have; empty: he can have none.
std::string CheapestToTrain() {
    std::string id;
    std::int64_t best = Diamonds();
    for (const SubbranchShopManagerUserDataArgs& manager : Managers::User().mgrs) {
        const ShopManagerLevelUpPurchaseOperation level(manager.id);
        if (level.IsReadyForLevel() && level.GetDiamondPrice() <= best &&
            ConditionHelper::GetNotMeetCondition(level.GetPurchaseCondition()) == nullptr) {
            best = level.GetDiamondPrice();
            id = manager.id;
        }
    }
    return id;
}

Step Train(int city) {
    const std::string id = CheapestToTrain();
    if (id.empty()) {
        return std::nullopt;
    }
    const Step tap = TapManager(id, "SubbranchShopManagerInfoListView", SubbranchShopManagerViewModel::MGetModels());
    return tap ? tap : Go(InStore(city, {"Tabs/ShopManagers"}));
}

// Strong ones learn nothing for the next rival, but the mission may ask for it.
Step TrainForMission(int city) {
    const TutorialMissionCfg* const mission = GameDataManager::Record<TutorialMissionUserData>().Mission();
    const bool isAsked =
        mission != nullptr && mission->actiontype() == engine::EnumName(ActionConditionTypeEnum::LvUpShopMgr);
    return isAsked ? Train(city) : std::nullopt;
}

Step Challenge(int city) {
    const int next = Subbranch::GetEnemyStoreHasBuyCount(city);
    const SubbranchCfg_EnemyCfgs* const store = Subbranch::GetEnemyStore(city, next);
    const bool isBeaten = Subbranch::GetEnemyStoreHasBeatSuccCount(city) > next;
    if (store == nullptr || isBeaten || !Subbranch::User().IsForntBuy(city, 0)) {
        return std::nullopt;
    }
    const SubbranchPKViewModel rival = SubbranchPKViewModel::AgainstRival(city, next);
    if (!IsStrongEnough(rival)) {
        return Train(city);
    }
    return SubbranchHpController::Count() >= rival.branchPkCfg.HPPrice ? Go(AtRivals(city, {store->Name, "Start"}))
                                                                       : std::nullopt;
}

// With the stamina that he doesn't need for the next rival.
Step WinContracts(int city) {
    const PkDebrisCfgs& gathering = Subbranch::GetCityConfig(city)->PkDebrisCfgs.front();
    constexpr int kForRival = 3;
    const bool isOpen = Subbranch::User().IsEnemyBuy(city, gathering.UnLockIndex) &&
                        Subbranch::GetCityUserData(city)->PkSurplusNum > 0 &&
                        SubbranchHpController::Count() >= gathering.HPPrice + kForRival;
    return isOpen && IsStrongEnough(SubbranchPKViewModel::AgainstRival(
                         city, Subbranch::GetCityUserData(city)->GetLastUnlockEnemyIndex()))
               ? Go(AtRivals(city, {"SpecialPlace", "Start"}))
               : std::nullopt;
}

// The latest flagship store, or the next one that he may buy.
bool CanBuyFlagship(int city) {
    const SubbranchCfg& config = *Subbranch::GetCityConfig(city);
    return !Subbranch::GetCityUserData(city)->hasBuyFlagShip && config.UnlockPrice <= Diamonds() &&
           ConditionHelper::GetNotMeetCondition(config.Unlocks) == nullptr;
}

Step BuyFlagship(int city) {
    const std::string name(Subbranch::CityName(city));
    return CanBuyFlagship(city) ? Go({"WallButtons/Subbranch", "Window_SubbranchEnemyStoreMapView/Frame/Back", "ToMap",
                                      "At_" + name + "/" + name, "Purchase"})
                                : std::nullopt;
}

int LatestStore() {
    int city = static_cast<int>(Subbranch::User().cities.size()) - 1;
    while (city > 0 && !Subbranch::GetCityUserData(city)->hasBuyFlagShip) {
        --city;
    }
    return city;
}

} // namespace

BranchStores::Step BranchStores::NextStep() {
    constexpr double kBetweenLooks = 300, kPatience = 20;
    const double now = Clock::Get().Real();
    const bool isThere = api::Branches::Get().IsOnShow();
    if (!api::Matches::Get().HasHistory(GameDataManager::GameSetting().unlockbranchcondition()) ||
        (!isThere && now - left_ < kBetweenLooks)) {
        return std::nullopt;
    }
    if (TransitionTool::Instance()->IsInSight()) {
        return kWait;
    }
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
    if (isThere && now - lastDeed_ < kPatience) {
        return kWait;
    }
    const Step last = isThere ? Buy(LatestStore(), true) : std::nullopt;
    if (!last) {
        left_ = now;
    }
    return last;
}

BranchStores::Step BranchStores::NextDeed() const {
    if (Subbranch::User().cities.empty()) {
        return Go({"WallButtons/Subbranch"});
    }
    const int newest = static_cast<int>(Subbranch::User().cities.size()) - 1, city = LatestStore();
    if (const Step step = BuyFlagship(newest)) {
        return step;
    }
    if (!Subbranch::GetCityUserData(city)->hasBuyFlagShip) {
        return std::nullopt;
    }
    if (IsInReach("ClaimHint/Bubble")) {
        return "tap ClaimHint/Bubble";
    }
    for (Step (*const deed)(int) : {CollectIncome, Hire, Appoint, TrainForMission, Challenge, WinContracts}) {
        if (const Step step = deed(city)) {
            return step;
        }
    }
    return Buy(city, false);
}

BranchStores::Step BranchStores::AnswerScreens() {
    if (SubbranchPKViewController::Instance().IsPlaying()) {
        return PlayContest();
    }
    searches_ = 0;
    if (engine::Scene::Get().FindFirst<SubbranchNewShopManagerUnlockView>() != nullptr) {
        return IsInReach("Buttons/Take") ? "tap Buttons/Take" : "tap 320 300";
    }
    if (engine::Scene::Get().FindFirst<PKDebrisAwardChose>() != nullptr) {
        return IsInReach("Cards/1") ? "tap Cards/1" : kWait;
    }
    if (std::exchange(hasAppointed_, false) && IsInReach("Close")) {
        return "tap Close"; // or he would choose once more for the same floor
    }
    if (IsInReach("Appoint")) {
        hasAppointed_ = true;
        return "tap Appoint";
    }
    if (IsInReach("Buttons/Lift")) { // one level, then he reckons again
        hasLifted_ = !hasLifted_;
        return hasLifted_ ? "tap Buttons/Lift" : "tap 4 1100";
    }
    hasLifted_ = false;
    return IsInReach("Take") ? Step("tap Take") : std::nullopt;
}

BranchStores::Step BranchStores::PlayContest() {
    for (const char* const button : {"WonButtons/Done", "LostButtons/Leave", "Controls/Auto"}) {
        if (IsInReach(button)) {
            return Format("tap {}", button);
        }
    }
    if (!IsInReach("Ready")) {
        return kWait;
    }
    std::vector<std::string> team;
    const int city = LatestStore();
    const int next = std::min(Subbranch::GetEnemyStoreHasBuyCount(city), Subbranch::GetEnemyStoreConfigCount(city) - 1);
    ChooseTeam(SubbranchPKViewModel::AgainstRival(city, next), team);
    std::vector<std::string> all = team;
    std::ranges::transform(Managers::User().mgrs, std::back_inserter(all), &SubbranchShopManagerUserDataArgs::id);
    const auto needed = std::min(team.size(), SubbranchPKViewModel::AgainstRival(city, next).Rounds().size());
    const std::size_t chosen = ChosenManagers();
    if (chosen < needed) {
        const std::string card = "Card_" + team[chosen];
        if (IsInReach(card)) {
            return "tap " + card;
        }
        for (const std::string& other : all) { // he leafs down through the list, then up again
            if (const std::string seen = "Card_" + other; IsInReach(seen)) {
                constexpr int kTurns = 5;
                const engine::Vec2 from = FindOnScreen(seen);
                const float way = searches_++ / kTurns % 2 == 0 ? -220.0F : 220.0F;
                return Format("drag {0:.0f} {1:.0f} {0:.0f} {2:.0f} 0.4", from.x, from.y, from.y + way);
            }
        }
        return kWait;
    }
    return "tap Ready";
}

std::string BranchStores::Estate() {
    std::string all;
    for (const SubbranchUserData_City& city : Subbranch::User().cities) {
        const int index = static_cast<int>(&city - Subbranch::User().cities.data());
        const auto built = std::ranges::count_if(city.storefronts, [](const auto& floor) { return floor.hasBuild; });
        all += Format("{}{} {} floors, {} rivals", all.empty() ? "" : "; ", city.ID, built,
                      Subbranch::GetEnemyStoreHasBuyCount(index));
    }
    return all;
}

std::string BranchStores::Levels() {
    std::string levels;
    for (const SubbranchUserData_City& city : Subbranch::User().cities) {
        for (const SubbranchUserData_City_Storefront& floor : city.storefronts) {
            levels += Format(" {}", floor.hasBuild ? floor.level : 0);
        }
    }
    levels += "; managers";
    for (const SubbranchShopManagerUserDataArgs& manager : Managers::User().mgrs) {
        levels += Format(" {}", manager.level);
    }
    return levels;
}

std::string BranchStores::Worth() {
    return Format("levels{}, {} diamonds, {:.1f} a second", Levels(), Diamonds(), DiamondsASecond());
}

bool BranchStores::CanBuy() {
    if (Subbranch::User().cities.empty()) {
        return false;
    }
    const int newest = static_cast<int>(Subbranch::User().cities.size()) - 1;
    return CanBuyFlagship(newest) || (Subbranch::GetCityUserData(LatestStore())->hasBuyFlagShip &&
                                      (BestOffer(LatestStore(), true) || !CheapestToTrain().empty()));
}

} // namespace drive
