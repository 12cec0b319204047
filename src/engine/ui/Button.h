#pragma once

#include "engine/anim/Tween.h"
#include "engine/base/Callback.h"
#include "engine/draw/Graphic.h"
#include "engine/input/Touch.h"

#include <optional>

namespace engine {

// Something to tap, on the screen or in the world. What its node shows takes the taps.
//
//     m_Get->onClick.Add(this, &Pop_Skin::Get);
class Button : public Component, public TouchTarget {
public:
    // Those that code adds. What a template binds to `onClick` is called before them and stays when this is cleared.
    Listeners<> onClick;
    Listeners<> onDown, onUp;

    // The finger lies on it, and hasn't moved off since it went down.
    bool IsDown() const { return isDown_; }

    // Off: it looks grey and does nothing, but still covers what is behind.
    bool IsInteractable() const { return interactable_; }
    void SetInteractable(bool interactable);

    // As if it had been tapped.
    virtual void Click();
    // Waits for the next click: `co_await m_Next->NextClick()`. Ends as well when the button is gone.
    Until NextClick();
    // The part that shrinks under the finger.
    Node& PressNode() const { return pressNode_ ? *pressNode_ : GetNode(); }

    void Created() override;
    void Hidden() override;

    void Pressed() override;
    void Left() override;
    void Released() override;
    void Clicked() override;

protected:
    static constexpr float kPressSeconds = 0.1F;

    bool Shrinks() const { return pressScale_ != 1; }
    // A class may tell its listeners later.
    virtual void TellDown() { onDown(); }
    virtual void TellUp() { onUp(); }

private:
    void ShowInteractable();
    void Shrink(float scale);

    Listeners<> onClick_;
    std::string sound_;        // played with each click
    float pressScale_ = 0.95F; // while it is down; 1 for a button that doesn't move
    Ref<Node> pressNode_;      // what shrinks; the button itself where nothing is said
    bool interactable_ = true;
    Color disabledColor_{0.72F, 0.69F, 0.66F};

    bool isDown_ = false;
    std::uint32_t clicks_ = 0;
    Ref<Tween> shrinking_;
    std::optional<Vec3> restScale_; // while it isn't at rest
    std::optional<Color> enabledColor_;

    FIELDS(Button, Component, onClick_, sound_, pressScale_, pressNode_, interactable_, disabledColor_)
};

} // namespace engine
