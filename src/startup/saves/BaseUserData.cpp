/*
 * Copies a record on the caller's thread and hands over the copy, so the game may change the
 * original while the file is written.
 */
#include "core/LLog.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"

namespace cafe {

void AnyUserData::SaveData() {
    if (isForgotten_) {
        return;
    }
    try {
        BeforeSave();
        GameDataSaveBufferHelper::AddBuffer(Copy());
    } catch (const std::exception& e) {
        SLTools::OnExceptionEvent(Format("存档Clone失败_{}", DefaultFileName()));
        Log::w(e.what());
    }
}

} // namespace cafe
