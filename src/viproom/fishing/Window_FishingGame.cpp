/*
 * Turns changes in the fishing model into pictures and sounds. Created subscribes one method to
 * each thing the model reports, and these methods read the model without changing it. A press has
 * two listeners: the controller passes it to the model, while AnswerTap only moves the button and
 * plays a sound. Each landed fish gets a FlyToRow routine of its own, which runs beside the game.
 */
#include "viproom/fishing/Window_FishingGame.h"

#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "startup/AssetBundleManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"
#include "viproom/fishing/FishingGameController.h"
#include "viproom/games/MiniGameFactory.h"

namespace cafe {

COMPONENT(Window_FishingGame);

using State = FishingGameModel::FishingActionState;

namespace {

FishingGameModel& Fishing() {
    return FishingGameController::Instance().GetModel();
}

} // namespace

void Window_FishingGame::Created() {
    WindowBase::Created();
    m_ControlButton->onDown.Add(this, &Window_FishingGame::AnswerTap);
    Fishing().countdown.onValueChanged.Add(this, &Window_FishingGame::ShowCountdown);
    Fishing().actionState.onValueChanged.Add(this, &Window_FishingGame::ShowAction);
    Fishing().playerHitFish.onValueChanged.Add(this, &Window_FishingGame::ShowTaps);
    Fishing().timerState.onValueChanged.Add(this, &Window_FishingGame::ShowTimer);
    Fishing().onPickFish.Add(this, &Window_FishingGame::PlayNewFishAnim);
    if (const UIManager* const root = UIManager::Instance(); root != nullptr && root->UINotification) {
        root->UINotification->LieAbove(m_ControlButton->GetNode());
    }
}

// ---- what the model says

void Window_FishingGame::ShowCountdown() {
    const auto seconds = static_cast<int>(std::max(Fishing().countdown.Value(), 0.0F));
    const std::string time = ExtendMethods::ToMinSecond(seconds);
    // The countdown changes with every tick, but 4.9 and 4.1 both show as 4. Leaving here keeps
    // the punch and the sound below to once a second.
    if (time == m_Countdown->GetText()) {
        return;
    }
    m_Countdown->SetText(time);
    constexpr int kHurry = 5;
    if (seconds < kHurry && Fishing().isGameRunning.Value()) {
        constexpr float kStrength = 0.3F, kSeconds = 0.4F;
        engine::Punch(m_Countdown, kStrength, kSeconds, 2);
        MAudioManager::Instance().PlaySound("SoundEffect_Fishing_Tick");
    }
}

void Window_FishingGame::ShowAction() {
    const State state = Fishing().actionState.Value();
    const bool wantsTaps = state == State::Fishing_Down || state == State::FishingFinish_Battle;
    m_Progress->ToggleVisible(state == State::FishingFinish_Battle);
    m_ButtonLook->Play(wantsTaps ? "Fishing_Button_Now" : "Fishing_Button_Quiet");
    m_Player->PlayAnim(state);
}

void Window_FishingGame::ShowTaps() {
    constexpr float kAlwaysSeen = 0.01F;
    const auto taps = static_cast<float>(Fishing().playerHitFish.Value());
    // The small extra keeps the bar from being quite empty: of 10 taps, none fills 0.001 and five
    // fill 0.501.
    m_Progress->SetFill((taps + kAlwaysSeen) / static_cast<float>(Fishing().needClickToPick));
}

void Window_FishingGame::ShowTimer() {
    const FishingGameModel::TimerState& now = Fishing().timerState.Value();
    // Right after the strike timerState still holds the time of the bite, until the next tick.
    // Asking for its own state, not for actionState, keeps that time off the bar.
    if (now.state == State::FishingFinish_Battle) {
        const float most = Fishing().playerHandleOvertime;
        // The bar wants the time that has passed, not what is left: with 1 of 3 seconds left it
        // gets 2, and the marker stands at two thirds.
        m_Progress->SetTimeRemain(most - now.timer, most);
    }
}

void Window_FishingGame::AnswerTap() {
    constexpr float kPressed = 0.86F, kSeconds = 0.18F;
    engine::Node& look = m_ButtonLook->GetNode();
    // With quick taps the last movement may still be running; it is stopped so that two of them do
    // not pull at the same scale.
    engine::KillTweens(look);
    look.SetScale(kPressed);
    engine::ScaleTo(look, 1, kSeconds).Eased(engine::Ease::OutBack);
    MAudioManager::Instance().PlaySound("SoundEffect_Fishing_Reel");
}

// ---- the catch

void Window_FishingGame::PlayNewFishAnim(int coins) {
    MiniGameFactory::CreateFloatScore(*m_PlaceScoreFloat, Format("+{}", FishingGameModel::kPoints));
    StartRoutine(FlyToRow(coins > 0));
}

engine::Routine Window_FishingGame::FlyToRow(bool withCoins) {
    constexpr float kOnTheLine = 1, kLooksBack = 0.2F, kFlight = 1, kSmaller = -0.5F;
    // The success state lasts 1.5 seconds, so after one second the fish is still on the line to be
    // copied, with the picture that PlayAnim chose for it.
    co_await engine::Seconds(kOnTheLine);
    const Ref<engine::Node> place =
        AssetBundleManager::Instance().MakeNode("fishinggame", "FishingSlotLook", m_GotFishParent.Get());
    place->SetActive(true);
    const Ref<engine::Node> fish = m_Player->GetGotFishCopy();
    const Ref<engine::Image> caught = place->Child(0)->Get<engine::Image>();
    caught->SetPicture(fish->Get<engine::Image>()->GetPicture());
    // The place in the row exists before the flight, as its target, but its picture stays hidden
    // until the fish arrives. Otherwise the fish would be seen twice.
    caught->GetNode().SetActive(false);

    co_await engine::Seconds(kLooksBack);
    // Not awaited, so the fish shrinks while it flies; only the end of the flight is waited for.
    engine::ScaleBy(fish, kSmaller, kFlight);
    co_await engine::EndOf(engine::MoveWorldTo(fish, place->WorldPosition(), kFlight));
    fish->Destroy();
    caught->GetNode().SetActive(true);
    if (withCoins) {
        // What the coins are worth was settled in the model's Land; here they only appear once the
        // fish is in its place.
        MiniGameFactory::PickUpCoins(*MiniGameFactory::CreateCoins(*place));
    }
}

} // namespace cafe
