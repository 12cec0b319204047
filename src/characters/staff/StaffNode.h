#pragma once

#include "characters/base/BubblesNode.h"
#include "characters/base/CharacterNode.h"
#include "characters/staff/IStaffBehaviour.h"
#include "engine/draw/SortingGroup.h"

namespace cafe {

// One of the staff, in the hall or outside its door: there he isn't seen and costs nothing. His behaviour (roles/)
// says where he goes; every walk brings him in, and ends also where there is no way.
class StaffNode final : public CharacterNode {
public:
    IStaffBehaviour* Behaviour() const { return behaviour_.get(); } // null until he has his looks
    BubblesNode& Bubbles() const { return *m_Bubble; }
    Vec2 Place() const { return GetNode().WorldPosition(); }
    // The routine goes on while he is outside, and ends with him.
    Ref<engine::RoutineRun> Run(engine::Routine routine);

    // ---- poses
    // False when his looks have no such state. One that plays goes on, unless it is forced to begin anew.
    bool PlayAnim(std::string_view stateName, bool force = false);
    void ToggleStaffWorkState(bool isWorking);
    // He looks there until his next pose or step.
    void TurnTo(Vec2 place);

    // ---- walks
    bool IsInside() const { return isInside_; }
    void ComeIn();
    // Both walks begin at once, wherever he was going.
    engine::Until IWaitForMove(Vec2 pos);
    engine::Routine IWaitForMoveWanderPos();
    // `speak` is a text's id, or empty. Without a post he stays where he is.
    engine::Routine IWaitForMoveToWorkPos(std::string speak);
    engine::Routine IWaitForMoveToOutside(std::string speak);
    // For good; only the repairman waits outside for the next job.
    void ExitHall();

    // ---- a repair: he goes there, works for so many seconds, and leaves
    void SetRepaireWork(Vec2 place, float duration, Callback<> onWorkStart, Callback<> onWorkComplete);
    bool IsWorking() const { return isWorking_; } // from the order until it is repaired

protected:
    void AfterReadID() override;
    void OnReplacedSkin(engine::Node& newSkin) override;

private:
    void Say(std::string words, float delay);
    void Fade(float alpha, Callback<> done = {});
    engine::Routine IExitHall();
    engine::Routine IRepair(Vec2 place, float duration, Callback<> onWorkStart, Callback<> onWorkComplete);

    Ref<BubblesNode> m_Bubble;
    Ref<engine::AlphaGroup> veil_;

    std::unique_ptr<IStaffBehaviour> behaviour_;
    Ref<engine::Tween> fade_, speech_;
    Ref<engine::RoutineRun> exit_;
    bool isInside_ = false;
    bool isWorking_ = false;

    FIELDS(StaffNode, CharacterNode, m_Bubble, veil_)
};

} // namespace cafe
