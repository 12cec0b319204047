#pragma once

#include "api/Feature.h"
#include "engine/base/Math.h"

#include <cstdint>

namespace cafe::api {

// Tutorials, and the hand that helps along between them.
struct Guide : Feature<Guide> {
    virtual bool IsGuiding() const = 0;       // a tutorial is playing
    virtual void StartFirstGuide() const = 0; // shows a new player his hall, unless he knows it already
    virtual bool IsFirstGuideOver() const = 0;

    // The hand taps so many times on a place of the world.
    virtual void ShowHandTip(engine::Vec2 place, int taps) const = 0;
    virtual void HideHandTip() const = 0;  // the player has done something else
    virtual void RestartHints() const = 0; // the hand waits anew
    // When a hint last pointed at the menu, in unix seconds.
    virtual std::int64_t MenuHintTime() const = 0;
    // The game that this hint was about; empty: none.
    virtual std::string_view HintedGameID() const = 0;

    // What the player did by himself. `missingGameID` is the wished game when he doesn't own it yet, else empty.
    virtual void OnOpenStreet() const = 0;
    virtual void OnPickUpDrop() const = 0;
    virtual void OnOpenMissionPop() const = 0; // that of the mission chain
    virtual void OnTouchGameBubble(std::string_view missingGameID) const = 0;
};

} // namespace cafe::api
