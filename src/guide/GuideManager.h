#pragma once

#include "core/MonoSingleton.h"
#include "guide/GuideGroupType.h"
#include "guide/GuideHandTips.h"
#include "guide/tips/AnimCharacterTips.h"
#include "guide/tips/GuideMask.h"
#include "guide/tips/GuideTextTips.h"

#include <deque>

namespace cafe {

class BaseGuidePoint;

struct GuideRequest {
    GuideGroupType type = GuideGroupType::Null;
    Callback<BaseGuidePoint&> onStepComplete;
    Callback<> onExitGuide; // while the tutorial still counts as playing
};

// Plays the tutorials: one at a time, step by step, behind the mask, and each only once.
//
// It also sees to it that nobody is locked in. Behind the mask there has to be a way on: a line to tap away, a hand on
// something that takes the tap, or a wait that has named its time. After a few seconds without one the tutorial is
// passed over.
class GuideManager final : public MonoSingleton<GuideManager> {
public:
    // It lies in the screens' root, which stays: what it knows of a game it drops at TearDown.
    static constexpr bool kOutlivesGame = true;
    static constexpr float kLongestDeadEnd = 4; // seconds

    // ---- asking for one. False for one that has been seen.
    bool StartGuide(GuideGroupType type, Callback<BaseGuidePoint&> onStepComplete = {}, Callback<> onExitGuide = {});
    static bool HasGuide(GuideGroupType type);
    // Counts as seen from now on, without being played.
    static void SetGuideComplete(GuideGroupType type);

    // ---- the one that plays
    bool IsGuiding() const { return currentGuideID_ != GuideGroupType::Null; }
    bool IsBusy() const { return IsGuiding() || !requests_.empty(); } // or one is about to
    GuideGroupType CurrentGuideID() const { return currentGuideID_; }
    BaseGuidePoint* CurrentGuide() const; // its step
    // The step ends in the next frame.
    void Next() { nextGuideFlag_ = true; }
    // The whole tutorial ends in the next frame, and counts as seen.
    void PassGuide() { nextGuideFlag_ = finishFlag_ = true; }

    // ---- what it leads with. Mask and hand are null before the screens' root is there, the others between tutorials.
    GuideMask* Mask() const { return m_Mask.Get(); }
    GuideHandTips* HandTips() const { return m_HandTips.Get(); }
    GuideTextTips* TextTips() const { return textTips_.Get(); }
    AnimCharacterTips* CharacterTips() const { return characterTips_.Get(); }

    // For a new start of the game. A tutorial that plays ends, and doesn't count as seen.
    void Init();

    void Step() override;

private:
    void StartGuideFromQueue();
    engine::Routine GuideLoop(std::vector<Ref<BaseGuidePoint>> steps);
    engine::Routine LoadBundle();
    engine::Routine IExcuteGuidePoints(std::vector<Ref<BaseGuidePoint>> steps);
    void UnloadBundle();
    void OnFinishGuide(bool isSeen);

    static void CloseUninvitedPops();
    void WatchForDeadEnd();
    bool HasWayOn() const;

    Ref<GuideMask> m_Mask;
    Ref<GuideHandTips> m_HandTips;
    Ref<engine::Node> _TextTipsParent, _AnimCharacterTipsParent;

    Ref<GuideTextTips> textTips_;
    Ref<AnimCharacterTips> characterTips_;
    std::deque<GuideRequest> requests_;
    GuideRequest currentRequest_;
    GuideGroupType currentGuideID_ = GuideGroupType::Null;
    Ref<engine::Component> currentGuide_;
    Ref<engine::RoutineRun> loop_;
    bool nextGuideFlag_ = false, finishFlag_ = false;
    bool isLoaded_ = false;
    double lastWayOn_ = 0;

    FIELDS(GuideManager, BaseMonoClass, m_Mask, m_HandTips, _TextTipsParent, _AnimCharacterTipsParent)
};

} // namespace cafe
