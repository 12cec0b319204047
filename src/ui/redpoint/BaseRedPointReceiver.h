#pragma once

#include "core/GameBase.h"
#include "engine/ui/Toggle.h"
#include "ui/redpoint/RedPointManager.h"

namespace cafe {

class RedPointReceiverMutexGroup;

// Shows a red dot on a button, tab or row as long as there is something new behind it:
//
//     Staff: {use: BottomTab, RedPointReceiverClick: {Group: TabStaffAny, ReceiveAnyCondition: yes, RedPoint: Dot}}
//
// Simple ones only show it; Meet: being seen is enough to put it out; Click: a tap puts it out; Pass: it has no dot of
// its own and shows only through a mutex group.
class BaseRedPointReceiver : public GameBase {
public:
    RedPointGroup Group() const { return Group_; }
    virtual std::string_view GetCondition() const { return Condition; }
    void SetCondition(std::string_view value) { Condition = value; }
    std::uint32_t Priority() const { return Priority_; }

    virtual void UpdateState();
    void SetRedPointActive(bool isActive);
    bool IsActiveShow() const { return isActiveShow_; }

    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    friend class RedPointReceiverMutexGroup;

    RedPointGroup Group_ = RedPointGroup::Nil;
    Ref<engine::Node> RedPoint; // may be missing: then it only knows
    std::uint32_t Priority_ = 0;
    bool ReceiveAnyCondition = false;
    std::string Condition;
    Ref<RedPointReceiverMutexGroup> mutexGroup_;
    bool isActiveShow_ = false;

    FIELDS(BaseRedPointReceiver, GameBase, Group_, RedPoint, Priority_, ReceiveAnyCondition, Condition)
};

class RedPointReceiverSimple final : public BaseRedPointReceiver {
    FIELDS(RedPointReceiverSimple, BaseRedPointReceiver)
};

class RedPointReceiverMeet final : public BaseRedPointReceiver {
public:
    void UpdateState() override;
    FIELDS(RedPointReceiverMeet, BaseRedPointReceiver)
};

class RedPointReceiverClick final : public BaseRedPointReceiver {
public:
    void Created() override;

private:
    void OnClick();

    Ref<engine::Button> Button; // or a toggle, which has to turn on; the one on this node where nothing is said

    FIELDS(RedPointReceiverClick, BaseRedPointReceiver, Button)
};

class RedPointReceiverPass final : public BaseRedPointReceiver {
public:
    std::string_view GetCondition() const override { return ""; }
    FIELDS(RedPointReceiverPass, BaseRedPointReceiver)
};

// Several receivers on one node of which only the most important ones show. As soon as anything is lit, those with the
// highest priority do, whatever their own dots say; priority 0 never does.
class RedPointReceiverMutexGroup final : public BaseMonoClass {
public:
    bool IsActiveInGroup(const BaseRedPointReceiver& target) const;
    void UpdateStates();

    void Validate() override;
    void Created() override;

private:
    std::vector<Ref<BaseRedPointReceiver>> Members; // all on this node where nothing is said

    FIELDS(RedPointReceiverMutexGroup, BaseMonoClass, Members)
};

} // namespace cafe
