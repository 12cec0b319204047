/*
 * Puts five members of each team on the map, hands match states on to them and removes them again.
 * StartSimulate finds the bases, clears away the last match's members and creates new ones in
 * pairs, one at each base. From then on the members act by themselves and come back here only
 * through GetEnemy, to learn who their opponents are. Step has the paths scanned again when the
 * view has moved.
 */
#include "moba/map/MOBALittleMapView.h"

#include "characters/customers/CustomerFactory.h"
#include "config/tables/CustomerCfgs.h"
#include "config/tables/TeamMemberCfgs.h"
#include "engine/templates/ComponentType.h"
#include "moba/match/MOBAController.h"
#include "moba/match/MOBAFactory.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(MOBALittleMapView);

namespace {

struct Place {
    MOBATMemberLocationTypeEnum lane;
    std::string_view ours; // also when the player hasn't won him for the club yet
};
// Each row makes a pair, one member for blue and one for red on the same lane. Bottom stands here
// twice, so two of each team go there.
constexpr std::array<Place, 5> kPlaces{{
    {MOBATMemberLocationTypeEnum::Top, "esports_teamMember_1001"},
    {MOBATMemberLocationTypeEnum::Middle, "esports_teamMember_1002"},
    {MOBATMemberLocationTypeEnum::Bottom, "esports_teamMember_1003"},
    {MOBATMemberLocationTypeEnum::Bottom, "esports_teamMember_1004"},
    {MOBATMemberLocationTypeEnum::Jungle, "esports_teamMember_1005"},
}};

// An id without a config gives null, and the member is then set up without a picture.
const engine::Picture* MemberFace(std::string_view id) {
    const TeamMemberCfg* const member = GameDataManager::TeamMemberCfgs().FindConfig(id);
    return member != nullptr ? GameFactoryManager::LoadIcon(member->itemicon()) : nullptr;
}

// Rivals are people who might come into the café today.
const engine::Picture* RandomFace() {
    const std::string id = GameFactoryManager::Find<CustomerFactory>()->GetRandCustomer_FromCanCome();
    const CustomerCfg* const customer = GameDataManager::CustomerCfgs().FindConfig(id);
    return customer != nullptr ? GameFactoryManager::LoadIcon(customer->itemicon()) : nullptr;
}

} // namespace

void MOBALittleMapView::Init() {
    // The bases are looked up once and kept. As long as the blue one is missing, each call
    // searches for both again.
    if (!m_BlueBornPos) {
        m_BlueBornPos = m_Map->Find(MOBATeamColorEnum::Blue, ESportsMobaMapPos::MainCity);
        m_RedBornPos = m_Map->Find(MOBATeamColorEnum::Red, ESportsMobaMapPos::MainCity);
    }
}

// The window opens while the camera is on its way, and goes with it.
void MOBALittleMapView::Step() {
    // The grid is scanned at a world position, so it no longer fits once the view has moved.
    // Comparing places limits the scan to frames with a movement.
    if (const Vec2 place = GetNode().WorldPosition(); place != scannedAt_) {
        scannedAt_ = place;
        m_Map->GetNode().Get<engine::PathGrid>()->Scan();
    }
}

void MOBALittleMapView::StartSimulate() {
    Init();
    // Without this a second start would add five more members to each list and leave the old ones
    // on the map.
    FinishSimulate();
    auto* const grid = m_Map->GetNode().Get<engine::PathGrid>();
    const auto create = [&](const Ref<MOBATower>& base) {
        MOBATeamMemberAgent* const member =
            MOBAFactory::CreateMatchingESportsTMember(m_TeamMemberParents.Get(), base->GetNode().WorldPosition());
        // The grid has to be there before InitTeamMember, which starts the agent at its place.
        member->GetNavAgent()->SetGrid(grid);
        return Ref<MOBATeamMemberAgent>(member);
    };
    for (const Place& place : kPlaces) {
        m_Playrs.push_back(create(m_BlueBornPos));
        m_Playrs.back()->InitTeamMember(MemberFace(place.ours), place.lane, MOBATeamColorEnum::Blue);
        m_Enemys.push_back(create(m_RedBornPos));
        m_Enemys.back()->InitTeamMember(RandomFace(), place.lane, MOBATeamColorEnum::Red);
    }
    PlayAtBase(m_BlueBornPos, "Stand");
    PlayAtBase(m_RedBornPos, "Stand");
    UpdateGameState(ESportsMatchGameStateEnum::MOBAStart);
}

void MOBALittleMapView::FinishSimulate() {
    for (auto* const team : {&m_Playrs, &m_Enemys}) {
        // The list is emptied before the first node is destroyed, so GetEnemy has nobody to offer
        // from a team that is being removed.
        for (const Ref<MOBATeamMemberAgent>& member : std::exchange(*team, {})) {
            if (member) {
                member->GetNode().Destroy();
            }
        }
    }
}

void MOBALittleMapView::UpdateGameState(ESportsMatchGameStateEnum state) {
    for (const auto* const team : {&m_Playrs, &m_Enemys}) {
        for (const Ref<MOBATeamMemberAgent>& member : *team) {
            member->UpdateAIState(state);
        }
    }
    if (state == ESportsMatchGameStateEnum::GameOver) {
        // The player's team is blue. If it leads, the red base falls, otherwise the blue one.
        const bool isOurs = MOBAController::Instance().GetCurrentFrontTeam() == MOBATeamColorEnum::Blue;
        PlayAtBase(isOurs ? m_RedBornPos : m_BlueBornPos, "Fall");
    }
}

void MOBALittleMapView::PlayAtBase(const Ref<MOBATower>& base, std::string_view state) {
    // A base that wasn't found, or one without an animator, is passed over.
    if (auto* const animator = base ? base->GetNode().GetBelow<engine::Animator>() : nullptr) {
        animator->Play(state);
    }
}

// The other team's list itself, not a copy: don't keep it beyond the next StartSimulate or
// FinishSimulate, which change that list. Nil has no opponents and gets an empty one.
std::span<const Ref<MOBATeamMemberAgent>> MOBALittleMapView::GetEnemy(MOBATeamColorEnum myTeam) const {
    switch (myTeam) {
    case MOBATeamColorEnum::Blue:
        return m_Enemys;
    case MOBATeamColorEnum::Red:
        return m_Playrs;
    case MOBATeamColorEnum::Nil:
        break;
    }
    return {};
}

} // namespace cafe
