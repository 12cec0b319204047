/*
 * Drives two buttons that lead to the map of branch stores. The one in the hall keeps a flag,
 * worked out when the button is shown and again when the deciding series is won; a press reads the
 * flag and either opens the map or names the series still to be won. The one in a flagship store
 * has no lock of its own.
 */
#include "branches/map/FuncButton_Subbranch.h"

#include "branches/Subbranch.h"
#include "branches/flagship/SubbranchFlagshipStoreViewController.h"
#include "branches/map/SubbranchMapViewController.h"
#include "config/LanguageManager.h"
#include "config/tables/ESportsMatchCfgs.h"
#include "core/MEventCentre.h"
#include "core/events/ClubEvents.h"
#include "core/kinds/ConditionTypeEnum.h"
#include "cvgame/GameSetting.pb.h"
#include "engine/templates/ComponentType.h"
#include "goods/conditions/ConditionHelper.h"
#include "startup/GameDataManager.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(FuncButton_Subbranch);
COMPONENT(FuncButton_Subbranch_EnterMap);

// ---- in the hall

void FuncButton_Subbranch::Started() {
    FuncButton::Started();
    // The last match of the series is won in the club, where this button is hidden.
    MEventCentre::AddListener<OnESportsMatchCompleteArgs>(this, MEventType::OnESportsMatchComplete,
                                                          {this, &FuncButton_Subbranch::OnMatchComplete});
}

void FuncButton_Subbranch::Destroyed() {
    // Takes back what Started() registered, so that no event is sent to a button that is gone.
    MEventCentre::RemoveListener(this);
    FuncButton::Destroyed();
}

void FuncButton_Subbranch::Shown() {
    FuncButton::Shown();
    CheckUnLock();
}

void FuncButton_Subbranch::CheckUnLock() {
    // Flag and lock picture are set together, so what the player sees agrees with what a press
    // does.
    isUnLock = ConditionHelper::IsMeetCondition(ConditionTypeEnum::needUnlockSubbranch, "");
    m_LockImg->SetActive(!isUnLock);
}

void FuncButton_Subbranch::OnMatchComplete(const OnESportsMatchCompleteArgs& args) {
    // Both must hold: the whole series is complete, not just a match of it, and it is the one
    // named in the settings.
    if (args.IsCompleteAll && args.MatchID == GameDataManager::GameSetting().unlockbranchcondition()) {
        Subbranch::Statistics(1);
        CheckUnLock();
    }
}

void FuncButton_Subbranch::OnClickButton() {
    if (isUnLock) {
        SubbranchMapViewController::Instance().OpenViewFromHall();
        return;
    }
    const ESportsMatchCfg* const series =
        GameDataManager::ESportsMatchCfgs().FindConfig(GameDataManager::GameSetting().unlockbranchcondition());
    // A series that isn't in the table has no name to show, and the press passes without a
    // message.
    if (series != nullptr) {
        UIManager::Refuse(
            ExtendMethods::ToLanguage("UI_ButtonUnlockBranchStore", ExtendMethods::ToLanguage(series->nameid())));
    }
}

// ---- in a flagship store

void FuncButton_Subbranch_EnterMap::OnClickButton() {
    // The store isn't closed here; the map is handed its CloseView() instead.
    auto& flagship = SubbranchFlagshipStoreViewController::Instance();
    SubbranchMapViewController::Instance().OpenViewFrom({&flagship, &SubbranchFlagshipStoreViewController::CloseView},
                                                        false);
}

} // namespace cafe
