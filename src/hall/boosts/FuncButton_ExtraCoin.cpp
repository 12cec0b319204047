/*
 * Shows the time left of double pay and opens the window for more, once the player's VIP level
 * allows it. The timer reads the record through a function, so it follows changes made elsewhere.
 */
#include "hall/boosts/FuncButton_ExtraCoin.h"

#include "config/tables/GameSettings.h"
#include "engine/templates/ComponentType.h"
#include "hall/boosts/ExtraCoinsUserData.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_ExtraCoin);

void FuncButton_ExtraCoin::Started() {
    FuncButton::Started();
    GetNode().Get<FuncButtonUnlockByVIP>()->Init(GameDataManager::GameSetting().unlockextracoinneedvip(),
                                                 "Msg_UnlockExtraCoinNeedVIP_NeedVIP_Format1");
}

void FuncButton_ExtraCoin::Shown() {
    FuncButton::Shown();
    m_Duration->Init([] {
        return static_cast<float>(
            UserDataDurationExtendMethods::GetDuration(GameDataManager::Record<ExtraCoinsUserData>()));
    });
}

void FuncButton_ExtraCoin::OnClickButton() {
    if (!GetNode().Get<FuncButtonUnlockByVIP>()->IsUnlock(true)) {
        return;
    }
    // Open can give null, and then there is nothing to attach to. Otherwise the timer is refreshed
    // on closing, so that time just won shows at once.
    if (PopBase* const pop = PopManager::Instance().Open(PopName::Pop_ExtraCoins)) {
        pop->SetOnCloseCallback({m_Duration.Get(), &UITimerTraceInfo::ForceUpdate});
    }
}

} // namespace cafe
