/*
 * Asks whether to stay open for the night and answers no by itself when the countdown ends. Opened
 * starts a timer that drives Tick; Cancel, StartNight and the end of the countdown all go through
 * EndChoice, which stops the timer and hides the choice. A transition then leads to Close, and
 * Closed sets the time to morning whichever way was taken.
 */
#include "characters/allnight/Pop_AllNight.h"

#include "characters/customers/CustomerFactory.h"
#include "config/LanguageManager.h"
#include "config/tables/GameConstants.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "hall/time/InGameTime.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/TransitionTool.h"
#include "ui/UIManager.h"

namespace cafe {

COMPONENT(Pop_AllNight);

namespace {

int NightsLeft() {
    return GameDataManager::Record<DailyUserData>()._DailyAllNight.RemainTimes;
}

} // namespace

void Pop_AllNight::Created() {
    PopBase::Created();
    CancelButton_->onClick.Add(this, &Pop_AllNight::Cancel);
    AllnightButton_->onClick.Add(this, &Pop_AllNight::StartNight);
}

void Pop_AllNight::Shown() {
    PopBase::Shown();
    // Read at each showing, since the number belongs to the daily record and may have changed.
    RemainTimes_->SetText(ExtendMethods::ToLanguage("UI_Pop_AllNight_AllNightRemainTimes_Text_Format1", NightsLeft()));
}

void Pop_AllNight::Opened() {
    UIManager::ShowMessageCenter("Msg_AllNight_Start");
    PopStyle_->Display(Pop_AllNight_Style_Enum::Main);
    playerChooseCountDown_ = GameConstants::AllNightCountdown;
    TimerManager::Instance().AddTimerRepeat(kKey, 1, {this, &Pop_AllNight::Tick});
    // At once, as the timer's first call comes a second later and the text would be old until
    // then.
    Tick();
}

void Pop_AllNight::Closed() {
    // After a choice the timer has already been stopped; this is for a window that closes without
    // one.
    TimerManager::Instance().Destroy(kKey);
    InGameTimeController::Instance().SetTimeMorning();
}

void Pop_AllNight::Tick() {
    if (playerChooseCountDown_ <= 0) { // the player has chosen in this very frame
        return;
    }
    CountdownToPass_->SetText(ExtendMethods::ToLanguage("UI_Pop_CountdownText_Format1", playerChooseCountDown_));
    // The number is written before it is lowered, so 0 is never shown. From 3 the player reads 3
    // on opening, 2 a second later and 1 after another, and that last call cancels at once.
    if (--playerChooseCountDown_ <= 0) {
        Cancel();
    }
}

void Pop_AllNight::EndChoice() {
    // Makes a Tick that still arrives return early, so it can't cancel a second time.
    playerChooseCountDown_ = 0;
    TimerManager::Instance().Destroy(kKey);
    PopStyle_->Display(Pop_AllNight_Style_Enum::Null);
}

void Pop_AllNight::Cancel() {
    EndChoice();
    TransitionTool::Instance()->Play(TransitionType::Normal, {this, &PopBase::Close});
}

void Pop_AllNight::StartNight() {
    // Checked before EndChoice: a refused player keeps the buttons, and the countdown goes on.
    if (NightsLeft() < 1) {
        UIManager::Refuse("Msg_AllNight_RemainTimesNotEnough");
        return;
    }
    EndChoice();
    // The guests are there just for the transition. The callback holds its own copy of the list,
    // because it runs after this method has returned.
    const auto players = GameFactoryManager::Find<CustomerFactory>()->SpawnRandCusForAllNightEffect();
    TransitionTool::Instance()->Play(TransitionType::AllNight, this, [this, players](TransitionState state) {
        // Other states pass by untouched. Once the fade-in is complete, the guests are removed and
        // the window closes.
        if (state == TransitionState::FadeInComplete) {
            for (const Ref<CustomerNode>& player : players) {
                // A guest may have gone in the meantime.
                if (player) {
                    player->GetNode().Destroy();
                }
            }
            Close();
        }
        return 1.0F;
    });
}

} // namespace cafe
