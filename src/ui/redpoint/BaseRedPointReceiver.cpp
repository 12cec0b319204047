/*
 * Lets a receiver show the state of its dot while its node is on show. Shown registers it with
 * RedPointManager, whose updates then reach UpdateState until Hidden takes it out again.
 * SetRedPointActive goes the other way: it changes the stored dot first and then has the receivers
 * updated. A mutex group takes over the decision for its members.
 */
#include "ui/redpoint/BaseRedPointReceiver.h"

#include "engine/templates/ComponentType.h"

#include <algorithm>

namespace cafe {

COMPONENT(RedPointReceiverSimple);
COMPONENT(RedPointReceiverMeet);
COMPONENT(RedPointReceiverClick);
COMPONENT(RedPointReceiverPass);
COMPONENT(RedPointReceiverMutexGroup);

void BaseRedPointReceiver::Created() {
    GameBase::Created();
    if (ReceiveAnyCondition) {
        Condition = RedPointManager::CONDITION_ANY;
    }
}

void BaseRedPointReceiver::Shown() {
    GameBase::Shown();
    RedPointManager::Instance().RegisteInstance(*this);
    UpdateState();
}

void BaseRedPointReceiver::Hidden() {
    GameBase::Hidden();
    // The manager can be gone before its receivers, and then there is no list to leave.
    if (RedPointManager::Exists()) {
        RedPointManager::Instance().UnRegisteInstance(*this);
    }
}

void BaseRedPointReceiver::UpdateState() {
    isActiveShow_ = mutexGroup_ ? mutexGroup_->IsActiveInGroup(*this)
                                : RedPointManager::Instance().IsRedPointActive(Group_, GetCondition());
    if (RedPoint) {
        RedPoint->SetActive(isActiveShow_);
    }
}

void BaseRedPointReceiver::SetRedPointActive(bool isActive) {
    RedPointManager::Instance().SetRedPointActive(Group_, GetCondition(), isActive);
    if (mutexGroup_) {
        // One member's dot can change what every other member shows, so the groups of all of them
        // are updated, not just this one.
        mutexGroup_->UpdateStates();
    } else {
        RedPointManager::Instance().UpdateState(Group_);
    }
}

// Also what is lit while it is on show.
void RedPointReceiverMeet::UpdateState() {
    BaseRedPointReceiver::UpdateState();
    if (RedPointManager::Instance().IsRedPointActive(Group(), GetCondition())) {
        // The dot is stored as off before the receivers are updated, so the call that comes back
        // to this receiver finds it off and the recursion ends there.
        SetRedPointActive(false);
    }
}

void RedPointReceiverClick::Created() {
    BaseRedPointReceiver::Created();
    if (!Button) {
        Button = GetNode().Get<engine::Button>();
    }
    if (Button) {
        Button->onClick.Add(this, &RedPointReceiverClick::OnClick);
    }
}

void RedPointReceiverClick::OnClick() {
    const auto* const toggle = dynamic_cast<const engine::Toggle*>(Button.Get());
    // A plain button counts at each click, a toggle only if it is on by now.
    if (toggle == nullptr || toggle->IsOn()) {
        SetRedPointActive(false);
    }
}

// ---- several on one node

void RedPointReceiverMutexGroup::Validate() {
    BaseMonoClass::Validate();
    if (!Members.empty()) {
        return;
    }
    for (const auto& component : GetNode().Components()) {
        if (auto* const receiver = dynamic_cast<BaseRedPointReceiver*>(component.get())) {
            Members.emplace_back(receiver);
        }
    }
}

void RedPointReceiverMutexGroup::Created() {
    BaseMonoClass::Created();
    for (const Ref<BaseRedPointReceiver>& member : Members) {
        member->mutexGroup_ = this;
    }
    // Members that were shown before they knew their group went by their own dots, so they are
    // asked again.
    UpdateStates();
}

bool RedPointReceiverMutexGroup::IsActiveInGroup(const BaseRedPointReceiver& target) const {
    std::uint32_t highest = 0;
    bool isLit = false;
    for (const Ref<BaseRedPointReceiver>& member : Members) {
        if (member) {
            highest = std::max(highest, member->Priority());
            // A Pass receiver has an empty condition, which is never lit: it adds its priority but
            // can't light the group.
            isLit |= RedPointManager::Instance().IsRedPointActive(member->Group(), member->GetCondition());
        }
    }
    // The highest priority is taken from all members, lit or not. With priorities 1, 3 and 3 and
    // only the first one lit, both with 3 show and the first doesn't.
    return isLit && highest > 0 && target.Priority() == highest;
}

void RedPointReceiverMutexGroup::UpdateStates() {
    for (const Ref<BaseRedPointReceiver>& member : Members) {
        if (member) {
            RedPointManager::Instance().UpdateState(member->Group());
        }
    }
}

} // namespace cafe
