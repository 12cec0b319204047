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
    group_->SetAlpha(top == nullptr || GetNode().IsBelow(*top) ? 1.0F : 0.0F);
}

} // namespace cafe
