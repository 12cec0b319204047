/*
 * Shows a game's name, title picture and rules, waits, hides them and then tells the caller to
 * begin. The overload with a game id looks up the texts and hands over to the other one, which
 * starts the animation and the wait.
 */
#include "viproom/games/MiniGameCommonStartIntro.h"

#include "config/LanguageManager.h"
#include "config/tables/VipGameCfgs.h"
#include "engine/templates/ComponentType.h"
#include "startup/GameDataManager.h"
#include "startup/GameFactoryManager.h"

namespace cafe {

COMPONENT(MiniGameCommonStartIntro);

void MiniGameCommonStartIntro::PlayStartAnim(Callback<> onComplete, std::string_view gameID) {
    const VipGameCfg* const cfg = GameDataManager::VipGameCfgs().FindConfig(gameID);
    // Without a config the name stays blank, but the intro still runs, so the callback still
    // comes.
    m_NameText->SetText(cfg != nullptr ? ExtendMethods::ToLanguage(cfg->name()) : "");
    PlayStartAnim(std::move(onComplete), cfg != nullptr ? cfg->gamestarttitlewordspic() : "",
                  cfg != nullptr ? cfg->gamestartintroid() : "");
}

void MiniGameCommonStartIntro::PlayStartAnim(Callback<> onComplete, std::string_view titleWordPic,
                                             std::string_view introTextID) {
    m_TitleImage->SetPicture(titleWordPic.empty() ? nullptr : GameFactoryManager::LoadIcon(titleWordPic));
    m_IntroText->SetText(ExtendMethods::ToLanguage(introTextID));
    m_StartAnimator->GetNode().SetActive(true);
    m_StartAnimator->Play("MiniGames_Intro_Animation");
    StartRoutine(Run(std::move(onComplete)));
}

// The callback is taken by value because the routine outlives the call that started it.
engine::Routine MiniGameCommonStartIntro::Run(Callback<> onComplete) {
    constexpr float kIntro = 4;
    // A fixed wait, not tied to the animation: a longer one would be cut off.
    co_await engine::Seconds(kIntro);
    m_StartAnimator->GetNode().SetActive(false);
    // Comes last, since the callback may destroy this panel, as the one from MiniGameController
    // does.
    onComplete();
}

} // namespace cafe
