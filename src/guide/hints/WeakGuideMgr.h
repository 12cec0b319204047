#pragma once

#include "core/Singleton.h"
#include "engine/scene/Node.h"

#include <array>

namespace cafe {

// In the order in which they take turns.
enum class WeakGuideType {
    XuanChuan = 0,  // the street
    YouXiTip = 1,   // a guest's wish
    PickUpCoin = 2, // coins on the floor
    TutMiss = 3,    // the mission strip
};

// For a beginner who sits idle in the hall, the hand taps on something that he hasn't done for a while.
// Times are unix seconds.
class WeakGuideMgr final : public Singleton<WeakGuideMgr> {
public:
    // Begins as if the player had just done everything.
    void Init();
    void CheckRunWeakGuide();
    void OnPlayerDid(WeakGuideType what);

    // A guest wants a game that the café lacks: the hand shows the way to the shop, and the shop that game.
    void MenuBtnWeakGuide(std::string_view gameID);
    std::int64_t MenuWeakGuideTime() const { return menuWeakGuideTime_; }
    const std::string& WeakLockGameID() const { return weakLockGameID_; }

private:
    struct Turn {
        std::int64_t lastTime = 0; // he did it, or was shown it
        bool isOver = false;       // in this round: shown, or passed over
    };

    bool IsGoodMoment(std::int64_t now) const;
    // Null: there is nothing to point at.
    static const engine::Node* TargetOf(WeakGuideType type);
    static void PointAt(const engine::Node& target);

    std::array<Turn, 4> turns_; // by WeakGuideType
    WeakGuideType nowGuideType_ = WeakGuideType::XuanChuan;
    std::int64_t lastTriggerTime_ = 0;
    std::int64_t menuWeakGuideTime_ = 0;
    std::string weakLockGameID_;
};

} // namespace cafe
