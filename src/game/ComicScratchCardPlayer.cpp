/*
 * Runs the scratch card in two routines side by side: Perform waits for the eraser's completion,
 * lets the card be seen and finishes, while Hint shows a helping hand to a player who doesn't rub.
 */
#include "game/ComicScratchCardPlayer.h"

#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"

namespace cafe {

COMPONENT(ComicScratchCardPlayer);

namespace {

constexpr const char *c_ClickHint = "ClickHint", *c_Easer = "Easer";
constexpr float kRevealSeconds = 3, kRubHintSeconds = 3;

} // namespace

const engine::Node* ComicScratchCardPlayer::Cover() const {
    return IsPlaying() && !isScratched_ && m_Animator->IsOver() ? &m_Easer->GetNode() : nullptr;
}

engine::Routine ComicScratchCardPlayer::Perform() {
    StartRoutine(Hint());
    m_Easer->m_CompleteCall.Add(this, [this] { isScratched_ = true; });
    // The callback only sets a flag; this loop looks at it once a frame, so all that follows runs
    // within the routine.
    while (!isScratched_) {
        co_await engine::EndOfFrame{};
    }
    m_Animator->SetBool(c_Easer, true);
    co_await engine::Seconds(kRevealSeconds);
    Finish();
}

// A hand shows what to do, until the player has rubbed off a tenth.
engine::Routine ComicScratchCardPlayer::Hint() {
    // 0.95 is too little rubbing and 0.85 is enough; a value of 0 doesn't count.
    const auto hasUnderstood = [this] { return m_Easer->GetAlphaPercent() > 0 && m_Easer->GetAlphaPercent() < 0.9F; };
    float timer = 0;
    do {
        co_await engine::NextFrame{};
        timer += engine::Clock::Get().Delta();
        if (timer >= kRubHintSeconds) {
            timer = 0;
            m_Animator->SetBool(c_ClickHint, true);
        }
    } while (!hasUnderstood());
    m_Animator->SetBool(c_ClickHint, false);
}

} // namespace cafe
