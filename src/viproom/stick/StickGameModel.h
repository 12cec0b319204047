#pragma once

#include "viproom/games/SubMiniGameModel.h"

namespace cafe {

// How far a play of the stick game has come, and its rules. Places are counted from the start of the way, in pixels.
class StickGameModel final : public SubMiniGameModel {
public:
    enum class PlayerState { ReadyMove, PillarGrow, Moving };

    struct Pillar {
        float posFromStart = 0; // its left edge
        float width = 0;
        float offsetLeftRight = 0; // on each side of the middle that counts double
        bool hasCoin = false;

        bool IsOn(float place) const { return posFromStart <= place && place <= Right(); }
        bool IsInCenter(float place) const {
            return posFromStart + offsetLeftRight <= place && place <= Right() - offsetLeftRight;
        }
        float Right() const { return posFromStart + width; }
    };

    struct NextMoveInfo {
        float playerPos = 0; // where he walks to
        bool willFall = false, willCrit = false;
    };

    static constexpr float kStickLenLimit = 640;
    static constexpr float kDefaultStickOffset = 30; // from the player to the foot of his stick

    StickGameModel() : SubMiniGameModel("Game1002") {}

    Pillar playerPillar, nextPillar; // where he stands, and where he has to get to
    PlayerState playerState = PlayerState::ReadyMove;
    float playerStickLength = 0;
    float playerPos = 0;
    ModelProperty<int> playerMoveStep; // pillars reached

    void ResetBeforeGameStart() override;

    // ---- rules
    void GrowStick() { playerStickLength += stickGrowSpeed_; } // every 0.05 s
    bool IsStickFull() const { return playerStickLength >= kStickLenLimit; }
    NextMoveInfo GetNextMove() const; // when the stick falls now
    void GenPillarLevel();            // he stands on the next pillar, and there is another one
    bool HasArrived() const { return playerMoveStep.Value() >= winStep_; }
    float MapPos() const { return playerPos - firstPlayerPos_ + defaultMapPos_; } // the left edge of the screen

private:
    void ReadParams();
    Pillar MakePillar(float posFromStart, float width) const;
    void CreateNextPillar();
    static float GetClampFitPos(const Pillar& pillar); // where he stops on it, near the right edge

    float defaultMapPos_ = 50;
    float stickGrowSpeed_ = 10;
    float pillarCenter_ = 0.3F; // of the width, on each side of the middle
    int winStep_ = 20;
    float firstPlayerPos_ = 0;
};

} // namespace cafe
