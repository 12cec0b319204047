#pragma once

#include "branches/contest/PKStrengths.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"

namespace cafe {

// One of the two who meet in a round: he himself on the stage, and a plate that tells who he is.
class PkCharacter final : public GameBase {
public:
    // He runs in.
    void ShowInfo(const PKShopMemberInfo& model);
    // Somebody under a cloth, until `Reveal`.
    void ShowUnknown();
    void Reveal(const PKShopMemberInfo& model);
    void MarkStrength(PKEventType type) { strengths_->Mark(type); }
    void Celebrate(); // what he does when he has won
    void Clear();     // the stage is free

private:
    void Fill(const PKShopMemberInfo& model);
    void Enter();

    Ref<engine::Animator> m_Animtor;
    Ref<engine::Node> m_Character_Slot, m_EnemtyDefaultImg;
    Ref<engine::Node> plate_;
    Ref<engine::Image> portrait_, m_Rank_icon;
    Ref<engine::Text> m_UserName, m_Level;
    Ref<PKStrengths> strengths_;

    FIELDS(PkCharacter, GameBase, m_Animtor, m_Character_Slot, m_EnemtyDefaultImg, plate_, portrait_, m_Rank_icon,
           m_UserName, m_Level, strengths_)
};

} // namespace cafe
