/*
 * Plays queued tutorials one after another, each as a routine that walks through its steps. While
 * nothing plays, Step() takes one request and starts GuideLoop, which loads the tips, runs the
 * steps and ends in OnFinishGuide. currentGuideID_ marks a tutorial as playing from the start of
 * loading until that end. Next() and PassGuide() only set flags, which the routine looks at:
 * nextGuideFlag_ ends a step, finishFlag_ the whole run. Meanwhile Step() also closes pops that
 * would get in the way and checks that the player can still go on.
 */
#include "guide/GuideManager.h"

#include "core/LLog.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "guide/GuideSwitch.h"
#include "guide/GuideUserData.h"
#include "guide/tutorials/BaseGuidePoint.h"
#include "startup/AssetBundleManager.h"
#include "startup/BundleNames.h"
#include "startup/GameDataManager.h"
#include "startup/Moments.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

#include <algorithm>

namespace cafe {

COMPONENT(GuideManager);

namespace {

AT_MOMENT(TearDown, [] {
    if (GuideManager::Exists()) {
        GuideManager::Instance().Init();
    }
});

// Hidden, until a step needs it.
template <class Tips>
Tips* MakeGuideTips(std::string_view name, engine::Node* parent) {
    const auto bundle = engine::EnumName(MMCustomResManifest::guidecharacter);
    const engine::Node* const node = AssetBundleManager::Instance().MakeNode(bundle, name, parent);
    return node != nullptr ? node->Get<Tips>() : nullptr;
}

} // namespace

// The loop is stopped before the rest is cleared, so it can't run on into OnFinishGuide:
// onExitGuide isn't called, and nothing is marked as seen. Requests still waiting are dropped
// without their callbacks too.
void GuideManager::Init() {
    if (loop_) {
        loop_->Stop();
    }
    requests_.clear();
    currentRequest_ = {};
    currentGuideID_ = GuideGroupType::Null;
    currentGuide_ = nullptr;
    UnloadBundle();
    if (m_Mask) {
        m_Mask->HideAtOnce();
    }
    if (m_HandTips) {
        m_HandTips->HideHandTipClick();
        m_HandTips->StopTrace();
    }
}

// ---- asking for one

bool GuideManager::StartGuide(GuideGroupType type, Callback<BaseGuidePoint&> onStepComplete, Callback<> onExitGuide) {
    // Only what has been seen is refused. One type may be queued twice; StartGuideFromQueue drops
    // the second if the first was played and counts as seen by then.
    if (HasGuide(type)) {
        return false;
    }
    requests_.push_back({type, std::move(onStepComplete), std::move(onExitGuide)});
    return true;
}

bool GuideManager::HasGuide(GuideGroupType type) {
    return !GuideSwitch::Instance().isOn || GameDataManager::Record<GuideUserData>().HasGuide(engine::EnumName(type));
}

void GuideManager::SetGuideComplete(GuideGroupType type) {
    auto& seen = GameDataManager::Record<GuideUserData>();
    seen.SetGuideComplete(engine::EnumName(type));
    seen.SaveData();
}

// ---- playing

BaseGuidePoint* GuideManager::CurrentGuide() const {
    // The member is held as a plain Component because the header only declares BaseGuidePoint. The
    // cast holds as long as nothing but a step is ever put into it.
    return static_cast<BaseGuidePoint*>(currentGuide_.Get());
}

void GuideManager::Step() {
    if (!IsGuiding()) {
        StartGuideFromQueue();
        return;
    }
    CloseUninvitedPops();
    m_Mask->SetPale(characterTips_ && characterTips_->IsTalking());
    WatchForDeadEnd();
}

void GuideManager::StartGuideFromQueue() {
    if (requests_.empty()) {
        return;
    }
    GuideRequest request = std::move(requests_.front());
    requests_.pop_front();
    // Asked again, since the type may have become seen while it waited. Such a request goes
    // without its callbacks, and the next one has to wait for another Step().
    if (HasGuide(request.type)) {
        return;
    }
    currentRequest_ = std::move(request);
    currentGuideID_ = currentRequest_.type;
    currentGuide_ = nullptr;
    // GuideLoop can reach its end without waiting once, and OnFinishGuide reads both the request
    // and the ID, so they have to be set before it starts.
    loop_ = StartRoutine(GuideLoop(BaseGuidePoint::FindEnabledGuideGroup(currentGuideID_)));
}

// One that has no step, or can't be shown, may be asked for again.
engine::Routine GuideManager::GuideLoop(std::vector<Ref<BaseGuidePoint>> steps) {
    // True for an empty list as well, so a group without steps ends here too, but as not seen. If
    // there are steps and all are needless, it counts as seen and the bundle isn't loaded.
    if (std::ranges::all_of(steps, [](const Ref<BaseGuidePoint>& step) { return step->IsNeedless(); })) {
        for (const Ref<BaseGuidePoint>& step : steps) {
            step->ReportAll();
        }
        OnFinishGuide(!steps.empty());
        co_return;
    }
    co_await LoadBundle();
    // Missing when loading took too long or a node couldn't be made. Then no step runs, and the
    // tutorial doesn't count as seen.
    const bool canShow = textTips_ && characterTips_;
    if (canShow) {
        co_await IExcuteGuidePoints(steps);
    }
    UnloadBundle();
    OnFinishGuide(canShow);
    // Comes after OnFinishGuide, so a step finds IsGuiding() false in OnGuideOver. A step may be
    // gone by now, hence the check.
    for (const Ref<BaseGuidePoint>& step : steps) {
        if (step && canShow) {
            step->OnGuideOver();
        }
    }
}

engine::Routine GuideManager::LoadBundle() {
    // Cleared before the request, so that a callback that comes at once isn't overwritten.
    isLoaded_ = false;
    AssetBundleManager::Instance().LoadAssetbundleAsync(engine::EnumName(MMCustomResManifest::guidecharacter),
                                                        {this, [this] { isLoaded_ = true; }});
    // Loading has the same limit as a dead end: begun at 10 s, it is given up after 14 s, and the
    // tips stay unmade.
    const double tooLate = engine::Clock::Get().Now() + kLongestDeadEnd;
    while (!isLoaded_) {
        if (engine::Clock::Get().IsOver(tooLate)) {
            co_return;
        }
        co_await engine::NextFrame{};
    }
    textTips_ = MakeGuideTips<GuideTextTips>("GuideTextTips", _TextTipsParent.Get());
    characterTips_ = MakeGuideTips<AnimCharacterTips>("AnimCharacterTips", _AnimCharacterTipsParent.Get());
}

engine::Routine GuideManager::IExcuteGuidePoints(std::vector<Ref<BaseGuidePoint>> steps) {
    finishFlag_ = false;
    m_HandTips->HideHandTipClick(); // a hint's
    m_Mask->ToggleMaskVisible(true);
    for (const Ref<BaseGuidePoint>& step : steps) {
        if (!step) {
            continue;
        }
        // Both are set afresh before OnStartGuide. A step that calls Next() there is heard, and
        // each step gets its full time before WatchForDeadEnd may pass it over.
        nextGuideFlag_ = false;
        lastWayOn_ = engine::Clock::Get().Now();
        currentGuide_ = step.Get();
        m_Mask->SetTarget(*step);
        step->OnStartGuide();
        // A step also ends when its object is gone or no longer live, as nobody might call Next()
        // for it then.
        co_await engine::Until([this] { return nextGuideFlag_ || !currentGuide_ || !currentGuide_->IsLive(); });
        if (step) {
            step->OnLeaveForNextGuide();
            step->GetNode().SetActive(false);
            currentRequest_.onStepComplete(*step);
        }
        // Looked at after onStepComplete, so a callback that calls PassGuide() still ends the
        // tutorial here.
        if (finishFlag_) {
            characterTips_->ForceComplete();
            co_return;
        }
    }
}

// The bundle itself stays open for the next one.
void GuideManager::UnloadBundle() {
    if (textTips_) {
        textTips_->GetNode().Destroy();
    }
    if (characterTips_) {
        characterTips_->GetNode().Destroy();
    }
}

void GuideManager::OnFinishGuide(bool isSeen) {
    // The request is emptied before the call, so it can't be used twice. HasGuide() doesn't yet
    // know of this run while the callback is at work, because SetGuideComplete follows.
    std::exchange(currentRequest_, {}).onExitGuide();
    if (isSeen) {
        SetGuideComplete(currentGuideID_);
    }
    currentGuideID_ = GuideGroupType::Null;
    m_HandTips->HideHandTipClick();
    m_Mask->ToggleMaskVisible(false);
}

// ---- nobody is locked in

void GuideManager::CloseUninvitedPops() {
    for (const PopName name : {PopName::Pop_NewCusEnter, PopName::Pop_OpenNotification}) {
        if (PopBase* const pop = PopManager::Instance().GetActive(name)) {
            pop->Close();
        }
    }
}

void GuideManager::WatchForDeadEnd() {
    const engine::Clock& clock = engine::Clock::Get();
    // With the last way on at 20 s, the tutorial is passed over after 24 s. finishFlag_ keeps this
    // from being logged and done again until the routine has ended.
    if (HasWayOn()) {
        lastWayOn_ = clock.Now();
    } else if (clock.IsOver(lastWayOn_ + kLongestDeadEnd) && !finishFlag_) {
        LLog::w("引导", Format("{} has no way on, and is passed over", engine::EnumName(currentGuideID_)));
        PassGuide();
    }
}

bool GuideManager::HasWayOn() const {
    const BaseGuidePoint* const step = CurrentGuide();
    // The missing step is asked about first: while the bundle loads there is none, and
    // characterTips_ may still be null.
    if (step == nullptr || !m_Mask->IsLive() || characterTips_->IsTalking() || step->IsPatient()) {
        return true;
    }
    const Rect view = engine::Camera::Main().View();
    const std::optional<Vec2> hand = m_HandTips->Place();
    // A hand outside the view counts as no hand, and the centre of the view is tested in its
    // place.
    const bool isPointing = hand && view.Contains(*hand);
    const engine::Graphic* const front = engine::DrawOrder::Get().Pick(isPointing ? *hand : view.Center());
    // Nothing in front blocks nothing. Something the mask has raised is a way on only if the hand
    // points at it and the step has its focus there.
    if (front == nullptr || m_Mask->IsRaised(front->GetNode())) {
        return front == nullptr || (isPointing && step->IsFocusOn(front->GetNode()));
    }
    return !m_Mask->Holds(front->GetNode()); // a film lies over everything, and ends by itself
}

} // namespace cafe
