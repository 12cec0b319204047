#pragma once

#include "engine/anim/Animator.h"
#include "engine/anim/Tween.h"
#include "engine/text/Text.h"
#include "ui/StackPopBase.h"
#include "ui/names/PopName.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// The benchmark: types its way through the four parts, and adds up their scores. Only a run that gets to its end
// counts.
class StackPop_RunScore final : public StackPopBase {
public:
    PopName ParentPop() const override { return PopName::Pop_PCLevelUp; }

    void StartTest(); // in place of one that runs

    void Created() override;

    Listeners<> onRunscoreComplete;
    Ref<UIButton> closeButton; // hidden during a run

private:
    void Opened() override { StartTest(); }
    void Closed() override { StopTest(); }
    void StopTest();
    void ToggleOnTest(bool isTesting);
    engine::Routine ITest();
    engine::Routine IShowText(std::string append);
    engine::Routine ITextWating();
    Ref<engine::Tween> RollTotal(std::int64_t from, std::int64_t to);
    void OnClick_WatchRankListButton();

    Ref<UIButton> _WatchRankListButton;
    Ref<engine::Text> _Content, _FinalScore;
    Ref<engine::Node> _CancelBlock, shareButton_;
    Ref<engine::Animator> _RunscoreAnim;

    std::string cacheText_; // the lines so far, without the dots
    Ref<engine::RoutineRun> run_;

    FIELDS(StackPop_RunScore, StackPopBase, closeButton, _WatchRankListButton, _Content, _FinalScore, _CancelBlock,
           shareButton_, _RunscoreAnim)
};

} // namespace cafe
