/*
 * Dims its node and stops its taps while a floating message or the news overlaps it on the screen.
 * Each Step asks IsCovered afresh and moves the alpha a little towards the answer, so no one has
 * to announce that something came or went.
 */
#include "ui/widgets/MakesWay.h"

#include "engine/templates/ComponentType.h"
#include "ui/MessageText.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

COMPONENT(MakesWay);

void MakesWay::Created() {
    GameBase::Created();
    group_ = GetNode().GetOrAdd<engine::AlphaGroup>();
}

void MakesWay::Step() {
    constexpr float kPerFrame = 0.1F;
    const bool isCovered = IsCovered();
    // A full fade takes ten steps; the clamp stops it at either end. Taps don't wait for the fade:
    // they stop in the first covered step, though the node is still nearly opaque.
    group_->SetAlpha(std::clamp(group_->Alpha() + (isCovered ? -kPerFrame : kPerFrame), 0.0F, 1.0F));
    group_->SetTakesTaps(!isCovered);
}

void MakesWay::Reappear() {
    group_->SetAlpha(0);
}

bool MakesWay::IsCovered() const {
    const UIManager* const root = UIManager::Instance();
    if (root == nullptr) {
        return false;
    }
    // World rectangles can be compared although the nodes have different parents.
    const Rect own = GetNode().WorldRect();
    const auto isBelow = [&](const Ref<MessageText>& message) {
        return message && message->GetNode().IsActive() && message->GetNode().WorldRect().Overlaps(own);
    };
    const Ref<UINotification>& news = root->UINotification;
    // The news may carry this component itself. Its rectangle overlaps itself, so without the
    // comparison of nodes it would fade out whenever it is shown.
    return isBelow(root->floatText) || isBelow(root->floatTextForItem) ||
           (news && news->IsShownNotification() && &news->GetNode() != &GetNode() &&
            news->GetNode().WorldRect().Overlaps(own));
}

} // namespace cafe
