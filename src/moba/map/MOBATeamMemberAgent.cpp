/*
 * Sets up one fighter, keeps his drawing order in step with his movement and plays his part in
 * fights. InitTeamMember comes first and sets the behaviour going. Strike and LeaveBattle both ask
 * NearestEnemy, which reaches the opponents through the view above him in the node tree. A strike
 * plays on both sides, as the one who is hit at gets his Dodge called.
 */
#include "moba/map/MOBATeamMemberAgent.h"

#include "engine/base/Random.h"
#include "engine/templates/ComponentType.h"
#include "moba/map/MOBALittleMapView.h"

namespace cafe {

COMPONENT(MOBATeamMemberAgent);

void MOBATeamMemberAgent::Validate() {
    GameBase::Validate();
    SetMemberColor(m_TeamColor);
}

void MOBATeamMemberAgent::InitTeamMember(const engine::Picture* headIcon, MOBATMemberLocationTypeEnum type,
                                         MOBATeamColorEnum team) {
    inited_ = true;
    memberType_ = type;
    SetMemberColor(team);
    m_HeadIcon->SetPicture(headIcon);
    m_Agent->InitNavAgent(GetNode().WorldPosition());
    m_Agent->SetModelAnimator(m_Figure.Get());
    m_Behavior->SetBool("GameOver", false);
    m_Behavior->Play("Born");
}

void MOBATeamMemberAgent::SetMemberColor(MOBATeamColorEnum teamColor) {
    m_TeamColor = teamColor;
    // Nil is remembered as the team but leaves the look as it was.
    if (teamColor != MOBATeamColorEnum::Nil && m_TeamColorDiffStyle) {
        m_TeamColorDiffStyle->Show(teamColor == MOBATeamColorEnum::Blue ? 0 : 1);
    }
}

void MOBATeamMemberAgent::UpdateAIState(ESportsMatchGameStateEnum state) {
    if (state == ESportsMatchGameStateEnum::GameOver) {
        m_Behavior->SetBool("GameOver", true);
    }
}

void MOBATeamMemberAgent::Step() {
    const Vec2 place = GetNode().Position();
    // This is the position within his parent, so moving the whole map doesn't count. His order is
    // measured on the map and stays right.
    if (place == place_) {
        return;
    }
    place_ = place;
    const MOBAGameMap* const map = GetNode().GetAbove<MOBAGameMap>();
    auto* const group = GetNode().Get<engine::SortingGroup>();
    if (map != nullptr && group != nullptr) {
        map->SyncOrder(*group);
    }
}

// ---- fights

MOBATeamMemberAgent* MOBATeamMemberAgent::NearestEnemy() const {
    const auto* const view = GetNode().GetAbove<MOBALittleMapView>();
    if (view == nullptr) {
        return nullptr;
    }
    MOBATeamMemberAgent* nearest = nullptr;
    // World units, and it shrinks with every find: with enemies at 0.6 and 0.4 it goes from 0.75
    // to 0.6 to 0.4, and the second one is returned. One at exactly 0.75 is too far.
    float reach = 0.75F;
    for (const Ref<MOBATeamMemberAgent>& enemy : view->GetEnemy(m_TeamColor)) {
        // A member who is gone is given the present reach as his distance, which fails the test
        // below.
        const Vec2 way = enemy ? Vec2(enemy->GetNode().WorldPosition() - GetNode().WorldPosition()) : Vec2(reach, 0);
        if (way.Length() < reach) {
            reach = way.Length();
            nearest = enemy.Get();
        }
    }
    return nearest;
}

void MOBATeamMemberAgent::Strike() {
    MOBATeamMemberAgent* const enemy = NearestEnemy();
    if (enemy == nullptr) {
        return;
    }
    m_Agent->Play("Strike");
    const bool isRight = enemy->GetNode().WorldPosition().x > GetNode().WorldPosition().x;
    m_Figure->GetNode().SetScale(Vec3(isRight ? -1 : 1, 1, 1)); // everybody is drawn looking to the left
    enemy->Dodge();
}

void MOBATeamMemberAgent::Dodge() {
    // Whoever is in the middle of another animation, such as a strike or a fall, isn't torn out of
    // it.
    if (m_Figure->IsPlaying("Walk") || m_Figure->IsPlaying("Stand")) {
        m_Agent->Play("Dodge");
    }
}

void MOBATeamMemberAgent::LeaveBattle() {
    // With nobody near there is no draw and he goes home. Otherwise only a 0 lets him.
    const bool isBeaten = NearestEnemy() != nullptr && engine::Random::Get().Int(0, 3) > 0;
    m_Agent->Play(isBeaten ? "Fall" : "Recall");
}

} // namespace cafe
