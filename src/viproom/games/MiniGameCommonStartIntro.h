#pragma once

#include "core/GameBase.h"
#include "engine/anim/Animator.h"
#include "engine/draw/Image.h"
#include "engine/text/Text.h"

namespace cafe {

// "Ready?": the game's name and how it is played, for four seconds in front of its window.
class MiniGameCommonStartIntro final : public GameBase {
public:
    void PlayStartAnim(Callback<> onComplete, std::string_view gameID);
    void PlayStartAnim(Callback<> onComplete, std::string_view titleWordPic, std::string_view introTextID);

private:
    engine::Routine Run(Callback<> onComplete);

    Ref<engine::Animator> m_StartAnimator;
    Ref<engine::Text> m_IntroText, m_NameText;
    Ref<engine::Image> m_TitleImage;

    FIELDS(MiniGameCommonStartIntro, GameBase, m_StartAnimator, m_IntroText, m_NameText, m_TitleImage)
};

} // namespace cafe
