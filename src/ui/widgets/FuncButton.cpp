/*
 * Lets collected things fly into a function button, which then pulses. TakeWithEffect moves the
 * node as a whole, while TakePartsWithEffect moves only the parts that the node lists. Created
 * must have run before either, because the pulse is measured from the scale stored there.
 */
#include "ui/widgets/FuncButton.h"

#include "engine/anim/Animator.h"
#include "engine/anim/Moves.h"
#include "engine/anim/Sequence.h"
#include "engine/templates/ComponentType.h"
#include "ui/SortingOrderLayerTool.h"

namespace cafe {

COMPONENT(FlyToUINeedCloneChildItem);

using engine::Ease;
using engine::Node;

namespace {

constexpr int kAbovePops = 1900;
constexpr float kFlight = 0.5F;

} // namespace

void BaseFuncButton::Validate() {
    GameBase::Validate();
    if (!Button) {
        Button = GetNode().Get<UIButton>();
    }
}

void BaseFuncButton::Created() {
    GameBase::Created();
    moveTargetScale_ = GetMoveTarget().Scale();
    if (Button) {
        Button->onClick.Add(this, &BaseFuncButton::OnClickButton);
        Button->onDown.Add(this, &BaseFuncButton::OnDownButton);
        Button->onUp.Add(this, &BaseFuncButton::OnUpButton);
    }
}

engine::NewTween BaseFuncButton::MoveInto(Node* forMove) {
    if (forMove == nullptr || !GetNode().IsActive()) {
        // Without a node or an active button, an empty step stands in for the flight, so the
        // sequence in TakeWithEffect needs no case of its own.
        return engine::Hold(this, 0);
    }
    forMove->SetParent(GetNode(), Node::Keep::World);
    return engine::MoveWorldTo(forMove, GetMoveTarget().WorldPosition(), kFlight).Eased(Ease::Linear);
}

// Grows a little and swings back, in a second.
engine::NewTween BaseFuncButton::Pulse() {
    return engine::ScaleTo(GetMoveTarget(), moveTargetScale_ * 1.1F, 0.5F).ThereAndBack();
}

// It comes out of the hall, where the staff collect also while the player reads something.
void BaseFuncButton::TakeWithEffect(Node* forMove, Callback<> callback) {
    SortingOrderLayerTool::ForceSetOrder(forMove, SortingOrderLayerTool::kBehindScreens);
    // An earlier pulse may have left the target partly grown, so it goes back to its base scale
    // first.
    GetMoveTarget().SetScale(moveTargetScale_);
    // The callback comes between flight and pulse, at the moment of arrival. `forMove` isn't
    // destroyed here, unlike in TakePartsWithEffect.
    engine::Sequence(this).Append(MoveInto(forMove)).Call(callback).Append(Pulse());
}

void BaseFuncButton::TakePartsWithEffect(float delay, Node* forMove, Callback<> callback) {
    const auto* const parts = forMove != nullptr ? forMove->Get<FlyToUINeedCloneChildItem>() : nullptr;
    // With nothing to fly, the callback comes at once, without the delay, and `forMove` is neither
    // moved nor destroyed.
    if (parts == nullptr || parts->GetNeedCloneTrans().empty()) {
        callback();
        return;
    }
    forMove->SetParent(GetNode(), Node::Keep::World); // a screen that closes takes along what still flies
    SortingOrderLayerTool::ForceSetOrder(forMove, kAbovePops);
    engine::NewSequence all = engine::Sequence(this);
    // From here on the tweens move the parts, so the node's own animator is stopped. The node can
    // be gone when the delay ends, hence the Ref and its test.
    all.Pause(delay).Call(this, [node = Ref<Node>(forMove)] {
        if (auto* const animator = node ? node->Get<engine::Animator>() : nullptr) {
            animator->SetEnabled(false);
        }
    });
    all.Pause(0); // all fly from here on, each a little later than the one before
    float later = 0;
    // With five parts, the last one sets off 0.04 seconds after the first and lands after 0.54;
    // the pulse follows it.
    for (const Ref<Node>& part : parts->GetNeedCloneTrans()) {
        all.Join(engine::MoveWorldTo(part, GetMoveTarget().WorldPosition(), kFlight).Delayed(later));
        later += 0.01F;
    }
    // Here the callback waits for the pulse too. It runs even if the node is already gone, and it
    // must not use the node, which is destroyed just before.
    all.Append(Pulse()).Call(this, [node = Ref<Node>(forMove), callback] {
        if (node) {
            node->DestroyNow();
        }
        callback();
    });
}

void BaseFuncButton::Lift(bool isTop) {
    if (isTop) {
        SortingOrderLayerTool::ForceSetOrder(&GetNode(), kAbovePops);
    } else {
        SortingOrderLayerTool::ResetOrder(&GetNode());
    }
}

} // namespace cafe
