/*
 * Loops without end: waits until there is an alert or a due warning and no cover, lets the cover
 * fade, and shows one message. Alerts go before the warning that saving fails.
 */
#include "game/SaveAlerts.h"

#include "engine/time/Clock.h"
#include "startup/saves/SLTools.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

bool IsCovering() {
    // Without a TransitionTool the screen counts as covered, so messages wait.
    const TransitionTool* const cover = TransitionTool::Instance();
    return cover == nullptr || cover->IsCovering();
}

// Whatever isn't named here, None included, gets the last text, so the caller rules out None
// first.
const char* TextOf(SLTools::Alert alert) {
    return alert == SLTools::Alert::RecordLost     ? "UI_Save_RecordLost"
           : alert == SLTools::Alert::GameReplaced ? "UI_Save_GameReplaced"
                                                   : "UI_Save_GameKept";
}

} // namespace

engine::Routine ShowSaveAlerts() {
    constexpr float kCoverFades = 1, kTimeToRead = 3; // seconds
    constexpr double kBetweenWarnings = 60;
    double nextWarning = 0;
    const auto isWarningDue = [&nextWarning] {
        return SLTools::KeepsFailing() && engine::Clock::Get().IsOver(nextWarning);
    };
    const engine::Until isSomethingWrong(
        [&isWarningDue] { return (SLTools::HasAlert() || isWarningDue()) && !IsCovering(); });
    while (true) {
        // Records are read behind the cover, where nobody would see a message.
        co_await isSomethingWrong;
        co_await engine::Seconds(kCoverFades);
        // A new cover may have come during the fade. The alert hasn't been taken yet, so it isn't
        // lost and the wait begins again.
        if (IsCovering()) {
            continue;
        }
        if (const SLTools::Alert alert = SLTools::TakeAlert(); alert != SLTools::Alert::None) {
            UIManager::ShowMessageCenter(TextOf(alert));
            co_await engine::Seconds(kTimeToRead);
        } else if (isWarningDue()) {
            UIManager::ShowMessageCenter("UI_Save_KeepsFailing");
            // Counted from the showing: a warning at 100 lets the next one come at 160 at the
            // earliest.
            nextWarning = engine::Clock::Get().Now() + kBetweenWarnings;
        }
    }
}

} // namespace cafe
