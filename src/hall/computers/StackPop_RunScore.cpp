/*
 * Runs the benchmark as one routine that types a line for each part, rolls the total up and
 * finally has the score recorded. The helper routines share cacheText_, the finished lines, and
 * the dots are added on screen alone. Opening the pop starts a run and closing it stops one.
 * StopTest has to clean up after any step, because a run can end in the middle of a tween.
 */
#include "hall/computers/StackPop_RunScore.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/computers/PCRunScoreController.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"
#include "ui/widgets/TypedText.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(StackPop_RunScore);

void StackPop_RunScore::Created() {
    StackPopBase::Created();
    _WatchRankListButton->onClick.Add(this, &StackPop_RunScore::OnClick_WatchRankListButton);
}

void StackPop_RunScore::StartTest() {
    StopTest();
    run_ = StartRoutine(ITest());
}

void StackPop_RunScore::StopTest() {
    if (run_) {
        // The routine stops first, so that it can't start another tween after those on the texts
        // have been killed.
        run_->Stop();
    }
    for (engine::Text* const text : {_Content.Get(), _FinalScore.Get()}) {
        engine::KillTweens(text);
        text->SetVisibleLetters(-1);
        text->SetText("");
    }
    cacheText_.clear();
}

// Called with true at the start of a run and with false near its end. Meanwhile the ways out of
// the pop are hidden and the blocking node is active.
void StackPop_RunScore::ToggleOnTest(bool isTesting) {
    _WatchRankListButton->GetNode().SetActive(!isTesting);
    closeButton->GetNode().SetActive(!isTesting);
    shareButton_->SetActive(!isTesting);
    _CancelBlock->SetActive(isTesting);
    _RunscoreAnim->Play(isTesting ? "RunScore" : "RunScoreComplete");
    if (isTesting) {
        _RunscoreAnim->Play("RunScoreIconLoop", 1);
    }
}

engine::Routine StackPop_RunScore::ITest() {
    using enum PCComponentTypeEnum;
    static constexpr std::array kParts{CPU, GPU, Memory, Disk};
    ToggleOnTest(true);
    std::int64_t total = 0;
    for (const PCComponentTypeEnum type : kParts) {
        _RunscoreAnim->SetTrigger("Next");
        const std::int64_t score = PCRunScoreController::GetTotalScore(type);
        const std::string line = ToLanguage("UI_RunScore_Testing_Format1",
                                            ToLanguage(Format("UI_PCComponentType_{}", engine::EnumName(type))));
        co_await IShowText(line);
        // The roll starts from the sum before this part: scores of 100 and 250 roll from 0 to 100,
        // then from 100 to 350. Hence total grows only afterwards.
        const Ref<engine::Tween> rolling = RollTotal(total, total + score);
        total += score;
        co_await ITextWating();
        // The dots take 12 times 0.1 plus 0.5, or 1.7 seconds, and the roll 1 of delay plus 1 of
        // counting. This waits for the rest, so two rolls don't overlap on the same text.
        co_await engine::EndOf(rolling);
    }
    co_await engine::Seconds(0.5F);
    const std::string lastLine = ToLanguage("UI_RunScore_Finish_Format1");
    co_await IShowText(lastLine);
    TypeText(*_FinalScore, ToLanguage("UI_RunScore_FinalText_Format1", total), 2);
    ToggleOnTest(false);
    // The last step but one: a run stopped earlier doesn't get here and records nothing. Listeners
    // are told afterwards, so they find the updated score.
    PCRunScoreController::Instance().UpdateScore();
    onRunscoreComplete();
}

// Takes the text by value, so that the routine has its own copy while it is suspended.
engine::Routine StackPop_RunScore::IShowText(std::string append) {
    if (!cacheText_.empty()) {
        cacheText_ += '\n';
    }
    _Content->SetText(cacheText_);
    // Setting the cached text has just removed the dots. Its letters count as typed already, so
    // only the new line is typed out.
    const int typed = _Content->LetterCount();
    cacheText_ += append;
    const Ref<engine::Tween> typing = TypeText(*_Content, cacheText_, 0.5F, typed);
    co_await engine::EndOf(typing);
}

engine::Routine StackPop_RunScore::ITextWating() {
    constexpr std::size_t kDots = 6;
    for (std::size_t step = 0; step < 2 * kDots; ++step) {
        // Step 0 shows 1 dot and step 5 shows 6; step 6 starts again at 1, which makes two rounds.
        _Content->SetText(cacheText_ + std::string(step % kDots + 1, '.'));
        co_await engine::Seconds(0.1F);
    }
    co_await engine::Seconds(0.5F);
}

Ref<engine::Tween> StackPop_RunScore::RollTotal(std::int64_t from, std::int64_t to) {
    const auto show = [this](std::int64_t total) {
        _FinalScore->SetText(ToLanguage("UI_RunScore_TotalScore_Format1", total));
    };
    return engine::Roll(_FinalScore.Get(), from, to, 1, show).Delayed(1);
}

void StackPop_RunScore::OnClick_WatchRankListButton() {
    StackPopManager::Instance().Open(StackPopEnum::StackPop_RankingList);
}

} // namespace cafe
