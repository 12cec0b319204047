/*
 * Plays one film template above the UI and tells the caller how it ended. Show fills in the film
 * number and the callback, Started begins the routine Run, and Run ends in End, unless the player
 * leaves first. Every way out goes through closed_, and the first to take it decides the result.
 */
#include "services/adverts/FilmScreen.h"

#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "engine/anim/Animator.h"
#include "engine/anim/Moves.h"
#include "engine/scene/LiveList.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/UIManager.h"
#include "ui/widgets/UINotification.h"

namespace cafe {

using engine::Animator;
using engine::LiveList;
using engine::Node;
using engine::Templates;

COMPONENT(FilmScreen);

bool FilmScreen::Show(int film, Callback<bool> closed) {
    UIManager* const root = UIManager::Instance();
    // Where this returns false, the callback is dropped uncalled, and the caller has to report the
    // failure itself.
    if (root == nullptr || !Templates::Get().Has("FilmScreen")) {
        return false;
    }
    Node& node = Templates::Get().Make("FilmScreen", &root->GetNode());
    auto* const screen = node.Get<FilmScreen>();
    // Both are set before the node becomes active, since Run reads the number and End needs the
    // callback.
    screen->film_ = film;
    screen->closed_ = std::move(closed);
    node.SetActive(true);
    if (root->UINotification) {
        root->UINotification->WaitBehind(node);
    }
    return true;
}

bool FilmScreen::IsAnyShown() {
    return std::ranges::any_of(LiveList<FilmScreen>::All(), &Ref<FilmScreen>::Get);
}

void FilmScreen::Shown() {
    BaseMonoClass::Shown();
    LiveList<FilmScreen>::Join(*this);
}

void FilmScreen::Hidden() {
    BaseMonoClass::Hidden();
    LiveList<FilmScreen>::Leave(*this);
}

void FilmScreen::Started() {
    StartRoutine(Run());
}

engine::Routine FilmScreen::Run() {
    // The number may grow without limit: with 3 films, number 7 shows the one at index 1. The list
    // must not be empty, as its size is the divisor.
    const std::string& name = films_.at(static_cast<std::size_t>(film_) % films_.size());
    const Ref<Animator> film = Templates::Get().Show(name, stage_.Get()).Get<Animator>();
    // A film without an animator has no end to wait for, so it closes at once as not seen.
    if (!film) {
        Leave();
        co_return;
    }
    const float length = film->ClipLength();
    engine::Animate(this, length, 0.0F, length, [this, length](float left) {
        ShowTimeLeft(left, length);
    }).Eased(engine::Ease::Linear);

    if (AdsPlayManager::ScriptedEnd() == FilmEnd::Skip) {
        co_await engine::Seconds(1);
        Leave();
        co_return;
    }
    co_await engine::EndOf(film);
    End(true);
}

void FilmScreen::ShowTimeLeft(float seconds, float length) {
    // With 12 of 30 seconds left the bar stands at 0.6. The seconds are rounded up, so 11.2 shows
    // as 12, and 0 appears only at the very end.
    bar_->SetValue(1 - seconds / length);
    secondsLeft_->SetText(Format("{}", std::ceil(seconds)));
}

// While it fades it still covers what lies below: a tap of that moment was meant for the film. Scripts tap when they
// mean it.
void FilmScreen::End(bool isSeen) {
    constexpr float kFades = 0.5F;
    // Taking the callback out makes the first end the only one. If the player leaves and the film
    // then reaches its end during the fade, the second call finds nothing here and returns.
    const Callback<bool> closed = std::exchange(closed_, {});
    if (!closed) {
        return;
    }
    closed(isSeen);
    if (AdsPlayManager::ScriptedEnd()) {
        GetNode().Destroy();
    } else {
        GetNode().Get<Animator>()->Play("FadeOut");
        GetNode().Destroy(kFades);
    }
}

void FilmScreen::Say(const std::string& textID) {
    words_->SetText(ExtendMethods::ToLanguage(textID));
}

void FilmScreen::Act(const std::string& whoAndWhat) {
    // "Man Cheer" is cut at index 3 into "Man" and "Cheer". Without a blank the whole text is
    // taken for the name, and the check below throws.
    const std::size_t blank = whoAndWhat.find(' ');
    Node* const who = stage_->FindDeep(whoAndWhat.substr(0, blank));
    Animator* const person = who != nullptr ? who->Get<Animator>() : nullptr;
    if (person == nullptr || blank == std::string::npos) {
        throw std::runtime_error("nobody in the film can do this: " + whoAndWhat);
    }
    const std::string what = whoAndWhat.substr(blank + 1);
    person->Play(what);
    // Any act other than Move sets the speed back to 0, so a person who was walking stops.
    person->SetFloat("moveSpeed", what == "Move" ? 1 : 0);
}

void FilmScreen::Sound(const std::string& name) {
    MAudioManager::Instance().PlaySound(name);
}

} // namespace cafe
