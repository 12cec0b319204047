#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

// The tactics board of the first turn: a picture, a scene that is written on it letter by letter, and up to four
// answers.
class MOBAEventFirstNormalView final : public GameBase {
public:
    void SetResetAllButton();
    void SetResetButton(std::size_t index); // hides it
    void SetButton(std::size_t index, std::string_view name, Callback<> onClick);

    // Answers count once everything is there; `onComplete` is told then.
    void Play(std::string_view text, const engine::Picture* sprite, Callback<> onComplete = {});

private:
    UIButton* MGetButtno(std::size_t index) const;
    engine::Routine IShow(std::string text, Callback<> onComplete);

    Ref<engine::Animator> m_Animator;
    Ref<engine::Text> m_BoardText;
    std::vector<Ref<UIButton>> m_Buttons;
    Ref<engine::Image> m_Illustraction;

    bool m_IsReadyForClick = false;

    FIELDS(MOBAEventFirstNormalView, GameBase, m_Animator, m_BoardText, m_Buttons, m_Illustraction)
};

} // namespace cafe
