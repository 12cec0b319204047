#include "game/SaveAlerts.h"

#include "startup/saves/SLTools.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"

namespace cafe {
namespace {

bool IsCovering() {
    const TransitionTool* const cover = TransitionTool::Instance();
    return cover == nullptr || cover->IsCovering();
}

const char* TextOf(SLTools::Alert alert) {
    return alert == SLTools::Alert::RecordLost     ? "UI_Save_RecordLost"
           : alert == SLTools::Alert::GameReplaced ? "UI_Save_GameReplaced"
           : alert == SLTools::Alert::GameKept     ? "UI_Save_GameKept"
                                                   : "UI_Save_KeepsFailing";
}

} // namespace

engine::Routine ShowSaveAlerts() {
    constexpr float kCoverFades = 1, kTimeToRead = 3; // seconds
    while (true) {
        // Records are read behind the cover, where nobody would see a message.
        co_await engine::Until([] { return SLTools::HasAlert() && !IsCovering(); });
        co_await engine::Seconds(kCoverFades);
        if (IsCovering()) {
            continue;
        }
        if (const SLTools::Alert alert = SLTools::TakeAlert(); alert != SLTools::Alert::None) {
            UIManager::ShowMessageCenter(TextOf(alert));
            co_await engine::Seconds(kTimeToRead);
        }
    }
}

} // namespace cafe
