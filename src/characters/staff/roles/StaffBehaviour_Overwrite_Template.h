#pragma once

#include "characters/staff/StaffNode.h"

namespace cafe {

// What all of the staff have in common: twice a second they look whether they are on shift, and half a second after one
// step of their work has ended the next begins.
class StaffBehaviour_Overwrite_Template : public IStaffBehaviour {
public:
    enum class WorkState { Nil = 0, Work = 1, Rest = 2 };

    void Born(StaffNode& staff) override;
    void CheckSkillState() override;

    WorkState SkillState() const { return skillState_; } // `Nil` until his first shift

protected:
    virtual void OnBorn() {}
    virtual engine::Routine IDoOnPerLoop() = 0;
    // His rest has to wait.
    virtual bool IsWorkingKeep() const { return false; }
    virtual void DoSkillTurnOn() { Staff().ToggleStaffWorkState(true); }
    virtual void DoSkillTurnOff() { Staff().ToggleStaffWorkState(false); }

    StaffNode& Staff() const { return *staffNode_; }
    bool StaffUsingSkill() const { return skillState_ == WorkState::Work; }

    // Once for each shift he walks to his post, greets and takes that pose; once for each rest he says goodbye and
    // goes.
    engine::Routine IYieldWork(std::string_view playOnWork);
    // For those who have no post, and begin wherever they are.
    void BeginWorkHere() { yieldWorkEnterAnimState_ = WorkState::Work; }

    // The nearest thing, of equally near ones the first; null when nothing `counts`.
    template <class T, class F>
    T* Nearest(const std::vector<T*>& things, F counts) const {
        T* nearest = nullptr;
        float least = 0;
        for (T* const thing : things) {
            const float distance = (Vec2(thing->GetNode().WorldPosition()) - Staff().Place()).Length();
            if ((nearest == nullptr || distance < least) && counts(*thing)) {
                nearest = thing;
                least = distance;
            }
        }
        return nearest;
    }

private:
    void TurnSkill(bool turnOn);
    engine::Routine ICheckState();
    engine::Routine ILoop();
    engine::Routine ISetStaffPlayWorkOn(std::string_view playOnWork);
    engine::Routine ISetStaffPlayWorkOff();

    StaffNode* staffNode_ = nullptr; // owns this
    WorkState skillState_ = WorkState::Nil;
    WorkState yieldWorkEnterAnimState_ = WorkState::Nil; // the one for which he has walked last
};

} // namespace cafe
