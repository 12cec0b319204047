/*
 * Keeps one pop up to date and sends its buttons on their way. UpdateItem is the common refresh:
 * it runs on opening and, while the pop is shown, on each onUpdateBuff, and it redoes the scores,
 * the verdict and the button of the hunt in turn. The scores and the verdict are read from their
 * controllers each time, so nothing of them is kept here. The plays are different: a countdown
 * calls UpdatePlays, which remembers in shownPlays_ what the button last said.
 */
#include "hall/computers/Pop_PCLevelUp.h"

#include "config/LanguageManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/computers/PCComponentController.h"
#include "hall/computers/PCRunScoreController.h"
#include "hall/hunt/HardwareGameController.h"
#include "hall/hunt/HardwareGameUserData.h"
#include "hall/hunt/StackPop_HardwareAddGameTimes.h"
#include "startup/GameDataManager.h"
#include "ui/StackPopManager.h"
#include "ui/names/StackPopEnum.h"

namespace cafe {

using ExtendMethods::ToLanguage;

COMPONENT(Pop_PCLevelUp);

void Pop_PCLevelUp::Created() {
    PopBase::Created();
    _RunScoreButton->onClick.Add(this, &Pop_PCLevelUp::OnClick_RunScoreButton);
    m_HardwareButtonEntry->onClick.Add(this, &Pop_PCLevelUp::OnClick_HardwareButtonEntry);
}

// The verdict is worked out anew after each test, and with each new member: the café may outgrow its computers while
// the player looks at them.
void Pop_PCLevelUp::Shown() {
    PopBase::Shown();
    PCComponentController::Instance().onUpdateBuff.Add(this, &Pop_PCLevelUp::UpdateItem);
}

// Undoes the Add of Shown, so that a pop out of sight is no longer refreshed by the controller.
void Pop_PCLevelUp::Hidden() {
    PopBase::Hidden();
    PCComponentController::Instance().onUpdateBuff.Remove({this, &Pop_PCLevelUp::UpdateItem});
}

void Pop_PCLevelUp::UpdateItem() {
    UpdateRunScore();
    CheckScoreToDisplay();
    SetHardwareButton();
}

// With CPU 2, GPU 1, disk 1 and memory 3 the list reads 3, 1, 1, 2 from memory to CPU, and the
// disk wins over the GPU as the first 1.
PCComponentRect* Pop_PCLevelUp::GetLowerLevelRect() const {
    // Backwards, since the first of equals is taken.
    return std::ranges::min({_memory.Get(), _disk.Get(), _gpu.Get(), _cpu.Get()}, {},
                            [](const PCComponentRect* part) { return PCComponentController::GetLevel(part->Type()); });
}

// ---- the score

void Pop_PCLevelUp::UpdateRunScore() {
    const PCRunScoreController& scores = PCRunScoreController::Instance();
    m_RunScoreText1->SetText(ToLanguage("UI_PCComponentLevelUp_OtherScore_Format1", scores.GetAverageScore()));
    m_RunScoreText2->SetText(ToLanguage("UI_PCComponentLevelUp_YourScore_Format1", scores.GetMyScore()));
}

void Pop_PCLevelUp::CheckScoreToDisplay() {
    const PcComponentBuff& buff = PCComponentController::Instance().CurrentBuffState();
    _RunState->Display(buff.isDebuff ? PCRunStateUIEnum::Error : PCRunStateUIEnum::Safe);
    _DisplayMainText->SetText(ToLanguage(buff.isDebuff ? "UI_PopPCLevelUp_RunScoreState_Error_Format2"
                                                       : "UI_PopPCLevelUp_RunScoreState_Safe_Format1",
                                         buff.buffMul));
    // Both explanations are filled whatever the verdict is; the verdict changes just the main text
    // and what _RunState displays.
    _DropdownText1->SetText(ToLanguage("UI_PopPCLevelUp_RunScoreState_Safe_Dropdown"));
    _DropdownText2->SetText(ToLanguage("UI_PopPCLevelUp_RunScoreState_Error_Dropdown"));
}

void Pop_PCLevelUp::OnClick_RunScoreButton() {
    StackPopManager::Instance().Open(StackPopEnum::StackPop_RunScore);
}

// ---- the hunt

void Pop_PCLevelUp::SetHardwareButton() {
    // A pair that no count of plays should match, so the next UpdatePlays writes the button's text
    // even if the numbers are the same as before.
    shownPlays_ = {-1, -1};
    _GameTimesCD->Init([this] { return UpdatePlays(); }, "UI_PopHardwareAddGameTimes_CD_Format1");
}

// Recovers the plays due by now before it reads them, so that the text and the seconds belong to
// the same state.
float Pop_PCLevelUp::UpdatePlays() {
    using Points = UserDataRecoverPointByTimeExtendMethods;
    auto& record = GameDataManager::Record<HardwareGameUserData>();
    Points::UpdateInfo(record);
    const std::pair plays(record.remainTimes, static_cast<int>(record.GetRecoverMax()));
    // The exchange stores the new pair and hands back the old one. Going from 2 of 5 to 3 of 5
    // rewrites the text once; the next call finds 3 of 5 and leaves it alone.
    if (std::exchange(shownPlays_, plays) != plays) {
        m_HardwareGameButtonEntryText->SetText(
            ToLanguage("UI_PopPCLevelUp_FindNewComponent_Button_Format2", plays.first, plays.second));
    }
    const int seconds = Points::RecoverTimeRemain(record);
    // The largest int stands for no known time and becomes 0, since the countdown should not run
    // for that many seconds.
    const bool isTimeKnown = seconds != std::numeric_limits<int>::max();
    return isTimeKnown ? static_cast<float>(seconds) : 0;
}

void Pop_PCLevelUp::OnClick_HardwareButtonEntry() {
    UpdatePlays(); // the game may have been minimised until a moment ago
    // Without a play left, the player is offered more, and the reward restarts the countdown
    // through SetHardwareButton. Otherwise the pop closes only if the play was spent and the game
    // opened; after a refusal it stays.
    if (GameDataManager::Record<HardwareGameUserData>().remainTimes <= 0) {
        if (auto* const pop = StackPopManager::Instance().Open<StackPop_HardwareAddGameTimes>(
                StackPopEnum::StackPop_HardwareAddGameTimes)) {
            pop->SetOnRewardCallback({this, &Pop_PCLevelUp::SetHardwareButton});
        }
    } else if (HardwareGameController::Instance().SpendPlayAndOpen()) {
        Close();
    }
}

} // namespace cafe
