#pragma once

#include "core/GameBase.h"
#include "engine/anim/Tween.h"
#include "engine/draw/SortingGroup.h"
#include "engine/ui/ScrollArea.h"

#include <optional>

namespace cafe {

// Darkens the screen during a tutorial, and takes all taps. What is raised above it can be seen and tapped.
class GuideMask final : public GameBase {
public:
    // The mask fades in or out. When it goes, everything that was raised is lowered at once.
    void ToggleMaskVisible(bool visible);
    // A clear mask darkens nothing, but still takes the taps.
    void ToggleMaskColor(bool isClear);
    void HideAtOnce();
    // A paler one leaves in sight what somebody talks about.
    void SetPale(bool isPale);

    void SetTarget(const engine::Component& step) { SetHighlight(&step.GetNode(), true); }
    // What was raised twice is down again after one lowering.
    void SetHighlight(engine::Node* target, bool isHighlight);
    void SetHighlights(const std::vector<Ref<engine::Node>>& targets, bool isHighlight);
    void CancelHighlights();

    // A pool of light behind what is raised: a button without a plate of its own would be lost in the dark.
    void ShineAt(std::optional<Vec2> place);

    void Created() override;

    bool IsRaised(const engine::Node& node) const; // or part of something that is
    bool Holds(const engine::Node& node) const { return &node == &GetNode() || node.IsBelow(GetNode()); }
    engine::Node& HighlightParent() const { return *_HighlightParent; }
    int LayerOrderBase() const;

private:
    void HoldLists();

    Ref<engine::Node> _HighlightParent;
    Ref<engine::AlphaGroup> _Canvas;
    Ref<engine::Node> light_;
    std::vector<Ref<engine::Node>> raised_;
    std::vector<Ref<engine::ScrollArea>> heldLists_;
    Ref<engine::Tween> fade_, paling_;
    float dark_ = 0; // as its template has it
    bool isPale_ = false;

    FIELDS(GuideMask, GameBase, _HighlightParent, _Canvas, light_)
};

} // namespace cafe
