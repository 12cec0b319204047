#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

#include <string>

namespace cafe {

class AStarAgentForCharacter;

// Somebody in the hall: a guest, a visitor with a story, one of the staff, a member of the club. He is one record of a
// table and looks as that record says.
//
// A class of its own derives from this and reads its record in `AfterReadID`:
//
//     void StaffNode::AfterReadID() { LoadSkin(GameDataManager::StaffCfgs().FindConfig(ReadID())->itemprefab()); }
//     void StaffNode::OnReplacedSkin(engine::Node&) { NavAgent()->SetMoveSpeed(1.2F); }
class CharacterNode : public GameBase {
public:
    const std::string& ReadID() const { return ReadID_; }
    // Right after he was made, while he is hidden still or just shown.
    void SetID(const std::string& targetID);

    // ---- looks; null until they are there, which may be some frames later
    engine::Node* RoleInstance() const { return m_RoleInstance.Get(); }
    engine::Animator* RoleTransAnimator() const { return RoleTransAnimator_.Get(); }
    // The old looks go. Without new ones nothing changes, and the log says so.
    void ReplaceCharacterSkin(engine::Node* newSkin);
    // Fetches looks from their bundle. When several are asked for, the last ones count.
    void LoadSkin(const std::string& configPrefabResName);
    bool IsWaitingForSkin() const { return !wantedSkin_.empty(); }
    virtual engine::Node& GetCharacterPrefabPlaceParent() const { return GetNode(); }

    // ---- movement
    // What walks him; null for those who never leave their place.
    AStarAgentForCharacter* NavAgent() const;
    // Plays one of the states that people know: "Idle", "Front", "Drink", "Work".
    void PlayAnim(std::string_view animStateName);
    // Puts something into his hand; without a name what he came with.
    void HoldInHand(std::string_view picture = "");

protected:
    virtual void AfterReadID() = 0;
    virtual void OnReplacedSkin(engine::Node& /*newSkin*/) {}

private:
    std::string ReadID_, wantedSkin_;
    Ref<engine::Node> m_RoleInstance;
    Ref<engine::Animator> RoleTransAnimator_;
    const engine::Picture* ownThing_ = nullptr; // in his hand, when he came
    bool hasOtherThing_ = false;
    mutable Ref<AStarAgentForCharacter> navAgent_;

    FIELDS(CharacterNode, GameBase)
};

} // namespace cafe
