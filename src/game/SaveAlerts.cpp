#include "game/SaveAlerts.h"

#include "startup/saves/SLTools.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"

namespace cafe {

engine::Routine ShowSaveAlerts() {
    constexpr float kCoverFades = 1, kTimeToRead = 3; // seconds
    while (true) {
        // Records are read behind the cover, where nobody would see a message.
        co_await engine::Until([] {
            const TransitionTool* const cover = TransitionTool::Instance();
            return SLTools::HasAlert() && cover != nullptr && !cover->IsCovering();
        });
        co_await engine::Seconds(kCoverFades);
        if (const SLTools::Alert alert = SLTools::TakeAlert(); alert != SLTools::Alert::None) {
            UIManager::ShowMessageCenter(alert == SLTools::Alert::RecordLost ? "UI_Save_RecordLost"
                                                                             : "UI_Save_KeepsFailing");
            co_await engine::Seconds(kTimeToRead);
        }
    }
}

} // namespace cafe
