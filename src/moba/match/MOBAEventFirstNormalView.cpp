/*
 * Plays the board's entrance, types its text and only then lets the answers count. The owner
 * resets the buttons, fills those it needs and calls Play, which leaves the show to a routine.
 * `m_IsReadyForClick` joins the two halves: a button's handler looks at it when tapped, and the
 * routine sets it near its end.
 */
#include "moba/match/MOBAEventFirstNormalView.h"

#include "core/LLog.h"
#include "core/MAudioManager.h"
#include "engine/input/Input.h"
#include "engine/templates/ComponentType.h"
#include "ui/widgets/TypedText.h"

namespace cafe {

COMPONENT(MOBAEventFirstNormalView);

// ---- answers

UIButton* MOBAEventFirstNormalView::MGetButtno(std::size_t index) const {
    if (index >= m_Buttons.size()) {
        LLog::e("新电竞战术板", Format("请求index={}按钮，但是只有{}个按钮", index, m_Buttons.size()));
        return nullptr;
    }
    return m_Buttons[index].Get();
}

void MOBAEventFirstNormalView::SetResetAllButton() {
    for (std::size_t index = 0; index < m_Buttons.size(); ++index) {
        SetResetButton(index);
    }
}

void MOBAEventFirstNormalView::SetResetButton(std::size_t index) {
    if (UIButton* const button = MGetButtno(index)) {
        button->GetNode().SetActive(false);
        button->onClick.Clear();
    }
}

void MOBAEventFirstNormalView::SetButton(std::size_t index, std::string_view name, Callback<> onClick) {
    UIButton* const button = MGetButtno(index);
    if (button == nullptr) {
        return;
    }
    button->GetNode().SetActive(true);
    button->GetNode().FindDeep("Text")->Get<engine::Text>()->SetText(name);
    // Adds to the handlers that are there, so a button used again needs SetResetButton first, or
    // one tap would run both.
    button->onClick.Add(this, [this, onClick] {
        if (m_IsReadyForClick) {
            onClick();
        }
    });
}

// ---- the show

void MOBAEventFirstNormalView::Play(std::string_view text, const engine::Picture* sprite, Callback<> onComplete) {
    if (text.empty()) {
        LLog::e("电竞", "战术文字为空");
    }
    m_Illustraction->SetPicture(sprite);
    m_BoardText->SetText("");
    m_IsReadyForClick = false;
    // The routine outlives this call, so it gets its own copy of the text.
    StartRoutine(IShow(std::string(text), std::move(onComplete)));
}

engine::Routine MOBAEventFirstNormalView::IShow(std::string text, Callback<> onComplete) {
    constexpr float kEnters = 2, kLetter = 0.1F, kButtonsEnter = 0.5F;
    m_Animator->Play("MOBA_Normalevent_Enter");
    MAudioManager::Instance().PlaySound("SoundEffect_MOBA_QTEevent_Enter");
    co_await engine::Seconds(kEnters);

    m_BoardText->SetText(text);
    // At 0.1 seconds a letter, 30 letters take 3 seconds. The full text is set first so that they
    // can be counted.
    const float length = static_cast<float>(m_BoardText->LetterCount()) * kLetter;
    const Ref<engine::Tween> typing = TypeText(*m_BoardText, text, length);
    while (typing) {
        co_await engine::NextFrame();
        // The typing may have ended during the frame just waited for, hence the second look.
        if (typing && engine::Input::Get().WentDown()) { // a tap: no need to wait for the rest
            typing->Complete();
        }
    }
    m_Animator->Play("MOBA_NormalEvent_ButtonEnter");
    co_await engine::Seconds(kButtonsEnter);
    m_IsReadyForClick = true;
    onComplete();
}

} // namespace cafe
