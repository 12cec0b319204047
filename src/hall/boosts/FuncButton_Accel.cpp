/*
 * Speeds up the hall while the button is held and draws the time left as a ring. LateStep decides
 * in each step whether to hold or to stop, and SetIsUsing is the one place where the speed
 * changes. The store is shared with the recovery over time and with the window that offers more.
 */
#include "hall/boosts/FuncButton_Accel.h"

#include "config/tables/GameSettings.h"
#include "core/ExtendMethods.h"
#include "core/GameAccel.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"
#include "engine/time/Clock.h"
#include "hall/boosts/GameAccelUserData.h"
#include "startup/GameDataManager.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

COMPONENT(FuncButton_Accel);

namespace {

GameAccelUserData& Store() {
    return GameDataManager::Record<GameAccelUserData>();
}

void OfferMore() {
    if (!PopManager::Instance().IsOpening(PopName::Pop_AddAccel)) {
        PopManager::Instance().Open(PopName::Pop_AddAccel);
    }
}

} // namespace

void FuncButton_Accel::Started() {
    FuncButton::Started();
    LerpValue_ = Store().CurrentValue;
    ring_->SetAmount(LerpValue_ / Store().RecoverMax);
}

void FuncButton_Accel::OnClickButton() {
    // A hold that ran dry has already made the offer, so its tap must not make it again.
    if (Store().CurrentValue <= 0 && !m_HasPopAccel) {
        OfferMore();
    }
}

void FuncButton_Accel::LateStep() {
    if (GetNode().Get<engine::Button>()->IsDown()) {
        if (!m_HasPopAccel) {
            Hold();
        }
    } else {
        // Letting go ends the block: only a new press can use time that was added meanwhile.
        m_HasPopAccel = false;
        SetIsUsing(false);
    }
    ShowRing();
}

void FuncButton_Accel::Hold() {
    GameAccelUserData& store = Store();
    // With nothing left this also stops the hurry, and the branch below then offers more.
    SetIsUsing(store.CurrentValue > 0);
    if (SucUserThisTime_) {
        // The last step can end slightly below zero, which the test above takes as empty.
        store.CurrentValue -= engine::Clock::kFixedStep;
    } else {
        m_HasPopAccel = true;
        OfferMore();
    }
}

// The store is saved whenever it begins or ends.
void FuncButton_Accel::SetIsUsing(bool isUsing) {
    // The new state is stored at once, and only a real change goes on. Otherwise a held button
    // would save and play its sound at every step.
    if (std::exchange(SucUserThisTime_, isUsing) == isUsing) {
        return;
    }
    GameAccel::SetTimeScale(isUsing ? ExtendMethods::ToFloat(GameDataManager::GameSetting().gameaccelrate()) : 1);
    Store().SaveData();
    MAudioManager::Instance().PlaySound(isUsing ? "SoundEffect_SpeedUP_Start" : "SoundEffect_SpeedUP_End");
    Animator_->SetBool("IsUsing", isUsing);
}

void FuncButton_Accel::Hidden() {
    // A button that disappears under the finger gets no further step, so the speed is put back
    // here. At the end of the program the data may be gone already, and SetIsUsing needs it.
    if (SucUserThisTime_ && GameDataManager::Exists()) {
        SetIsUsing(false);
    }
    FuncButton::Hidden();
}

// It follows a little behind, and faster while it is being used up.
void FuncButton_Accel::ShowRing() {
    constexpr double kRest = 0.05;
    // At rest the ring moves at most every 0.05 seconds; in use it moves at every step.
    if (!SucUserThisTime_ && !engine::Clock::Get().IsOver(nextRing_)) {
        return;
    }
    nextRing_ = engine::Clock::Get().Now() + kRest;
    const GameAccelUserData& store = Store();
    const float difference = LerpValue_ - store.CurrentValue;
    if (difference != 0) {
        // A fifth of the gap closes each time: showing 10 with 5 left, it goes to 9, then 8.2.
        // Below 0.01 it jumps to the value, or it would creep on without end.
        LerpValue_ = std::abs(difference) < 0.01F ? store.CurrentValue : store.CurrentValue + difference * 0.8F;
        ring_->SetAmount(LerpValue_ / store.RecoverMax);
    }
}

} // namespace cafe
