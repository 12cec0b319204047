/*
 * Types out lines letter by letter and moves through them on taps. SetTexts only loads them;
 * PlayNext starts each one, and its tween reports every letter and the end of the line.
 */
#include "guide/tips/DialogueBox.h"

#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

COMPONENT(DialogueBox);

void DialogueBox::Created() {
    GameBase::Created();
    _ClickTrigger->onClick.Add(this, &DialogueBox::TriggerDialogueBox);
}

void DialogueBox::SetTexts(std::vector<std::string> texts) {
    engine::KillTweens(typing_);
    texts_ = std::move(texts);
    playIndex_ = -1;
}

bool DialogueBox::PlayNext() {
    if (texts_.empty() || ++playIndex_ >= std::ssize(texts_)) {
        return false;
    }
    lineBegan_ = engine::Clock::Get().Now();
    Type(texts_[static_cast<std::size_t>(playIndex_)]);
    onStepStart(playIndex_);
    return true;
}

void DialogueBox::Type(const std::string& line) {
    engine::KillTweens(typing_);
    _TextContent->SetText(line);
    _TextContent->SetVisibleLetters(0);
    const int all = _TextContent->LetterCount();
    const auto show = [this, all](int count) {
        // At the full count the limit is lifted with -1.
        _TextContent->SetVisibleLetters(count < all ? count : -1);
        if (count > 0) {
            onCharUpdate(count);
        }
    };
    // The duration grows with the text: 20 letters at 0.1 each give 2.
    typing_ = engine::Animate(this, 0, all, _PerCharShowTime * static_cast<float>(all), show)
                  .Eased(engine::Ease::Linear)
                  .OnDone(this, [this] { onStepComplete(playIndex_); });
}

// PlayNext moves the index, so it is asked only once the delay is over. With a delay of 0.5 and a
// line begun at 10, a tap at 10.3 after typing does nothing, and one at 10.6 goes on.
void DialogueBox::TriggerDialogueBox() {
    if (IsTyping()) {
        PlayCurrentImmidiately();
    } else if (engine::Clock::Get().IsOver(lineBegan_ + _DelayPerDialogueCross) && !PlayNext()) {
        FinishDia();
    }
}

} // namespace cafe
