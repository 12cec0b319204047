/*
 * Finds the next step for hiring, placing and training shop managers. A call answers one step and
 * keeps no memory: the game's state is read anew each time, so a longer job, such as moving a
 * manager, is done over several calls. Steps that need a list tap the manager's card if that list
 * is on the screen, and otherwise go to where it is opened. The Cheapest functions choose whom to
 * hand to Train.
 */
#include "drive/road/BranchManagers.h"

#include "branches/Subbranch.h"
#include "branches/appointing/ShopManagerLevelUpPurchaseOperation.h"
#include "branches/appointing/lists/SubbranchShopManagerView.h"
#include "branches/income/SubbranchFormula.h"
#include "branches/managers/SubbranchFindShopManagerViewModel.h"
#include "config/tables/ShopManagerCfgs.h"
#include "drive/Finder.h"
#include "drive/road/BranchOffers.h"
#include "drive/road/BranchRoutes.h"
#include "drive/road/Errands.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"

#include <algorithm>

namespace drive {
namespace {

using namespace cafe;
using Managers = SubbranchShopManagerUtility;
using Step = BranchManagers::Step;

// In that list, which shows these. None: it isn't open.
Step TapManager(const std::string& id, const char* list, const std::vector<SubbranchShopManagerViewModel>& listed) {
    // Tells Appoint and Train to open the list first.
    if (!IsOnScreen(list)) {
        return std::nullopt;
    }
    constexpr std::ptrdiff_t kInRow = 3;
    const auto place = std::ranges::find(listed, id, &SubbranchShopManagerViewModel::characterID) - listed.begin();
    // The card's row out of the number of rows, rounded up. With seven managers, the one at index
    // 4 is in row 4 / 3 = 1 of (7 - 1) / 3 + 1 = 3.
    const Stop card("Card_" + id, "Managers/List", Part(place / kInRow, (std::ssize(listed) - 1) / kInRow + 1));
    return Way{std::nullopt, {card}}.StepInReach();
}

// ---- who runs which floor

struct Post {
    std::string id; // of the manager
    int city, floor;
    double worth; // diamonds a second, with him
};

// All that could be, the best first.
std::vector<Post> AllPosts() {
    std::vector<Post> all;
    for (int city = 0; std::cmp_less(city, Subbranch::User().cities.size()); ++city) {
        for (int floor = 0; floor < Subbranch::kFloors; ++floor) {
            const auto* const data = Subbranch::GetCityStorefrontUserData(city, floor);
            if (data == nullptr || !data->hasBuild) {
                continue;
            }
            const SubbranchCfg_FlagshipCfgs& config = *Subbranch::GetCityStorefrontConfig(city, floor);
            // Award per second of delay. Both are cast before the division, or whole numbers would
            // lose the fraction.
            const double alone = static_cast<double>(SubbranchFormula::GetPerAwardBase(config, data->level)) /
                                 static_cast<double>(SubbranchFormula::GetSecondDelay(config, data->level));
            for (const SubbranchShopManagerUserDataArgs& manager : Managers::User().mgrs) {
                const bool isMadeFor = Managers::IsMadeFor(manager.id, data->id);
                // In a store he isn't made for, his skill changes nothing, so the factor is 1.
                const double skill = isMadeFor ? Managers::GetSkill(manager.id)->GetSkillDiamondBenefitMultiple() : 1;
                all.push_back({manager.id, city, floor, alone * skill});
            }
        }
    }
    // Stable, so posts of equal worth keep their order by city, floor and manager, and repeated
    // calls come to the same plan.
    std::ranges::stable_sort(all, std::greater(), &Post::worth);
    return all;
}

// To the manager of a floor, or to the choice of one.
Step GoToManager(int city, int floor, const std::vector<Stop>& doing) {
    // A floor under construction has its manager at another node. The floor must have user data
    // here, as it is read without a check.
    const bool isBuilding =
        Subbranch::GetCityStorefrontUserData(city, floor)->buildEndTime > GameDataManager::NowTimeStamp();
    return GoToFloor(city, floor,
                     isBuilding ? "Floor/Site/Building/Manager" : "Floor/Room/Store/Scene/ClickShopManager", doing);
}

Step Appoint(const Post& post) {
    const Step tap =
        TapManager(post.id, "Pop_SubbranchShopManagerSelectListView", SubbranchShopManagerViewModel::MGetOwned(""));
    return tap ? tap : GoToManager(post.city, post.floor, {});
}

Step Dismiss(const Managers::Placing& placing) {
    // A placing names its city by ID, while the routes want the index.
    return GoToManager(Subbranch::CityOf(placing.city), placing.floor, {"Buttons/Dismiss"});
}

// ---- levels

bool CanTrain(const std::string& id) {
    const ShopManagerLevelUpPurchaseOperation level(id);
    // The price is checked against what he has now, so who can be trained changes with his
    // diamonds. A null condition means that none is unmet.
    return level.IsReadyForLevel() && level.GetDiamondPrice() <= Diamonds() &&
           ConditionHelper::GetNotMeetCondition(level.GetPurchaseCondition()) == nullptr;
}

// At his highest level he wins one of the rounds.
bool CanEverWin(const std::string& id, const SubbranchPKViewModel& rival) {
    const ShopManagerCfg_Lv& best = GameDataManager::ShopManagerCfgs().FindConfig(id)->Lv.back();
    PKShopMemberInfo member;
    member.Business = best.Business;
    member.Negotiate = best.Negotiate;
    member.Management = best.Management;
    const std::vector<PKEventType> rounds = rival.Rounds();
    // Goes as far as the shorter of the two lists, so each round has an opponent.
    for (std::size_t i = 0; i < std::min(rounds.size(), rival.enemyShopMemberList.size()); ++i) {
        // Equal strength is no win.
        if (member.Strength(rounds[i]) > rival.enemyShopMemberList[i].Strength(rounds[i])) {
            return true;
        }
    }
    return false;
}

template <class F>
std::string Cheapest(F&& isWanted) {
    std::string id;
    std::int64_t best = 0;
    for (const SubbranchShopManagerUserDataArgs& manager : Managers::User().mgrs) {
        const std::int64_t price = ShopManagerLevelUpPurchaseOperation(manager.id).GetDiamondPrice();
        // An empty id marks that nobody is found yet; without that test the initial best of 0
        // would turn down each price. Of equal prices the first manager stays.
        if (CanTrain(manager.id) && isWanted(manager.id) && (id.empty() || price < best)) {
            best = price;
            id = manager.id;
        }
    }
    return id;
}

} // namespace

Step BranchManagers::Hire(int city, bool likesFilms) {
    using Fair = SubbranchFindShopManagerViewModel;
    // True while at least one manager in the table still lacks pieces.
    const bool isAnybodyMissing = !std::ranges::all_of(GameDataManager::ShopManagerCfgs().DesList(),
                                                       &Managers::HasAllPieces, &ShopManagerCfg::UnlockGoodsID);
    // Free tries are used whatever he likes. Beyond them he needs to like films, to have pieces
    // missing and to have tries left today.
    if (Fair::FreeTimesRemain() > 0 || (likesFilms && isAnybodyMissing && Fair::DayTimesRemain() > 0)) {
        return Go(InStore(city, {"Tabs/FindShopManager", "Street/Hire"}));
    }
    return Fair::Button2UnlockRemain() < 1 ? Go(InStore(city, {"Tabs/FindShopManager", "Salon/Hire"})) : std::nullopt;
}

// Goes through the pairs from the best down and gives each manager and each floor to the first
// pair that has both free. The first pair that isn't in place yet and is worth a change decides
// the step.
Step BranchManagers::Place() {
    constexpr double kTrifle = 0.05; // of all that he earns
    // At 200 diamonds a second, a change has to bring at least 10 more.
    const double worthIt = DiamondsASecond() * kTrifle;
    std::vector<std::string> placed;
    std::vector<std::pair<int, int>> taken;
    for (const Post& post : AllPosts()) {
        const std::pair place(post.city, post.floor);
        if (std::ranges::find(placed, post.id) != placed.end() || std::ranges::find(taken, place) != taken.end()) {
            continue;
        }
        // Noted before it is known whether anybody moves: a pair that stays as it is must keep
        // both from the weaker pairs below.
        placed.push_back(post.id);
        taken.push_back(place);
        const auto* const here = Managers::GetUsing(post.city, post.floor);
        const auto* const there = Managers::GetUsing(post.id);
        if (here == nullptr && there == nullptr) {
            // With both free there is nothing to lose, so the gain isn't compared with the trifle.
            return Appoint(post);
        }
        const double now = here != nullptr ? SubbranchFormula::GetPerSecOfflineAwardWithBuff(post.city, post.floor) : 0;
        if ((here != nullptr && here->id == post.id) || post.worth - now < worthIt) {
            continue;
        }
        // He leaves his old floor first, and a later call clears the new one if somebody is there.
        // Once both are free, the branch above appoints him, so a swap can take three steps.
        if (const Step step = Dismiss(there != nullptr ? *there : *here)) {
            return step;
        }
    }
    return std::nullopt;
}

Step BranchManagers::Train(int city, const std::string& id) {
    // Cheapest answers an empty id when it finds nobody, and that may be passed on here as it is.
    if (id.empty()) {
        return std::nullopt;
    }
    const Step tap = TapManager(id, "SubbranchShopManagerInfoListView", SubbranchShopManagerViewModel::MGetModels());
    return tap ? tap : Go(InStore(city, {"Tabs/ShopManagers"}));
}

std::string BranchManagers::CheapestAgainst(const SubbranchPKViewModel& rival) {
    // Limited to those who can be trained right now, since Cheapest tests that first.
    return Cheapest([&rival](const std::string& id) { return CanEverWin(id, rival); });
}
std::string BranchManagers::CheapestOfAll() {
    return Cheapest([](const std::string&) { return true; });
}

} // namespace drive
