#pragma once

#include "core/Common.h"
#include "engine/scene/Node.h"
#include "engine/time/Routine.h"

#include <string_view>
#include <vector>

namespace cafe {

class SpecialCustomerNode;

class ISpecialCustomerBehaviour {
public:
    virtual ~ISpecialCustomerBehaviour() = default;

    virtual std::string_view ID() const = 0; // of the record that it plays
    virtual void Born(SpecialCustomerNode& node) = 0;
};

// A visitor's role: his script, his hit points, and how he leaves. It belongs to his node and ends with it, so others
// hold it by a `Ref`. Each class says INHERIT(SpecialCustomer_Overwrite_Template, Class) in its .cpp.
class SpecialCustomer_Overwrite_Template : public Object, public ISpecialCustomerBehaviour {
public:
    // Seconds after which he gives up waiting for a tap, or for something to do: he would keep all others away.
    static constexpr float kPatience = 120;

    void Born(SpecialCustomerNode& node) final;
    engine::Node* GetGameObject() const; // null before he is born

    // Asked before he is chosen, so also of one who is never born.
    virtual bool MayCome() const { return true; }
    // The guard may chase him.
    virtual bool IsBadGuy() const { return false; }
    bool HasExit() const { return hasExit_; } // he is on his way out
    // One hit, by the player or by the guard. The last one sends him away.
    void SetExpelPerson();
    // Ends his script; he says his parting words and walks out. Only the first call counts.
    void SetExit();

    // The player is in the café: in the hall, or in the club, the VIP room or the street beside it. Scripts pause while
    // he isn't.
    static bool WaitPlayerEnterHall();

protected:
    virtual void OnBorn() = 0;
    virtual void OnExit() { ShowExitBubble(); }
    virtual void OnOutOfPatience() { SetExit(); }

    SpecialCustomerNode& SpCustomer() const;
    // A part of his script. It ends at his exit.
    void Run(engine::Routine routine);
    static engine::Routine IWaitUntilWatched(float checkDelay);
    // Seconds of his visit in which the player saw the hall.
    float WatchedTime() const { return watchedTime_; }
    // The player has turned to him: now his story ends by itself, however long that takes.
    void KeepPatience() { isAttendedTo_ = true; }

    void SetMaxHP(int hp) { hp_ = maxHP_ = std::max(hp, 1); }
    void SetShakeEffect() const;
    void ShowExitBubble() const;
    void LeaveByHimself();

    bool isInitiativeExit_ = false; // he wasn't sent away; chooses his parting words

private:
    engine::Routine IKeepTime();

    Ref<SpecialCustomerNode> spCustomer_;
    std::vector<Ref<engine::RoutineRun>> runs_;
    int maxHP_ = 1, hp_ = 1;
    float watchedTime_ = 0;
    bool isAttendedTo_ = false;
    bool hasExit_ = false;
};

} // namespace cafe
