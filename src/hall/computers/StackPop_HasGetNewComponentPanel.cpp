/*
 * Plays a fixed sequence around a newly gained part. Show fills in the part, blanks the rest and
 * holds for the entrance; then a routine rolls the score up, types the description and brings the
 * buttons back. Each step waits for the one before, and Closed cuts the tweens off.
 */
#include "hall/computers/StackPop_HasGetNewComponentPanel.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/computers/PCRunScoreController.h"
#include "ui/widgets/TypedText.h"

namespace cafe {

COMPONENT(StackPop_HasGetNewComponentPanel);

void StackPop_HasGetNewComponentPanel::Show(std::string_view rowID) {
    _PCInfo->SetID(rowID);
    m_Text1->SetText(ExtendMethods::ToLanguage("UI_PopGetPCComponent_Text1"));
    _MainAnimator->Play("Enter");
    BeforePlayAnim();
    // The tween is kept so that Closed can kill it during the hold; otherwise the routine could
    // start on a closed pop.
    entrance_ = engine::Hold(this, 2).OnDone(this, [this] { StartRoutine(OnMainAnimPlayed()); });
}

void StackPop_HasGetNewComponentPanel::Closed() {
    engine::KillTweens(entrance_);
    engine::KillTweens(_Score);
    engine::KillTweens(_Rank);
}

// Runs right after the entrance starts, so that neither an earlier score nor an earlier line shows
// during it.
void StackPop_HasGetNewComponentPanel::BeforePlayAnim() {
    _Score->SetText("");
    _Rank->SetText("");
    ShowButtons(false);
}

engine::Routine StackPop_HasGetNewComponentPanel::OnMainAnimPlayed() {
    const auto show = [this](std::int64_t score) { _Score->SetText(std::to_string(score)); };
    const Ref<engine::Tween> counting = engine::Roll(_Score.Get(), 0, PCRunScoreController::GetMyScore(), 1.5F, show);
    co_await engine::EndOf(counting);
    const Ref<engine::Tween> typing = TypeText(*_Rank, ExtendMethods::ToLanguage("UI_NewComponent_Description"), 1);
    co_await engine::EndOf(typing);
    ShowButtons(true);
}

// The close button is among them, so it too is hidden until the description has been typed.
void StackPop_HasGetNewComponentPanel::ShowButtons(bool isShown) {
    _PCInfo->_OpenRankList->GetNode().SetActive(isShown);
    _ButtonArea->SetActive(isShown);
    closeButton_->SetActive(isShown);
    shareButton_->SetActive(isShown);
}

} // namespace cafe
