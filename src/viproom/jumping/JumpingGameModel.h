#pragma once

#include "viproom/games/SubMiniGameModel.h"

#include <deque>

namespace cafe {

// A tower of boxes that the player builds under his feet, and its rules. Lengths are pixels, from the lower left corner
// of the map, which is as wide as a phone.
class JumpingGameModel final : public SubMiniGameModel {
public:
    enum class PlayerAction { Idle, JumpingUp, JumpingDown, DeadToLeft, DeadToRight };

    struct Box {
        static constexpr float width = 170, height = 120;

        int index = 0;
        ModelProperty<float> x; // its left edge
        float y = 0;
        bool boxIsLeft = false; // that's where it comes from
        bool hasCoin = false;
        ModelProperty<bool> hasFixed; // it has stopped for good

        float Top() const { return y + height; }
        bool IsOverLaps(const Rect& player) const { return player.Overlaps({x.Value(), y, width, height}); }
        // The feet are near its top, and the middle of the player keeps that part of the width from both edges.
        bool IsLandOnBox(const Rect& player, float skinkRange) const;
    };

    struct PlayerLandingInfo {
        int boxIndex = 0;
        bool isCrit = false; // on the middle
    };

    static constexpr float kMapWidth = 640;

    JumpingGameModel() : SubMiniGameModel("Game1005") {}

    ModelProperty<float> playerHeight; // of his feet
    ModelProperty<PlayerAction> playerAction;
    ModelProperty<int> playerLandBoxIndex; // the box he stands on; -1 on the ground
    ModelProperty<float> mapScrollHeight;
    std::deque<Box> allBoxCreated;

    Callback<Box&> onBoxEnter;
    Listeners<const PlayerLandingInfo&> onPlayerLanding;

    void ResetBeforeGameStart() override;

    // ---- rules
    void EnterFirstBox() { EnterBox(kDefaultPlayerHeight); }
    bool TryJump(); // false in the air
    void Step();    // a frame of the game
    bool IsDead() const { return playerAction.Value() >= PlayerAction::DeadToLeft; }
    bool HasArrived() const { return playerLandBoxIndex.Value() >= winnerIndex_; }

private:
    static constexpr float kDefaultPlayerHeight = 410;

    void EnterBox(float y);
    void MoveJump();
    void MoveBox();
    void TrySetBoxDown(Box& box);
    void CheckBox(Box& box);
    void LandOn(Box& box, bool isCrit);
    Rect PlayerRect() const;
    Box& GetMovingBox(); // the one that he has to reach next

    int winnerIndex_ = 0;
    float boxMoveSpeed_ = 0;
    float takeOffHeight_ = 0;
    int jumpFrame_ = 0;
};

} // namespace cafe
