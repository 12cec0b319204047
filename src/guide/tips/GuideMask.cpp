/*
 * Fades a dark cover over the screen in and out, and keeps the list of nodes that are drawn above
 * it. Raising a node gives it an order above that of the highlight parent; lowering resets it.
 * After each change the scroll areas around the raised nodes are worked out anew. Both ways of
 * hiding lower everything first.
 */
#include "guide/tips/GuideMask.h"

#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "ui/SortingOrderLayerTool.h"

#include <algorithm>

namespace cafe {

COMPONENT(GuideMask);

void GuideMask::Created() {
    GameBase::Created();
    dark_ = GetNode().Get<engine::Graphic>()->GetColor().a;
}

// ---- on and off

void GuideMask::ToggleMaskVisible(bool visible) {
    constexpr float kFade = 0.5F;
    // The old fade is settled before the node is switched on, so that the end of a fade-out can't
    // switch it off again afterwards.
    engine::CompleteTweens(fade_);
    if (visible) {
        GetNode().SetActive(true);
        _Canvas->SetAlpha(0);
        fade_ = engine::FadeTo(_Canvas, 1, kFade);
        return;
    }
    CancelHighlights();
    if (GetNode().IsActiveSelf()) {
        _Canvas->SetAlpha(1);
        fade_ = engine::FadeTo(_Canvas, 0, kFade).OnDone(this, [this] { GetNode().SetActive(false); });
    }
}

void GuideMask::ToggleMaskColor(bool isClear) {
    engine::CompleteTweens(fade_);
    _Canvas->SetAlpha(isClear ? 0 : 1);
}

void GuideMask::HideAtOnce() {
    engine::KillTweens(fade_);
    CancelHighlights();
    GetNode().SetActive(false);
}

void GuideMask::SetPale(bool isPale) {
    constexpr float kFade = 0.3F, kPale = 0.4F;
    // Only a change starts a fade. Its goal comes from dark_, not from the present alpha, so
    // broken-off fades don't add up: with 0.75 it goes to 0.3 and back to 0.75.
    if (std::exchange(isPale_, isPale) != isPale) {
        engine::KillTweens(paling_);
        paling_ = engine::FadeTo(GetNode().Get<engine::Graphic>(), isPale ? dark_ * kPale : dark_, kFade);
    }
}

// ---- what stands above it

int GuideMask::LayerOrderBase() const {
    const auto* const group = _HighlightParent->Get<engine::SortingGroup>();
    return group != nullptr ? group->Order() : 0;
}

void GuideMask::SetHighlight(engine::Node* target, bool isHighlight) {
    if (target == nullptr) {
        return;
    }
    if (isHighlight) {
        SortingOrderLayerTool::ForceSetOrder(target, LayerOrderBase() + 1);
        raised_.emplace_back(target);
    } else if (std::erase_if(raised_, [&](const Ref<engine::Node>& each) { return each == target; }) > 0) {
        SortingOrderLayerTool::ResetOrder(target);
    }
    HoldLists();
}

void GuideMask::SetHighlights(const std::vector<Ref<engine::Node>>& targets, bool isHighlight) {
    for (const Ref<engine::Node>& target : targets) {
        SetHighlight(target.Get(), isHighlight);
    }
}

void GuideMask::CancelHighlights() {
    // Works on a copy, because SetHighlight erases from raised_ while the loop runs.
    SetHighlights(std::vector(raised_), false);
    raised_.clear();
    HoldLists();
    ShineAt(std::nullopt);
}

void GuideMask::ShineAt(std::optional<Vec2> place) {
    light_->SetActive(place.has_value());
    if (place) {
        light_->SetWorldPosition(Vec3(*place, 0));
    }
}

bool GuideMask::IsRaised(const engine::Node& node) const {
    return std::ranges::any_of(
        raised_, [&](const Ref<engine::Node>& each) { return each && (each == &node || node.IsBelow(*each)); });
}

// A finger on a raised row could drag its list, and the row out of reach.
void GuideMask::HoldLists() {
    // Frees all held lists, then holds again those that still have a raised node in them. A list
    // that something else has disabled isn't noted, and so isn't enabled here later.
    for (const Ref<engine::ScrollArea>& list : std::exchange(heldLists_, {})) {
        if (list) {
            list->SetEnabled(true);
        }
    }
    for (const Ref<engine::Node>& target : raised_) {
        for (const engine::Node* above = target ? target->Parent() : nullptr; above != nullptr;
             above = above->Parent()) {
            if (auto* const list = above->Get<engine::ScrollArea>(); list != nullptr && list->IsEnabled()) {
                list->SetEnabled(false);
                heldLists_.emplace_back(list);
            }
        }
    }
}

} // namespace cafe
