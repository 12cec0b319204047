#pragma once

#include "guide/tips/GuideMask.h"

namespace cafe {

// Other ways above the mask than its own highlight, for what that doesn't suit.
class FloatGuideMaskObjectInfo {
public:
    FloatGuideMaskObjectInfo(engine::Node& target, GuideMask& mask) : target_(target), mask_(mask) {}
    virtual ~FloatGuideMaskObjectInfo() = default;

    virtual void HeilightOn() = 0;
    virtual void HeilightOff() = 0;

protected:
    Ref<engine::Node> target_;
    Ref<GuideMask> mask_;
};

// Moves it into the mask, out of whatever clips it, and back to its place among its siblings.
class FloatGuideMaskObjectInfo_RectTransform final : public FloatGuideMaskObjectInfo {
public:
    FloatGuideMaskObjectInfo_RectTransform(engine::Node& target, GuideMask& mask)
        : FloatGuideMaskObjectInfo(target, mask), parentOrigin_(target.Parent()), sibling_(target.SiblingIndex()) {}

    void HeilightOn() override;
    void HeilightOff() override;

private:
    Ref<engine::Node> parentOrigin_;
    std::size_t sibling_;
};

// Lifts several groups by the mask's order, so that they keep their order among themselves.
class FloatGuideMaskObjectInfo_SortingGroup final : public FloatGuideMaskObjectInfo {
public:
    FloatGuideMaskObjectInfo_SortingGroup(engine::Node& target, GuideMask& mask,
                                          const std::vector<engine::SortingGroup*>& groups);

    void HeilightOn() override { Lift(true); }
    void HeilightOff() override { Lift(false); }

private:
    struct Entry {
        Ref<engine::SortingGroup> group;
        engine::SortingLayer originLayer;
    };

    void Lift(bool isOn);

    std::vector<Entry> entries_;
    int layerOffset_;
    bool isHighlightOn_ = false;
};

} // namespace cafe
