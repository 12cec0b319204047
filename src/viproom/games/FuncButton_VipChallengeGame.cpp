/*
 * Shows how many plays are left and picks the popup for a tap. The user record is read afresh each
 * time, so the button keeps no count of its own.
 */
#include "viproom/games/FuncButton_VipChallengeGame.h"

#include "engine/templates/ComponentType.h"
#include "platform/EventCenter.h"
#include "startup/GameDataManager.h"
#include "viproom/VipRoomUserData.h"
#include "viproom/games/Pop_AddVipGameNum.h"
#include "viproom/games/Pop_VipRoomStartGame.h"

namespace cafe {

COMPONENT(FuncButton_VipChallengeGame);

void FuncButton_VipChallengeGame::Created() {
    FuncButton::Created();
    // The count is redrawn only on this event, so code that changes it must send the event.
    EventCenter::AddEvent(this, "UpdateChallengeGameUI", {this, [this](const std::any&) { Refresh(); }});
    // Handed over as a function, so the remaining time can be asked for again.
    m_TimerTraceInfo->Init(
        [] { return static_cast<float>(GameDataManager::Record<VipRoomUserData>().RecoverTimeRemain()); },
        "UI_PopHardwareAddGameTimes_CD_Format1");
    // The event tells only of later changes; the first text is set here.
    Refresh();
}

void FuncButton_VipChallengeGame::Refresh() {
    const auto& room = GameDataManager::Record<VipRoomUserData>();
    m_ChallengeTimeText->SetText(Format("{}/{}", room.SurplusPlayGameNum, room.PlayGameMaxCount));
}

void FuncButton_VipChallengeGame::OnClickButton() {
    if (GameDataManager::Record<VipRoomUserData>().SurplusPlayGameNum < 1) {
        Pop_AddVipGameNum::OpenPop();
    } else {
        Pop_VipRoomStartGame::OpenPop();
    }
}

} // namespace cafe
