/*
 * Lifts an object above the guide's mask and puts it back, either by changing its parent or by
 * changing the order and layer of its sorting groups.
 */
#include "guide/tips/FloatGuideMaskObjectInfo.h"

namespace cafe {

void FloatGuideMaskObjectInfo_RectTransform::HeilightOn() {
    if (target_ && mask_) {
        target_->SetParent(mask_->HighlightParent(), engine::Node::Keep::World);
        target_->SetLastSibling();
    }
}

void FloatGuideMaskObjectInfo_RectTransform::HeilightOff() {
    if (target_ && parentOrigin_) {
        target_->SetParent(*parentOrigin_, engine::Node::Keep::World);
        // The index counts within a parent, so it is restored after the parent.
        target_->SetSiblingIndex(sibling_);
    }
}

FloatGuideMaskObjectInfo_SortingGroup::FloatGuideMaskObjectInfo_SortingGroup(
    engine::Node& target, GuideMask& mask, const std::vector<engine::SortingGroup*>& groups)
    : FloatGuideMaskObjectInfo(target, mask), layerOffset_(mask.LayerOrderBase()) {
    for (engine::SortingGroup* const group : groups) {
        // Remembers the layer before any lifting, for the way back.
        entries_.push_back({group, group->Layer()});
    }
}

void FloatGuideMaskObjectInfo_SortingGroup::Lift(bool isOn) {
    // Repeated calls must not add up: with an offset of 100, an order of 5 becomes 105, and a
    // second lift would make it 205.
    if (std::exchange(isHighlightOn_, isOn) == isOn) {
        return;
    }
    for (const auto& [group, originLayer] : entries_) {
        if (group) {
            group->SetOrder(group->Order() + (isOn ? layerOffset_ : -layerOffset_));
            group->SetLayer(isOn ? engine::SortingLayer::UI : originLayer);
        }
    }
}

} // namespace cafe
