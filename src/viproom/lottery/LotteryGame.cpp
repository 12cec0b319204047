/*
 * Turns the wheel to prizes that are decided beforehand. VipGameLottery::Draw has put those of the
 * free turns on record as owed, and SetWheel keeps their places in coming_; a click uses up the
 * first of them or, when none are left, plays an advert and draws from the rest. StartLottery
 * works out the end angle, Turn shows each angle on the way, and OnComplete claims the place at
 * the pointer and pays the oldest debt. So coming_ and the debts must keep the same order.
 */
#include "viproom/lottery/LotteryGame.h"

#include "config/LanguageManager.h"
#include "config/tables/GameSettings.h"
#include "core/ExtendLists.h"
#include "core/MAudioManager.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "services/adverts/AdsPlayManager.h"
#include "services/analytics/TKAnalytics.h"
#include "startup/GameDataManager.h"

namespace cafe {

COMPONENT(LotteryGame);

namespace {

constexpr float kFullTurn = 360;

} // namespace

void LotteryGame::Created() {
    GameBase::Created();
    _StartLottery->onClick.Add(this, &LotteryGame::OnClickLottery);
}

void LotteryGame::Shown() {
    GameBase::Shown();
    TKAnalytics::show_button("包间抽奖");
}

void LotteryGame::SetAwards(const std::vector<DefaultGoods>& awards, int RemainFreeTimes) {
    SetWheel(VipGameLottery::Draw(
        awards, RemainFreeTimes < 0 ? GameDataManager::GameSetting().allnightlotteryfreetimes() : RemainFreeTimes));
}

void LotteryGame::SetWheel(const LotteryWheel& wheel) {
    const std::vector<DefaultGoods>& awards = wheel.awards;
    if (awards.size() != _LotteryItems.size()) {
        LLog::w("", Format("AllNight Lottery Awards 数量不匹配，想设置的数量={},实际需要的数量{}", awards.size(),
                           _LotteryItems.size()));
    }
    for (std::size_t i = 0; i < _LotteryItems.size(); ++i) {
        _LotteryItems[i]->SetAward(i < awards.size() ? awards[i] : DefaultGoods());
        _LotteryItems[i]->SetClaimed(false);
        _LotteryItems[i]->LoseFocus();
    }
    // Cleared before Turn(0), so that the reset neither ticks nor lights a place.
    isTurning_ = false;
    Turn(0);

    coming_.clear();
    for (const std::size_t place : wheel.coming) {
        coming_.push_back(_LotteryItems.at(place));
    }
    UpdateUI();
}

std::vector<LotteryItems*> LotteryGame::Remaining() const {
    std::vector<LotteryItems*> left;
    for (const Ref<LotteryItems>& item : _LotteryItems) {
        if (item->HasAward() && !item->IsClaimed()) {
            left.push_back(item.Get());
        }
    }
    return left;
}

// ---- a turn

void LotteryGame::OnClickLottery() {
    if (isTurning_) {
        return;
    }
    if (!coming_.empty()) {
        const Ref<LotteryItems> next = coming_.front();
        coming_.erase(coming_.begin());
        StartLottery(*next);
        return;
    }
    const auto turnOnce = [this] {
        // Asked again, since the advert takes time: if the wheel is turning by now, there is no
        // second prize.
        LotteryItems* const prize = isTurning_ ? nullptr : ExtendMethods::GetRandElement(Remaining());
        if (prize == nullptr) {
            return;
        }
        // On record before the wheel moves, so that the prize isn't lost if the game is closed
        // during the turn.
        VipGameLottery::Owe(prize->Award());
        if (IsLive()) {
            StartLottery(*prize);
        } else {
            VipGameLottery::PayNext(); // the player has left meanwhile
        }
    };
    AdsPlayManager::Reward().Play({this, turnOnce}, "Ads_Reward_RepeatDraw");
}

void LotteryGame::StartLottery(LotteryItems& prize) {
    constexpr float kSeconds = 5;
    constexpr float kTurns = 6;
    isTurning_ = true;
    ToggleBottomVisible(false);
    _PopCloseBtn->SetActive(false);
    const auto place = std::ranges::find(_LotteryItems, &prize) - _LotteryItems.begin();
    const float prizeAngle = kFullTurn * static_cast<float>(place) / static_cast<float>(_LotteryItems.size());
    if (Remaining().size() == 1) { // there is nothing to wait for
        Turn(prizeAngle);
        OnComplete();
        return;
    }
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Lottery");
    m_Lamps->Play("Run");
    // How far to turn back to the prize, from 0 up to a full turn; the two turns added keep the
    // argument of fmod positive. From 45 to 90: 45 - 90 + 720 = 675, so rest is 315 and the end is
    // 45 - 315 - 2160 = -2430, the same position as 90.
    const float rest = std::fmod(angle_ - prizeAngle + 2 * kFullTurn, kFullTurn);
    engine::Animate(this, angle_, angle_ - rest - kTurns * kFullTurn, kSeconds, [this](float angle) { Turn(angle); })
        .Eased(engine::Ease::OutCubic)
        .OnDone(this, &LotteryGame::OnComplete);
}

// The prizes stay upright, like the cabins of a big wheel.
void LotteryGame::Turn(float angle) {
    angle_ = std::fmod(angle, kFullTurn);
    m_Wheel->SetRotation(angle);
    for (const Ref<LotteryItems>& item : _LotteryItems) {
        item->GetNode().SetRotation(-angle);
    }
    const std::size_t places = _LotteryItems.size();
    // fmod keeps the sign, so a turn is added first: -270 becomes 90, a quarter, which is place 2
    // of 8. At 350 the rounding gives 8, and the remainder below makes that place 0.
    const float part = std::fmod(angle_ + kFullTurn, kFullTurn) / kFullTurn;
    const auto atPointer = static_cast<std::size_t>(std::lround(part * static_cast<float>(places)));
    LotteryItems& focus = *_LotteryItems[atPointer % places];
    if (focus_ == &focus) {
        return;
    }
    if (focus_) {
        focus_->LoseFocus();
    }
    focus_ = focus;
    if (isTurning_) {
        focus.SetFocus();
        m_Pointer->Play("Tick");
    }
}

void LotteryGame::OnComplete() {
    isTurning_ = false;
    // The end angle was chosen for the prize, so focus_ is that prize. It must be claimed before
    // UpdateUI, which hides the button once Remaining is empty.
    focus_->SetClaimed(true);
    m_Lamps->Play("Win");
    MAudioManager::Instance().PlaySound("SoundEffect_MiniGames_Victory");
    engine::Templates::Get().Show("Effect_Stars", &focus_->GetNode());
    UpdateUI();
    VipGameLottery::PayNext();
}

// ---- below the wheel

void LotteryGame::UpdateUI() {
    ToggleBottomVisible(true);
    _LotteryFreeTimesText->SetText(ExtendMethods::ToLanguage("UI_Lottery_FreeTimesRemain_Format1", coming_.size()));
    if (coming_.empty()) {
        _StartLottery->SetRewardText("UI_Pop_Lottery_AdsButton");
    } else {
        _StartLottery->SetNormalText("UI_Pop_Lottery_Button");
    }
    // The way out comes back after the last free turn.
    _PopCloseBtn->SetActive(coming_.empty());
}

void LotteryGame::ToggleBottomVisible(bool visible) {
    _StartLottery->GetNode().SetActive(visible && !Remaining().empty());
    _LotteryFreeTimesText->GetNode().SetActive(visible);
}

} // namespace cafe
