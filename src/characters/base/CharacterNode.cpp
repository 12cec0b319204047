/*
 * Gives a character his record's id, his looks, his animations and the thing in his hand. Setting
 * the id calls the derived class, which may ask for a skin; the skin arrives through a callback,
 * replaces the old one and is then handed to the walking agent and to the derived class.
 * Animations go through the agent where there is one, else straight to the skin's animator.
 */
#include "characters/base/CharacterNode.h"

#include "characters/customers/CustomerFactory.h"
#include "characters/walkers/AStarAgentForCharacter.h"
#include "config/BaseCfgs.h"
#include "core/LLog.h"
#include "engine/draw/Sprite.h"
#include "engine/files/Bundles.h"

namespace cafe {

using engine::Node;

void CharacterNode::SetID(const std::string& targetID) {
    ReadID_ = targetID;
    AfterReadID();
}

// ---- looks

void CharacterNode::LoadSkin(const std::string& configPrefabResName) {
    // Noted before the request, because the callback compares against it. Ask for A and then B:
    // A's answer finds B wanted and is destroyed. Ask for A twice: the first answer clears the
    // wish, so the second is destroyed too.
    wantedSkin_ = configPrefabResName;
    CustomerFactory::SpawnSkinByCustomResConfig(configPrefabResName, {this, [this, configPrefabResName](Node* skin) {
                                                                          if (configPrefabResName == wantedSkin_) {
                                                                              // Cleared first, so that OnReplacedSkin already sees
                                                                              // IsWaitingForSkin() as false. A failed load ends
                                                                              // the waiting as well and leaves the old looks.
                                                                              wantedSkin_.clear();
                                                                              ReplaceCharacterSkin(skin);
                                                                          } else if (skin != nullptr) {
                                                                              skin->Destroy();
                                                                          }
                                                                      }});
}

void CharacterNode::ReplaceCharacterSkin(Node* newSkin) {
    if (newSkin == nullptr) {
        LLog::e(ClassName(typeid(*this)) + " 创建皮肤", "参数无效");
        return;
    }
    if (m_RoleInstance) {
        m_RoleInstance->Destroy();
    }
    newSkin->SetParent(GetCharacterPrefabPlaceParent());
    newSkin->SetFirstSibling();
    newSkin->SetActive(true);
    m_RoleInstance = newSkin;
    RoleTransAnimator_ = newSkin->Get<engine::Animator>();
    // The new looks bring their own thing. Were this still true, the next HoldInHand would keep
    // the old skin's picture as his own.
    hasOtherThing_ = false;
    if (AStarAgentForCharacter* const agent = NavAgent()) {
        agent->SetModelAnimator(RoleTransAnimator_.Get());
    }
    OnReplacedSkin(*newSkin);
}

void CharacterNode::HoldInHand(std::string_view picture) {
    Node* const hand = m_RoleInstance ? m_RoleInstance->FindDeep("Held") : nullptr;
    auto* const held = hand != nullptr ? hand->Get<engine::Sprite>() : nullptr;
    if (held == nullptr) {
        return;
    }
    // Remembered only on the first change: after a cup and then a plate, an empty name brings back
    // what he held before the cup.
    if (!hasOtherThing_) {
        ownThing_ = held->GetPicture();
    }
    hasOtherThing_ = !picture.empty();
    held->SetPicture(hasOtherThing_ ? &engine::Bundles::Get().GetPicture(picture) : ownThing_);
}

// ---- movement

AStarAgentForCharacter* CharacterNode::NavAgent() const {
    // Only a found agent is kept; while there is none, each call looks again.
    if (!navAgent_) {
        navAgent_ = GetNode().Get<AStarAgentForCharacter>();
    }
    return navAgent_.Get();
}

void CharacterNode::PlayAnim(std::string_view animStateName) {
    if (AStarAgentForCharacter* const agent = NavAgent()) {
        agent->Play(animStateName);
    } else if (RoleTransAnimator_) {
        RoleTransAnimator_->PlayAnywhere(animStateName);
    }
}

} // namespace cafe
