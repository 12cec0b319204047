/*
 * Shows its node only while no pop is open or the topmost one contains it, asked anew in each
 * Step.
 */
#include "ui/widgets/SeenOnTop.h"

#include "engine/templates/ComponentType.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(SeenOnTop);

void SeenOnTop::Created() {
    GameBase::Created();
    group_ = GetNode().GetOrAdd<engine::AlphaGroup>();
}

void SeenOnTop::Step() {
    const engine::Node* const top = UIManager::TopPop();
    const bool isSeen = top == nullptr || GetNode().IsBelow(*top);
    // Alpha and taps are changed instead of switching the node off, as it is Step that has to
    // bring it back.
    group_->SetAlpha(isSeen ? 1.0F : 0.0F);
    group_->SetTakesTaps(isSeen);
}

} // namespace cafe
