/*
 * Plays victory or defeat as one routine that differs only in its names, length and buttons. The
 * buttons stay hidden until the entrance is over, and a flag holds back their actions for as long.
 * Goods, texts and actions are set separately, by the side that won or lost. Hiding the result
 * drops the actions.
 */
#include "moba/results/MOBANormalResult.h"

#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "engine/templates/ComponentType.h"

namespace cafe {

COMPONENT(MOBANormalResult);

void MOBANormalResult::PlayAnimWinner() {
    Play(Show{"SoundEffect_MOBA_GameWin_Enter",
              "MOBA_GameWin_Enter",
              "MOBA_GameWin_Loop",
              5,
              {&m_WinAdsButton->GetNode(), &m_WinNormaltButton->GetNode()}});
}

void MOBANormalResult::PlayAnimDefeat() {
    Play(Show{"SoundEffect_MOBA_GameLose_Enter",
              "MOBA_GameLose_Enter",
              "MOBA_GameLose_Loop",
              3.5F,
              {&m_FailAdsButton->GetNode(), &m_FailNormaltButton->GetNode()}});
}

void MOBANormalResult::Play(const Show& show) {
    // A show that still ran would bring up its own buttons and loop in the middle of the new one.
    if (show_) {
        show_->Stop();
    }
    show_ = StartRoutine(IPlay(show));
}

// Takes the show by value, because the temporary it was made from is gone after the first wait.
engine::Routine MOBANormalResult::IPlay(Show show) {
    MAudioManager::Instance().PlaySound(show.sound);
    for (const Ref<engine::Node>& button : show.buttons) {
        button->SetActive(false);
    }
    m_ReadyToClick = false;
    m_ResultAnim->GetNode().SetActive(true);
    m_ResultAnim->Play("MOBA_GameWinLose_Idle");
    co_await engine::EndOfFrame{};
    co_await engine::EndOfFrame{};
    m_ResultAnim->Play(show.enter);
    co_await engine::Seconds(show.length);
    for (const Ref<engine::Node>& button : show.buttons) {
        button->SetActive(true);
    }
    m_ResultAnim->Play(show.loop);
    m_ReadyToClick = true;
}

// ---- what is on it

void MOBANormalResult::SetGoods(bool isWin, const std::vector<DefaultGoods>& goods) {
    // The side that isn't shown gets an empty list.
    m_WinGoods->SetGoods(isWin ? goods : std::vector<DefaultGoods>());
    m_FailGoods->SetGoods(isWin ? std::vector<DefaultGoods>() : goods);
    for (const Ref<engine::Node>& around : m_GoodsVisible) {
        // Asks for the first goods only after the list is known not to be empty.
        around->SetActive(!isWin && !goods.empty() && !goods.front().IsEmptyGoods());
    }
}

void MOBANormalResult::SetFailTips(std::string_view lanID) {
    m_TipsText->SetText(ExtendMethods::ToLanguage(lanID));
}

void MOBANormalResult::SetAdsButton(bool isWin, std::string_view adsButtonTextID, Callback<> onClick) {
    PreinstallButton& button = isWin ? *m_WinAdsButton : *m_FailAdsButton;
    button.SetRewardText(adsButtonTextID);
    Listen(button.onClick, std::move(onClick));
}

void MOBANormalResult::SetNormalButton(bool isWin, std::string_view buttonTextID, Callback<> onClick) {
    engine::Text& label = isWin ? *m_WinNormaltButtonText : *m_FailNormaltButtonText;
    label.SetText(ExtendMethods::ToLanguage(buttonTextID));
    Listen((isWin ? *m_WinNormaltButton : *m_FailNormaltButton).onClick, std::move(onClick));
}

void MOBANormalResult::Listen(Listeners<>& clicks, Callback<> onClick) {
    // Setting a button again replaces its action; without this one tap would run both.
    clicks.Clear();
    clicks.Add(this, [this, onClick = std::move(onClick)] {
        // Read at the tap and not when the action is set, so buttons may be set before or during
        // the show.
        if (m_ReadyToClick) {
            onClick();
        }
    });
}

// ---- and away

void MOBANormalResult::Hide() {
    m_ResultAnim->GetNode().SetActive(false);
    ForgetClicks();
}

void MOBANormalResult::Hidden() {
    if (!IsGone()) { // its buttons end with it
        ForgetClicks();
    }
    GameBase::Hidden();
}

void MOBANormalResult::ForgetClicks() {
    // The empty void keeps both branches of the same type, and a button that is gone is passed
    // over.
    const auto forget = [](const auto&... buttons) { ((buttons ? buttons->onClick.Clear() : void()), ...); };
    forget(m_WinAdsButton, m_FailAdsButton, m_WinNormaltButton, m_FailNormaltButton); // some may be gone before it
}

} // namespace cafe
