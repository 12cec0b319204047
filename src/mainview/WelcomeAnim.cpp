/*
 * Shows the day board for _Duration seconds and then calls back. PlayWelcome sets the numbers,
 * shows the node, starts the animation and leaves the ending to a timer. Step may hide the board
 * sooner, but it doesn't touch the timer, so the callback keeps its time.
 */
#include "mainview/WelcomeAnim.h"

#include "api/Branches.h"
#include "config/LanguageManager.h"
#include "core/TimerManager.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/daily/DailyUserData.h"
#include "ui/GameViewManager.h"
#include "ui/PopManager.h"
#include "ui/names/GameViewName.h"

namespace cafe {

COMPONENT(WelcomeAnim);

void WelcomeAnim::PlayWelcome(int loginOrder, Callback<> onComplete) {
    SetDayText(loginOrder);
    ToggleVisible(true);
    if (_Anim) {
        _Anim->Play("Start", 0, 0);
    }
    // Before it is over: he may leave meanwhile.
    GameDataManager::Record<DailyUserData>()._DailyHall.OnWelcomeShown();
    TimerManager::Instance().AddTimer("WelcomeAnim_DelayCall", _Duration, {this, [this, onComplete] {
                                                                               ToggleVisible(false);
                                                                               onComplete();
                                                                           }});
}

// It doesn't hang over what the player opens meanwhile.
void WelcomeAnim::Step() {
    GameBase::Step();
    // Once hidden here, the board stays away until the next PlayWelcome; closing the pop doesn't
    // bring it back.
    if (PopManager::Instance().HasPopOpenning() || GameViewManager::IsOpen(GameViewName::GameView_Outside) ||
        api::Branches::Get().IsOnShow()) {
        ToggleVisible(false);
    }
}

void WelcomeAnim::SetDayText(int today) {
    const auto show = [](const Ref<engine::Text>& text, int day) {
        if (text) {
            text->SetText(ExtendMethods::ToLanguage("Welcome_Day_Format1", day));
        }
    };
    // The fifth login turns from 4 to 5, the first from 0 to 1.
    show(_Yestoday, today - 1);
    show(_Today, today);
}

} // namespace cafe
