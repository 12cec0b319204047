/*
 * Fills in the slot, clip and animator of an area's art from the names of its nodes, leaving alone
 * what was set by hand, and passes on to the animator whether somebody trains.
 */
#include "esports/scene/ESportsAreaPrefab.h"

#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(ESportsAreaPrefab);

void ESportsAreaPrefab::SetIsUsing(bool isUsing) {
    if (_AreaAnimator) {
        _AreaAnimator->SetBool("IsUsing", isUsing);
    }
}

void ESportsAreaPrefab::Validate() {
    GameBase::Validate();
    if (!_SlotAction1) {
        GetNode().Visit([this](engine::Node& node) {
            if (!_SlotAction1 && node.Name().starts_with("Slot_")) {
                _SlotAction1 = &node;
            }
            // Goes on until a slot is found; the first match stays.
            return !_SlotAction1;
        });
    }
    if (!_SlotAction1) {
        return;
    }
    if (!_AreaAnimator) {
        _AreaAnimator = _SlotAction1->GetAbove<engine::Animator>();
    }
    if (_TargetClip == ESportsTeamMemberAnimClip::Null) {
        const std::string& name = _SlotAction1->Name();
        // "Slot_Drum" has its last underscore at 4, so "Drum" is parsed from 5 on.
        engine::ParseEnum(std::string_view(name).substr(name.rfind('_') + 1), _TargetClip);
    }
}

} // namespace cafe
