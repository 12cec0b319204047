#pragma once

#include "viproom/games/SubMiniGameModel.h"

#include <deque>

namespace cafe {

// A flight through the gaps between pillars, and its rules. Lengths are pixels, from the lower left corner of the map.
class FlyingGameModel final : public SubMiniGameModel {
public:
    struct PillarPairInfo {
        static constexpr float width = 100;

        float localPosFromStart = 0; // its left edge
        float bottomHeight = 0;      // up to the gap
        float gapHeight = 0;
        int index = 0;
        bool hasCoin = false;
        bool isLast = false;
        ModelProperty<bool> isClaimCoins; // the player has got there

        bool IsOverlaps(const Rect& player) const;
        float GapTop() const { return bottomHeight + gapHeight; }
        float Right() const { return localPosFromStart + width; }
    };

    static constexpr float kMapHeight = 1000;

    FlyingGameModel() : SubMiniGameModel("Game1004") {}

    Vec2 playerPos; // of his picture, on the way
    float playerSpeed = 0;
    std::deque<PillarPairInfo> allPillarsReady; // those ahead
    ModelProperty<int> passPillarCount;

    void ResetBeforeGameStart() override;

    // ---- rules
    void Flyup();
    void Step();                                                  // a frame of the flight
    float MapPos() const { return playerPos.x - kPlayerStart.x; } // how far the map has scrolled
    bool IsHit() const { return isHit_; }
    bool HasArrived() const { return allPillarsReady.empty(); }
    bool IsOver() const { return isHit_ || HasArrived() || playerPos.y <= 0; }

private:
    static constexpr Vec2 kPlayerStart{20, 500};

    void BuildRow();
    Rect PlayerRect() const;
    void Pass();

    bool isHit_ = false;
};

} // namespace cafe
