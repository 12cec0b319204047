#pragma once

#include "engine/anim/Tween.h"
#include "engine/scene/Node.h"

namespace engine {

// Shows how far something has come. A picture with slice borders gets longer, so its end stays round; so does one
// colour. Any other picture appears as its own `fill` says.
class FillBar final : public Component {
public:
    // From 0 to 1.
    float Value() const { return value_; }
    void SetValue(float value);

    void Created() override;
    void Shown() override { Show(value_); } // it may have been set while it was hidden
    void Hidden() override;

private:
    void Show(float value);

    Ref<Node> fill_; // the part that grows; the first child where nothing is said
    float value_ = 0;
    float smooth_ = 0; // seconds for the way to a new value

    float shown_ = 0;
    float margins_ = 0; // how much longer than this node the full part is
    Ref<Tween> growing_;

    FIELDS(FillBar, Component, fill_, value_, smooth_)
};

} // namespace engine
