#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"

namespace cafe {

// What a member of the team does at a place of the club: a state of the animator of all people. His feet are on the
// place, he is 1.2 high and faces left.
enum class ESportsTeamMemberAnimClip {
    Null, // nothing: nobody trains there
    Idle, // stands about, seen from the front

    // At a computer, seen from the front or from behind. Desk or chair hide everything below the hips, as in the hall.
    Front,
    Back,

    Drum,    // seen from the front: beats with both hands what stands before him, 0.35 above the floor
    Reach,   // seen from behind: slaps what lights up on a wall, 0.6 to 1.2 above the floor
    Dodge,   // seen from the front, with goggles: ducks and leans out of the way
    Stretch, // seen from the front, on a mat
    Lift,    // seen from the front: lifts a weight, which he brings along
    Run,     // on the spot, to the left
    Watch,   // seen from behind: sits before a screen; the seat hides everything below the hips
    Plan,    // seen from behind: moves marks on a board, 0.5 to 1 above the floor
    Listen,  // seen from the front: listens, nods, and takes notes
};
BOOST_DESCRIBE_ENUM(ESportsTeamMemberAnimClip, Null, Idle, Front, Back, Drum, Reach, Dodge, Stretch, Lift, Run, Watch,
                    Plan, Listen)

// On the root of the art of each area's state. Where members train, a node below is called after what they do there,
// "Slot_Drum": the rest is filled in from that. Nodes that only move while somebody trains belong to an animator on the
// slot or above it, with the parameter "IsUsing".
class ESportsAreaPrefab final : public GameBase {
public:
    engine::Node* SlotAction1() const { return _SlotAction1.Get(); }     // where he trains; null when nobody can
    ESportsTeamMemberAnimClip TargetClip() const { return _TargetClip; } // what he does there
    void SetIsUsing(bool isUsing);

    void Validate() override;

private:
    Ref<engine::Node> _SlotAction1;
    ESportsTeamMemberAnimClip _TargetClip = ESportsTeamMemberAnimClip::Null;
    Ref<engine::Animator> _AreaAnimator;

    FIELDS(ESportsAreaPrefab, GameBase, _SlotAction1, _TargetClip, _AreaAnimator)
};

} // namespace cafe
