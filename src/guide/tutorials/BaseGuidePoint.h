#pragma once

#include "core/GameBase.h"
#include "engine/ui/Toggle.h"
#include "guide/GuideManager.h"
#include "services/analytics/MStatisticsEnum.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/GameViewName.h"
#include "ui/names/PopName.h"
#include "ui/names/StackPopEnum.h"
#include "ui/widgets/SpriteButton.h"

class FreshGuideCfg;

namespace cafe {

// A step of a tutorial, and the words that its script is written in. It stands in content/screens/mainview/guides.yaml.
//
//     engine::Routine CGuide_Skin::OnStartGuide_Loop() {
//         co_await IWaitUntilClickButton(ButtonOf<FuncButton_Skin>(), "cguide_3001");
//         co_await IWaitForPop(PopName::Pop_Skin);
//         co_await IWaitUntilClickButton(Pop<Pop_Skin>(PopName::Pop_Skin).GetButton(), "cguide_3002");
//         SetNext();
//     }
//
// A script needs no way out of its own. Where a button is missing or a pop doesn't come, the tutorial is passed over
// and the script doesn't go on; what it has raised, shown or pointed at is cleared when the step is left.
class BaseGuidePoint : public GameBase {
public:
    // The steps of a tutorial that are shown, by their order; equal ones as they came.
    static std::vector<Ref<BaseGuidePoint>> FindEnabledGuideGroup(GuideGroupType type);
    GuideGroupType Group() const { return m_GuideGroupType; }

    // ---- for the director
    // The player is past what it teaches: it counts as seen, and nothing is shown.
    virtual bool IsNeedless() const { return false; }
    // Tells the statistics then what the script would have told them.
    virtual void ReportAll() const {}
    virtual void OnStartGuide();
    // However the step ends: the place to take back what the script has changed in other screens.
    virtual void OnLeaveForNextGuide();
    // No tutorial plays any more: pops may be opened again.
    virtual void OnGuideOver() {}
    bool IsPatient() const { return isPatient_; } // it waits for a time that it has named, or for a tap anywhere
    bool IsFocusOn(const engine::Node& node) const;

    Listeners<> onStartGuide, onLeaveForNextGuide;

    void Shown() override;
    void Hidden() override;

protected:
    using Routine = engine::Routine;
    // The id of a row in FreshGuideCfgs. Always a literal, so a routine may keep it.
    using GuideID = std::string_view;

    // The script. Its last word is `SetNext`.
    virtual Routine OnStartGuide_Loop();
    static void SetNext() { GuideManager::Instance().Next(); }
    // Ends the whole tutorial, as seen. Never returns.
    static Routine IPassGuide();

    // For the statistics: the player has come from one stage to the next.
    static void ReportStage(MStatisticsEnum::Fresh done, MStatisticsEnum::Fresh begun);

    // ---- the table. What it lacks is empty.
    static const FreshGuideCfg* FindConfig(GuideID id);
    static std::string Hint(GuideID id, int index = 0);
    static std::string Value(GuideID id, int index = 0);

    // ---- she talks, and then there is a second's rest. She doesn't stand on what it is about.
    Routine IShowCharacterIfNeed(GuideID guideID, Ref<engine::Node> about = {});
    Routine IWaitUntilShowGuideCharacterComplete(std::vector<std::string> texts, Ref<engine::Node> about = {});
    static void ShowGuideCharacter(std::vector<std::string> texts, Callback<> onComplete = {},
                                   const engine::Node* about = nullptr);

    // ---- the player taps. She says the record's lines first; then its hint and the hand show where.
    // With `completeIfInvisible` the script also goes on when the button is hidden.
    Routine IWaitUntilClickButton(Ref<engine::Button> button, GuideID configID, int hintConfigIndex = 0,
                                  bool showCharacter = true, bool completeIfInvisible = false);
    Routine IWaitUntilClickButton(Ref<SpriteButton> button, GuideID configID, int hintConfigIndex = 0,
                                  bool showCharacter = true, bool completeIfInvisible = false);
    // The same until a toggle is on.
    Routine IWaitUntilClickToggle(Ref<engine::Toggle> toggle, GuideID configID, int hintConfigIndex = 0,
                                  bool showCharacter = true);
    // Without a word from her. The hint is an id or a finished text, and may be empty.
    Routine IWaitUntilClick(Ref<engine::Button> button, std::string hint, bool completeIfInvisible = false);
    Routine IWaitUntilClickTarget(Ref<engine::Node> target, engine::Until isClick, std::string hint);
    // Shows something while she talks about it, and waits for a tap anywhere.
    Routine IWaitUntilMakeSure(Ref<engine::Node> node, GuideID guideID);

    // ---- the game takes its time
    // The script goes on either way.
    Routine IWaitAtMost(float seconds, engine::Until isDone);
    // If it doesn't come about, the tutorial is passed over.
    Routine IWaitFor(engine::Until isDone, float seconds = GuideManager::kLongestDeadEnd);
    Routine IWaitForPop(PopName name);
    Routine IWaitForPop(StackPopEnum name);
    Routine IWaitForView(GameViewName name);

    // ---- finding things. Pops and views: after the wait for them.
    template <class T = PopBase>
    static T& Pop(PopName name) {
        return *PopManager::Instance().GetActive<T>(name);
    }
    template <class T = StackPopBase>
    static T& Pop(StackPopEnum name) {
        return *StackPopManager::Instance().GetInstance<T>(name);
    }
    template <class T>
    static T& View(GameViewName name) {
        return *GameViewManager::Instance().GetActive<T>(name);
    }
    static bool IsOnTop(StackPopEnum name);
    // The button of a function button, a price button or a card; null without one.
    static engine::Button* ButtonOf(const engine::Component* owner);
    static engine::Button* CloseButtonOf(const engine::Component& pop);
    template <class Func>
    static engine::Button* ButtonOf() {
        return ButtonOf(Func::Instance());
    }

    // ---- the parts of all that
    // Raises it, and keeps hand and hint with it. The hand is on `pointAt`, if that is given.
    void SetFocusOn(engine::Node* target, std::string_view text, engine::Node* pointAt = nullptr);
    void SetFocusOff(engine::Node* target);
    void SetFocusOff(); // lowers everything
    static void SetHighlight(engine::Node* target, bool isHighlight) { Mask().SetHighlight(target, isHighlight); }
    static void CancelHighlights() { Mask().CancelHighlights(); }
    static void ShowHandTipClick(Vec2 position, int loopTimes) { Hand().ShowHandTipClick(position, loopTimes); }
    static void ShowHandTipClickLoop(Vec2 position) { ShowHandTipClick(position, 0); }
    void HideHandTipClick();
    // An empty one changes nothing.
    static void SetGuideText(std::string_view text);
    static void HideGuideText();
    static GuideMask& Mask() { return *GuideManager::Instance().Mask(); }
    static GuideHandTips& Hand() { return *GuideManager::Instance().HandTips(); }

    std::vector<Ref<engine::Node>> _HightLightWhenGuide; // raised for the whole step

private:
    Routine IIntroduce(Ref<engine::Component> button, GuideID configID, bool showCharacter);
    Routine IKeepPointing(Ref<engine::Node> target, Ref<engine::Node> pointAt);
    static void PointAtNothing();

    GuideGroupType m_GuideGroupType = GuideGroupType::Null;
    int m_Order = 0;

    Ref<engine::RoutineRun> script_, pointing_;
    Ref<engine::Node> focus_;
    bool isPatient_ = false;

    FIELDS(BaseGuidePoint, GameBase, m_GuideGroupType, m_Order, _HightLightWhenGuide, onStartGuide, onLeaveForNextGuide)
};

} // namespace cafe
