#pragma once

#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "ui/widgets/FuncButton.h"
#include "ui/widgets/UIProgressBar.h"

namespace cafe {

struct OnTutorialMissionUpdateProgressArgs;

// The strip that shows the chain's current mission, and opens its pop. It goes for good with the last one.
class TutorialMissionButton : public BaseFuncButton {
public:
    void UpdateActive();

    void Shown() override;
    void Hidden() override;

private:
    void OnClickButton() override;
    void OnTutorialMissionUpdateProgress(const OnTutorialMissionUpdateProgressArgs&) { ShowMission(); }
    void ShowMission();
    void SetMissionIfDone(bool hasDone);

    Ref<engine::Node> _ShowIfHasDone, _ShowIfNotDone;
    Ref<engine::Animator> _Animator;
    Ref<engine::Text> title_;
    Ref<engine::Image> picture_;
    Ref<UIProgressBar> progress_;

    FIELDS(TutorialMissionButton, BaseFuncButton, _ShowIfHasDone, _ShowIfNotDone, _Animator, title_, picture_,
           progress_)
};

// On the main screen.
class FuncButton_TutorialMission final : public FuncButton<FuncButton_TutorialMission, TutorialMissionButton> {
    FIELDS(FuncButton_TutorialMission, TutorialMissionButton)
};

// The same on a screen that covers the main one, like those of the branch stores.
class FuncButton_TutorialMission2 final : public FuncButton<FuncButton_TutorialMission2, TutorialMissionButton> {
    FIELDS(FuncButton_TutorialMission2, TutorialMissionButton)
};

} // namespace cafe
