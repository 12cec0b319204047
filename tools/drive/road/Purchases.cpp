/*
 * Lists what the player could buy at this moment. Purchases() starts an empty vector and hands it
 * to one helper after another; each reads the game's records and tables, leaves out what is not on
 * offer, and appends the rest. An entry pairs an errand (its kind, its subject, the way there and
 * the buttons to press) with the game's own purchase operation for the same thing. No helper
 * compares a price with what he holds, so dear wares are listed too. Nothing is kept between
 * calls, so a list is as old as the call that made it.
 */
#include "drive/road/Errands.h"

#include "api/Club.h"
#include "api/Matches.h"
#include "api/VipRoom.h"
#include "characters/staff/HallStaffLevelUpPurchaseOperation.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "config/tables/GameSettings.h"
#include "config/tables/HallDecoratCfgs.h"
#include "config/tables/NewMOBARuneLevelUpCfgs.h"
#include "config/tables/PcGameCfgs.h"
#include "config/tables/StaffCfgs.h"
#include "core/kinds/ActionConditionTypeEnum.h"
#include "core/kinds/MOBARuneEnum.h"
#include "esports/ESportsUserData.h"
#include "esports/areas/ESportsAreaLevelUpPurchaseOperation.h"
#include "esports/members/ESportsMemberLevelUpPurchaseOperation.h"
#include "esports/scene/UnlockESportsPurchaseOperation.h"
#include "esports/training/ESportsTeamMemberTrainModel.h"
#include "goods/HallDecExtends.h"
#include "goods/conditions/ConditionHelper.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/PCComponentLevelUpPurchaseOperation.h"
#include "hall/decorations/HallDecPurchaseOperation.h"
#include "hall/decorations/HallDecorationUserData.h"
#include "hall/games/HallPCGamePurchaseOperation.h"
#include "hall/street/HallOutSideUserData.h"
#include "hall/street/OutsideLevelupPurchaseOperation.h"
#include "moba/ladder/MOBAUserData.h"
#include "moba/ladder/StackPop_MOBARune.h"
#include "moba/match/MOBAModel.h"
#include "moba/series/ESportsMOBAGameEnrollPurchaseOperation.h"
#include "startup/GameDataManager.h"
#include "ui/names/GameViewSceneType.h"
#include "viproom/room/UnlockVipRoomPurchaseOperation.h"
#include "viproom/room/VIPRoomSceneNode.h"

#include <algorithm>
#include <array>

namespace drive {
namespace {

using namespace cafe;
using Kind = ActionConditionTypeEnum;
using Room = GameViewSceneType;

// The errand comes by value and is moved in, while the other arguments go on to the constructor of
// the operation. The operation is held by a shared pointer, so copies of a Purchase share one and
// the same operation.
template <class Ware, class... Args>
Purchase Buying(Errand errand, Args&&... args) {
    Purchase purchase{std::move(errand), std::make_shared<Ware>(std::forward<Args>(args)...)};
    // Set before anyone else sees the operation, so that whoever uses the list finds this flag off
    // on every ware.
    purchase.ware->showMessage = false;
    return purchase;
}

// ---- the shop

void AddFurniture(std::vector<Purchase>& all) {
    for (const HallDecorateCfg& piece : GameDataManager::HallDecoratCfgs().DesList()) {
        // A piece in any other state is passed over, so furniture leaves the list as soon as the
        // game reports another state for it.
        if (HallDecorationUserData::CheckState(piece.id()) == HallDecStateEnum::NeedBuy) {
            all.push_back(Buying<HallDecPurchaseOperation>(
                {Kind::PurchaseDec, piece.id(), ToPiece(piece), {"Buttons/Buy"}}, piece.id()));
        }
    }
}

void AddGames(std::vector<Purchase>& all) {
    for (const PcGameCfg& game : GameDataManager::PcGameCfgs().DesList()) {
        const PCGameStateEnum state = PcGameUserData::GetState(game.id());
        // A game isn't dropped once it is bought: every state but these two keeps it on the list,
        // so that the same entry stands for the first purchase and for each later level.
        if (state != PCGameStateEnum::Unfind && state != PCGameStateEnum::MaxLevel) {
            // The id is part of the card's name, so the way leads to this one game: id "x" gives
            // "Card_x".
            const Way way{Room::Hall, {"Shop", "GamesTab", "Card_" + game.id()}};
            all.push_back(
                Buying<HallPCGamePurchaseOperation>({Kind::PurchaseGame, game.id(), way, {"Buttons/Buy"}}, game.id()));
        }
    }
}

void AddStaff(std::vector<Purchase>& all) {
    constexpr std::ptrdiff_t kInRow = 2;
    auto& record = GameDataManager::Record<StaffUserData>();
    const auto& staff = GameDataManager::StaffCfgs().DesList();
    for (std::ptrdiff_t i = 0; i < std::ssize(staff); ++i) {
        const StaffCfg& person = staff[static_cast<std::size_t>(i)];
        // Three things must hold: his condition for being found is met, he has a level left to
        // reach, and less than 1 remains of his level-up time. Whoever is still busy with a level
        // comes back to the list when that time has run out.
        if (ConditionHelper::IsMeetCondition(person.finds()) && !record.IsLevelMax(person.id()) &&
            record.GetLvUpTime(person.id()) < 1) {
            // The cards lie two in a row, so the row is i / 2, counted over the whole table with
            // those who are skipped. Of seven people, the one at index 5 is in row 2 of 7 / 2 + 1
            // = 4. The added 1 makes room for an odd last card and keeps the row below the count.
            const Stop card("Card_" + person.id(), "StaffPage/List", Part(i / kInRow, std::ssize(staff) / kInRow + 1));
            all.push_back(Buying<HallStaffLevelUpPurchaseOperation>({Kind::PurchaseStaff,
                                                                     person.id(),
                                                                     {Room::Hall, {"Shop", "StaffTab", card}},
                                                                     {"NeedBuy/Hire", "LevelUp/Lift"}},
                                                                    person.id()));
        }
    }
}

// Inside this function Part is the enum of components; it hides the other Part, which AddStaff
// calls for the place in a list.
void AddParts(std::vector<Purchase>& all) {
    using Part = PCComponentTypeEnum;
    // Until the function is unlocked, none of the four components is offered, whatever its own
    // state.
    if (!PCComponentController::Instance().IsFuncUnlock(false)) {
        return;
    }
    for (const Part part : {Part::CPU, Part::GPU, Part::Memory, Part::Disk}) {
        if (PcComponentDataGroup(part, -1).IsEnable()) {
            // The enumerator's name serves twice, as the errand's subject and as the first button
            // to press. Renaming an enumerator therefore changes what is looked for on the screen.
            const std::string name(engine::EnumName(part));
            all.push_back(Buying<PCComponentLevelUpPurchaseOperation>(
                {Kind::PurchaseHardware, name, {Room::Hall, {"Computers"}}, {name, "State/NeedBuy", "Able/Buy"}}, part,
                false));
        }
    }
}

void AddStreet(std::vector<Purchase>& all) {
    // No configuration for a next level means that the street is fully built, and then there is
    // nothing to sell. The errand has Kind::Nil and an empty subject, since the street is a single
    // thing.
    if (HallOutsideDataGroup().configLvNext != nullptr) {
        all.push_back(Buying<OutsideLevelupPurchaseOperation>(
            {Kind::Nil, "", {Room::Hall, {"Street", "Hud/Bottom/LevelUp"}}, {"Zone/Buy"}}));
    }
}

// ---- the club and the VIP room

void AddAreas(std::vector<Purchase>& all) {
    // Goes through the areas in the player's record, not through a table, so an area without an
    // entry there isn't offered. The one at its last state drops out.
    for (const auto& [area, entry] : GameDataManager::Record<ESportsUserData>()._ESportsAreaDatas) {
        if (ESportsAreaDataGroup(area).HasNextState()) {
            const std::string name(engine::EnumName(area));
            all.push_back(Buying<ESportsAreaLevelUpPurchaseOperation>({Kind::PurchaseESportsArea,
                                                                       name,
                                                                       {Room::ESports, {"Team", "AreasTab"}},
                                                                       {"View/" + name, "Buttons/Buy"}},
                                                                      area));
        }
    }
}

void AddTeam(std::vector<Purchase>& all) {
    constexpr std::array kCards{"First", "Second", "Third", "Fourth", "Fifth"};
    const auto& team = GameDataManager::Record<TeamMemberUserData>()._AllTeamMembers;
    // A member's card is found by his place in the team, not by his id: team[2] is under
    // "View/Third". There are five names for cards, so the smaller of the two sizes bounds the
    // loop, and members after the fifth are left out.
    for (std::size_t i = 0; i < std::min(team.size(), kCards.size()); ++i) {
        const std::string& id = team[i].ID;
        // He must have a next level and not be cooling down from training; during the cool-down he
        // is missing from the list, and afterwards he returns.
        if (TeamMemberDataGroup(id).configNextLv != nullptr && !ESportsTeamMemberTrainModel::GetIfLevelUpCD(id)) {
            all.push_back(
                Buying<ESportsMemberLevelUpPurchaseOperation>({Kind::PurchaseTeamMember,
                                                               id,
                                                               {Room::ESports, {"Team", "MembersTab"}},
                                                               {std::string("View/") + kCards.at(i), "NotMax/Lift"}},
                                                              id));
        }
    }
}

// The team's strengths on the ladder.
void AddStrengths(std::vector<Purchase>& all) {
    const auto& own = GameDataManager::Record<MOBAUserData>();
    constexpr std::pair<MOBARuneEnum, const char*> kStrengths[] = {{MOBARuneEnum::operation, "Operation"},
                                                                   {MOBARuneEnum::support, "Support"},
                                                                   {MOBARuneEnum::consciousness, "Consciousness"},
                                                                   {MOBARuneEnum::coordination, "Coordination"}};
    for (const auto& [strength, name] : kStrengths) {
        // Asked before the configuration is looked up, because the result of that lookup is
        // dereferenced at once.
        if (!own.HasLevelBy(strength, 1)) {
            continue;
        }
        const NewMOBARuneLevelUpCfg& level = *MOBAUserData::FindConfigByType(strength, own.GetLevel(strength));
        // The costs are those of the present level, taken when the list is made. There are no
        // conditions and the callback is empty, so this operation carries a price and does no
        // buying of its own; the level is raised by the "Lift" button that the errand names.
        all.push_back(Buying<CallbackPurchaseOperation>(
            {Kind::Nil, name, {Room::ESports, {"Ladder", "StrengthsTab"}}, {std::string("Crests/") + name, "Lift"}},
            StackPop_MOBARune::GetCosts(level), std::vector<ICondition>(), std::function<bool()>()));
    }
}

// The next cup, when the team is strong enough for it, or nearly so and the mission asks for matches.
void AddEnrolment(std::vector<Purchase>& all) {
    constexpr double kNearly = 0.93;
    const ESportsMatchCfg* const next = NextCup();
    // The null check must come first, as the strength is read through next. With a suggested
    // strength of 1000 he needs 1000, but 930 is enough while the mission asks for competitions.
    // During a match no cup is offered.
    if (next != nullptr && !GameDataManager::Record<ESportsMatchUserData>().IsMatching() &&
        MOBAModel::GetBattlePointTotal() >= next->suggestcombat() * (IsAskedFor(Kind::Competition) ? kNearly : 1)) {
        all.push_back(Buying<ESportsMOBAGameEnrollPurchaseOperation>(
            {Kind::GetChampion, next->id(), {Room::ESports, {"Match"}}, {"Card_" + next->id() + "/Enter/Button"}},
            next->id()));
    }
}

} // namespace

// The order of the calls is the order of the entries, so whoever takes the first fitting one
// prefers furniture to games, and the hall to the club.
std::vector<Purchase> Purchases() {
    std::vector<Purchase> all;
    AddFurniture(all);
    AddGames(all);
    AddStaff(all);
    AddParts(all);
    AddStreet(all);
    // Areas, team, cup and strengths exist for him once the club is open; before that, its
    // unlocking stands in for them as a single entry. The strengths need the ladder to be unlocked
    // as well.
    if (api::Club::Get().IsUnlock()) {
        AddAreas(all);
        AddTeam(all);
        AddEnrolment(all);
        if (MOBAModel::IsUnlock()) {
            AddStrengths(all);
        }
    } else {
        all.push_back(
            Buying<UnlockESportsPurchaseOperation>({Kind::UnlockESports, "", {Room::ESports, {}}, {"Unlock"}}));
    }
    // Offered while the room is locked and the needed series is in his match history. Once the
    // room is open, the entry is gone for good.
    if (!api::VipRoom::Get().IsUnlock() && api::Matches::Get().HasHistory(VIPRoomSceneNode::kNeededSeries)) {
        all.push_back(
            Buying<UnlockVipRoomPurchaseOperation>({Kind::UnlockVIPRoom, "", {Room::VIPRoom, {}}, {"Unlock"}}));
    }
    return all;
}

} // namespace drive
