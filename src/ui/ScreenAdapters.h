#pragma once

#include "core/GameBase.h"

namespace cafe {

// For single things on a screen. Whole screens need nothing: the canvas fits itself to the window.

// From the moment the café is open, a pad shows more of what lies around it.
class CameraSizeAdapter final : public GameBase {
public:
    void Adapter();
    static void SetSize(float size); // half of what the one camera sees from top to bottom

    void Created() override;
    void Step() override;

private:
    bool isOpen_ = false;

    FIELDS(CameraSizeAdapter, GameBase)
};

// Scales its node with the shape of the screen, as far as `Match` says: 0 keeps the width of the reference, 1 the
// height.
class GameObjectAdaptScaler final : public GameBase {
public:
    void Adapt();

    void Validate() override;
    void Shown() override { Adapt(); }
    void Step() override;

private:
    Vec3 ScaleBase; // as the template has it
    Vec2 ReferenceResolution{640, 1138};
    float Match = 0;
    bool KeepAspect = true;
    float matchSynced_ = -1;

    FIELDS(GameObjectAdaptScaler, GameBase, ScaleBase, ReferenceResolution, Match, KeepAspect)
};

// Moves its node on long narrow screens, whose upper edge has a notch.
class RtAnchorOffseter final : public GameBase {
public:
    void Shown() override;

private:
    Vec2 NotchAnchorPosOffset, NotchAnchorSizeOffset;
    bool isOffseted_ = false; // once is enough

    FIELDS(RtAnchorOffseter, GameBase, NotchAnchorPosOffset, NotchAnchorSizeOffset)
};

} // namespace cafe
