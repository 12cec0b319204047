/*
 * Runs one step of a tutorial as a routine, and gives scripts the waits they are written in. A
 * step is in the live list while it is shown, and a group's steps are picked from there.
 * OnStartGuide starts the script; its click waits come down to IWaitUntilClickTarget, which
 * focuses a node, waits, and takes the focus off. Focusing raises the node above the mask and
 * starts a second routine that keeps hand, light and hint with it. OnLeaveForNextGuide stops both
 * routines and lowers what is raised, so a script may be cut off in the middle of a wait.
 */
#include "guide/tutorials/BaseGuidePoint.h"

#include "config/LanguageManager.h"
#include "config/tables/FreshGuideCfgs.h"
#include "core/ExtendMethods.h"
#include "core/LLog.h"
#include "engine/input/Input.h"
#include "engine/scene/LiveList.h"
#include "engine/time/Clock.h"
#include "services/analytics/MStatistics.h"
#include "startup/GameDataManager.h"
#include "ui/GameViewManager.h"

#include <algorithm>

namespace cafe {

using engine::Node;
using engine::Routine;
using engine::Until;

// ---- a step's life

void BaseGuidePoint::Shown() {
    GameBase::Shown();
    // A step that overrides Shown or Hidden has to call the base, or it is missing from the list
    // or stays in it while hidden.
    engine::LiveList<BaseGuidePoint>::Join(*this);
}

void BaseGuidePoint::Hidden() {
    GameBase::Hidden();
    engine::LiveList<BaseGuidePoint>::Leave(*this);
}

std::vector<Ref<BaseGuidePoint>> BaseGuidePoint::FindEnabledGuideGroup(GuideGroupType type) {
    std::vector<Ref<BaseGuidePoint>> steps;
    for (const Ref<BaseGuidePoint>& step : engine::LiveList<BaseGuidePoint>::All()) {
        if (step->m_GuideGroupType == type) {
            steps.emplace_back(step);
        }
    }
    std::ranges::stable_sort(steps, {}, [](const Ref<BaseGuidePoint>& step) { return step->m_Order; });
    return steps;
}

void BaseGuidePoint::OnStartGuide() {
    // If the script focuses one of these nodes, the end of that focus lowers it for the rest of
    // the step, since one lowering takes out all its entries.
    Mask().SetHighlights(_HightLightWhenGuide, true);
    onStartGuide();
    script_ = StartRoutine(OnStartGuide_Loop());
}

void BaseGuidePoint::OnLeaveForNextGuide() {
    // The script goes first, so that it can't raise or point at something again after the clearing
    // below.
    if (script_) {
        script_->Stop();
    }
    // A script that is stopped during a patient wait doesn't get to reset this itself.
    isPatient_ = false;
    onLeaveForNextGuide();
    Hand().StopTrace();
    SetFocusOff();
}

// This default ends after a frame without SetNext, so a step that doesn't override it isn't moved
// on by its script.
Routine BaseGuidePoint::OnStartGuide_Loop() {
    co_await engine::NextFrame{};
}

Routine BaseGuidePoint::IPassGuide() {
    GuideManager::Instance().PassGuide();
    // A wait for what never comes true keeps the caller from reaching lines that need the missing
    // thing.
    co_await Until([] { return false; });
}

void BaseGuidePoint::ReportStage(MStatisticsEnum::Fresh done, MStatisticsEnum::Fresh begun) {
    MStatistics::OnMission_Fresh_Complete(done);
    MStatistics::OnMission_Fresh_Start(begun);
}

// ---- the table

const FreshGuideCfg* BaseGuidePoint::FindConfig(GuideID id) {
    return GameDataManager::FreshGuideCfgs().FindConfig(id);
}

std::string BaseGuidePoint::Hint(GuideID id, int index) {
    const FreshGuideCfg* const config = FindConfig(id);
    // A missing row and an index past the end both give an empty hint: with one text in the row,
    // index 1 is already empty.
    return config != nullptr && index < config->lanwhitetextid_size() ? config->lanwhitetextid(index) : "";
}

std::string BaseGuidePoint::Value(GuideID id, int index) {
    const FreshGuideCfg* const config = FindConfig(id);
    return config != nullptr && index < config->values_size() ? std::string(ExtendMethods::Trim(config->values(index)))
                                                              : "";
}

// ---- she talks

void BaseGuidePoint::ShowGuideCharacter(std::vector<std::string> texts, Callback<> onComplete, const Node* about) {
    for (std::string& text : texts) {
        text = ExtendMethods::ToLanguage(text);
    }
    GuideManager::Instance().CharacterTips()->ShowGuide(std::move(texts), std::move(onComplete), about);
}

Routine BaseGuidePoint::IWaitUntilShowGuideCharacterComplete(std::vector<std::string> texts, Ref<Node> about) {
    // The end is found by asking whether she still talks, so no callback is needed here.
    ShowGuideCharacter(std::move(texts), {}, about.Get());
    co_await Until([] { return !GuideManager::Instance().CharacterTips()->IsTalking(); });
    co_await engine::Seconds(1);
}

Routine BaseGuidePoint::IShowCharacterIfNeed(GuideID guideID, Ref<Node> about) {
    // A row without lines costs no time: the second's rest is skipped as well.
    if (const FreshGuideCfg* const config = FindConfig(guideID); config != nullptr && !config->lanids().empty()) {
        const std::vector<std::string> lines(config->lanids().begin(), config->lanids().end());
        co_await IWaitUntilShowGuideCharacterComplete(lines, about);
    }
}

// ---- the player taps

Routine BaseGuidePoint::IIntroduce(Ref<engine::Component> button, GuideID configID, bool showCharacter) {
    if (!button) {
        LLog::e("引导", Format("NoButton configID={}", configID));
        co_await IPassGuide();
    }
    co_await engine::Seconds(0.1F);
    if (showCharacter) {
        // The button may have gone during the short wait, so it is looked at again. Callers have
        // to do the same after the talk.
        co_await IShowCharacterIfNeed(configID, button ? &button->GetNode() : nullptr);
    }
}

Routine BaseGuidePoint::IWaitUntilClickButton(Ref<engine::Button> button, GuideID configID, int hintConfigIndex,
                                              bool showCharacter, bool completeIfInvisible) {
    co_await IIntroduce(button.Get(), configID, showCharacter);
    const std::string hint = Hint(configID, hintConfigIndex);
    co_await IWaitUntilClick(button, hint, completeIfInvisible);
}

Routine BaseGuidePoint::IWaitUntilClickButton(Ref<SpriteButton> button, GuideID configID, int hintConfigIndex,
                                              bool showCharacter, bool completeIfInvisible) {
    co_await IIntroduce(button.Get(), configID, showCharacter);
    // If the button went away while she talked, the script simply goes on here; the overload for
    // engine::Button passes the tutorial over instead.
    if (!button) {
        co_return;
    }
    const Until isClick(
        [=, next = button->IWaitUntilClick()] { return next.done() || (completeIfInvisible && !button->IsLive()); });
    const std::string hint = Hint(configID, hintConfigIndex);
    co_await IWaitUntilClickTarget(button->GetNode(), isClick, hint);
}

Routine BaseGuidePoint::IWaitUntilClickToggle(Ref<engine::Toggle> toggle, GuideID configID, int hintConfigIndex,
                                              bool showCharacter) {
    co_await IIntroduce(toggle.Get(), configID, showCharacter);
    if (!toggle) {
        co_return;
    }
    // This asks for the state and not for a tap, so a toggle that is already on is done without a
    // hand or hint. One that is gone counts as done too.
    const Until isOn([toggle] { return !toggle || toggle->IsOn(); });
    const std::string hint = Hint(configID, hintConfigIndex);
    co_await IWaitUntilClickTarget(toggle->GetNode(), isOn, hint);
}

Routine BaseGuidePoint::IWaitUntilClick(Ref<engine::Button> button, std::string hint, bool completeIfInvisible) {
    if (!button) {
        co_await IPassGuide();
    }
    // The wait for the click is made once and kept in the condition, so that each question is
    // about the same click and not about a new one.
    const Until isClick(
        [=, next = button->NextClick()] { return next.done() || (completeIfInvisible && !button->IsLive()); });
    co_await IWaitUntilClickTarget(button->GetNode(), isClick, hint);
}

Routine BaseGuidePoint::IWaitUntilClickTarget(Ref<Node> target, Until isClick, std::string hint) {
    // What is already done must not make the mask's highlight and the hand flash up.
    if (isClick.done()) {
        co_return;
    }
    SetFocusOn(target.Get(), hint);
    co_await isClick;
    // Lowers this target alone; what else is raised for the step stays up.
    SetFocusOff(target.Get());
}

Routine BaseGuidePoint::IWaitUntilMakeSure(Ref<Node> node, GuideID guideID) {
    // Raised already for the talk, and once more by the focus below. The focus's end takes out
    // both entries, so the last lowering matters when the node is hidden and the tap is skipped.
    SetHighlight(node.Get(), true);
    co_await IShowCharacterIfNeed(guideID, node);
    isPatient_ = true;
    if (node && node->IsActive()) {
        const Until isTapped([node] { return engine::Input::Get().WentDown() || !node || !node->IsActive(); });
        co_await IWaitUntilClickTarget(node, isTapped, Hint(guideID));
    }
    isPatient_ = false;
    SetHighlight(node.Get(), false);
}

// ---- the game takes its time

Routine BaseGuidePoint::IWaitAtMost(float seconds, Until isDone) {
    const double end = engine::Clock::Get().Now() + seconds;
    isPatient_ = true;
    // The condition is asked before the clock, so one that already holds costs no frame, and one
    // that comes true on the last frame still counts.
    while (!isDone.done() && !engine::Clock::Get().IsOver(end)) {
        co_await engine::NextFrame{};
    }
    isPatient_ = false;
}

Routine BaseGuidePoint::IWaitFor(Until isDone, float seconds) {
    co_await IWaitAtMost(seconds, isDone);
    // IWaitAtMost doesn't tell why it ended, so the condition is asked again. It should therefore
    // stay true once it is, and not hold for a moment only.
    if (!isDone.done()) {
        LLog::w("引导", Format("{} has waited in vain, and is passed over", engine::EnumName(m_GuideGroupType)));
        co_await IPassGuide();
    }
}

Routine BaseGuidePoint::IWaitForPop(PopName name) {
    return IWaitFor([name] { return PopManager::Instance().IsOpening(name); });
}

Routine BaseGuidePoint::IWaitForPop(StackPopEnum name) {
    return IWaitFor([name] { return StackPopManager::Instance().GetInstance(name) != nullptr; });
}

Routine BaseGuidePoint::IWaitForView(GameViewName name) {
    constexpr float kLongestLoading = 12; // seconds; a view has a bundle of its own, and the device may be slow
    return IWaitFor([name] { return GameViewManager::IsOpen(name); }, kLongestLoading);
}

// ---- finding things

bool BaseGuidePoint::IsOnTop(StackPopEnum name) {
    const StackPopBase* const top = StackPopManager::Instance().HandingStackPop();
    return top != nullptr && top->IsOpen() && top->Name() == name;
}

engine::Button* BaseGuidePoint::ButtonOf(const engine::Component* owner) {
    // A null owner gives a null button, which the click waits take as a reason to pass the
    // tutorial over.
    return owner != nullptr ? owner->GetNode().GetBelow<engine::Button>(true) : nullptr;
}

engine::Button* BaseGuidePoint::CloseButtonOf(const engine::Component& pop) {
    // The button is found by its node's name; under another name the pop counts as having none.
    const Node* const close = pop.GetNode().FindDeep("Close");
    return close != nullptr ? close->Get<engine::Button>() : nullptr;
}

// ---- hand and hint

void BaseGuidePoint::SetFocusOn(Node* target, std::string_view text, Node* pointAt) {
    if (target == nullptr) {
        return;
    }
    // The pointing routine of the last focus must stop first, or two of them would pull the hand
    // to different places.
    HideHandTipClick();
    SetGuideText(text);
    SetHighlight(target, true);
    focus_ = target;
    pointing_ = StartRoutine(IKeepPointing(target, pointAt != nullptr ? pointAt : target));
}

// Pops swing in and bubbles move, and any pop that closes sends the hand away.
Routine BaseGuidePoint::IKeepPointing(Ref<Node> target, Ref<Node> pointAt) {
    // The loop outlives a time when the node is hidden, and brings the hand back when it is shown
    // again. It ends when either node is gone.
    while (target && pointAt) {
        if (pointAt->IsActive()) {
            const Vec2 middle = GuideHandTips::PlaceOf(*pointAt);
            Hand().PointAt(*pointAt);
            Mask().ShineAt(middle);
            // Comes after PointAt, so that the hint keeps clear of where the hand is now.
            GuideManager::Instance().TextTips()->StandBy(*target, middle, Hand().Covers());
        } else {
            PointAtNothing();
        }
        co_await engine::NextFrame{};
    }
    PointAtNothing();
}

void BaseGuidePoint::PointAtNothing() {
    Hand().HideHandTipClick();
    Mask().ShineAt(std::nullopt);
}

bool BaseGuidePoint::IsFocusOn(const Node& node) const {
    return focus_ && (focus_ == &node || node.IsBelow(*focus_));
}

void BaseGuidePoint::SetFocusOff(Node* target) {
    focus_ = nullptr;
    HideGuideText();
    HideHandTipClick();
    SetHighlight(target, false);
}

void BaseGuidePoint::SetFocusOff() {
    SetFocusOff(nullptr);
    // Also lowers what _HightLightWhenGuide has raised, so it belongs at the end of a step, not
    // between two taps.
    CancelHighlights();
}

void BaseGuidePoint::HideHandTipClick() {
    if (pointing_) {
        // Without this the routine would put the hand back on the next frame.
        pointing_->Stop();
    }
    PointAtNothing();
}

void BaseGuidePoint::SetGuideText(std::string_view text) {
    // A text whose translation is empty counts as empty too, and leaves the plate as it was.
    if (const std::string words = text.empty() ? "" : ExtendMethods::ToLanguage(text); !words.empty()) {
        GuideManager::Instance().TextTips()->SetText(words);
    }
}

void BaseGuidePoint::HideGuideText() {
    GuideManager::Instance().TextTips()->HideText();
}

} // namespace cafe
