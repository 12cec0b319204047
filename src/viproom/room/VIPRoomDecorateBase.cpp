/*
 * Runs one guest's turn at a piece of the VIP room. `guest_` marks the place as taken from UseDec
 * on. OnBeforeStartUseDec seats him, IUseDec waits until his time is up and lets him rise, and
 * IAfterUseDec returns him to his former parent and frees the place. When the piece is replaced
 * meanwhile, he is lifted out of the old one and seated in the new.
 */
#include "viproom/room/VIPRoomDecorateBase.h"

#include "config/tables/HallDecoratCfgs.h"
#include "engine/anim/Animator.h"
#include "engine/time/Clock.h"
#include "hall/scene/HallAndVIPRoom_DecPrefab.h"

namespace cafe {

using engine::Clock;
using engine::Node;
using engine::Routine;
using engine::Seconds;
using engine::Until;
using Condition = CustomerBehaviorCondition;

void VIPRoomDecorateBase::UseDec(IDecUser& user, Callback<bool> useResult) {
    // Set before he starts to walk, so that GetUnUseDevice doesn't offer the place to a second
    // guest.
    guest_ = dynamic_cast<CustomerNode*>(&user);
    BaseUseableDecorateNode::UseDec(user, {this, [this, useResult](bool isServed) {
                                               if (!isServed) {
                                                   // Freed before the caller is told, so that whoever
                                                   // asks again finds the place free.
                                                   guest_ = nullptr;
                                               }
                                               useResult(isServed);
                                           }});
}

Node& VIPRoomDecorateBase::Target() const {
    const HallAndVIPRoom_DecPrefab* const info = TryGetDecPrefabInfo();
    return info != nullptr && info->MoveArriveTarget() != nullptr ? *info->MoveArriveTarget() : GetNode();
}

// ---- his turn

void VIPRoomDecorateBase::OnBeforeStartUseDec(IDecUser&) {
    // Noted before Seat, which puts him below the slot; Leave needs both to undo that.
    guestsParent_ = guest_->GetNode().Parent();
    guestsScale_ = guest_->GetNode().Scale();
    isSeated_ = true;
    Seat();
    guest_->SitDown();
    guest_->SetBehaviourTransition_Bool(Condition::UseVipConsume);
}

Routine VIPRoomDecorateBase::IUseDec(DecUserRef user) {
    // Fixed at the start: if a replacement changes `m_UseTime`, that counts for the next guest
    // only.
    const double end = Clock::Get().Now() + m_UseTime;
    co_await Until([user, end] { return !user || Clock::Get().IsOver(end); });
    // From here on a replaced piece no longer pulls him back into the seat, though `guest_` still
    // holds the place.
    isSeated_ = false;
    SetIsUsing(false);
    if (user) {
        GetUp();
    }
}

Routine VIPRoomDecorateBase::IAfterUseDec(DecUserRef user) {
    co_await Seconds(1);
    if (user) {
        // Leave works on `guest_`, so the place is freed last.
        Leave();
        guest_->SetBehaviourTransition_Bool(Condition::UseVipConsume, false);
        guest_ = nullptr;
    }
}

// Below the seat he moves along with it.
void VIPRoomDecorateBase::Seat() {
    guest_->GetNode().SetParent(GetUseDecSlot(), Node::Keep::World);
    guest_->GetNode().SetPosition(Vec3());
    if (const HallAndVIPRoom_DecPrefab* const info = TryGetDecPrefabInfo()) {
        PlayCustomerAnim(*guest_, info->UseDecActionName());
    }
    SetIsUsing(true);
}

// He steps out between the parts of the piece, as he came.
void VIPRoomDecorateBase::GetUp() {
    Node& person = guest_->GetNode();
    const Vec3 beside = GetArriveDecPosition();
    person.SetWorldPosition({beside.x, beside.y, person.WorldPosition().z});
    OnGetUp(*guest_);
}

void VIPRoomDecorateBase::Leave() {
    Node& person = guest_->GetNode();
    person.SetParent(*guestsParent_, Node::Keep::World);
    // Moving him while his world transform is kept may alter his local scale and rotation, so both
    // are set back.
    person.SetScale(guestsScale_);
    person.SetRotation(0);
    person.SetWorldPosition(GetSyncDeepPos(person.WorldPosition()));
}

void VIPRoomDecorateBase::PlayCustomerAnim(CustomerNode& guest, const std::string& animName) {
    guest.PlayAnim(animName);
}

void VIPRoomDecorateBase::SetIsUsing(bool isUsing) const {
    auto* const animator = IsPurchased() ? Instance()->Get<engine::Animator>() : nullptr;
    if (animator != nullptr) {
        animator->SetBool("IsUsing", isUsing);
    }
}

// ---- the piece is replaced

void VIPRoomDecorateBase::OnBeforeUpdatePrefab() {
    BaseUseableDecorateNode::OnBeforeUpdatePrefab();
    m_UseTime = static_cast<float>(Config()->usetime());
    // He may still be on his way; then he isn't part of the old piece and stays where he is.
    if (guest_ && guest_->GetNode().IsBelow(GetNode())) {
        guest_->GetNode().SetParent(GetNode(), Node::Keep::World);
    }
}

void VIPRoomDecorateBase::OnAfterUpdateConfig() {
    BaseUseableDecorateNode::OnAfterUpdateConfig();
    if (guest_ && isSeated_) {
        // Repeats the animation and `IsUsing` too, since the new piece has an animator of its own.
        Seat();
    }
}

} // namespace cafe
