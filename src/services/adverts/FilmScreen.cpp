#include "services/adverts/FilmScreen.h"

#include "config/LanguageManager.h"
#include "core/MAudioManager.h"
#include "engine/anim/Animator.h"
#include "engine/anim/Moves.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "services/adverts/AdsPlayManager.h"
#include "ui/UIManager.h"

namespace cafe {

using engine::Animator;
using engine::Node;
using engine::Templates;

COMPONENT(FilmScreen);

bool FilmScreen::Show(int film, Callback<bool> closed) {
    UIManager* const root = UIManager::Instance();
    if (root == nullptr || !Templates::Get().Has("FilmScreen")) {
        return false;
    }
    Node& node = Templates::Get().Make("FilmScreen", &root->GetNode());
    auto* const screen = node.Get<FilmScreen>();
    screen->film_ = film;
    screen->closed_ = std::move(closed);
    node.SetActive(true);
    return true;
}

void FilmScreen::Started() {
    StartRoutine(Run());
}

engine::Routine FilmScreen::Run() {
    constexpr float kPatience = 10; // for somebody who only looks on
    const std::string& name = films_.at(static_cast<std::size_t>(film_) % films_.size());
    const Ref<Animator> film = Templates::Get().Show(name, stage_.Get()).Get<Animator>();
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
    buttons_->Show("Over");
    if (AdsPlayManager::ScriptedEnd() != FilmEnd::Watch) {
        co_await engine::Seconds(kPatience);
    }
    Finish();
}

void FilmScreen::ShowTimeLeft(float seconds, float length) {
    bar_->SetValue(1 - seconds / length);
    secondsLeft_->SetText(Format("{}", std::ceil(seconds)));
}

void FilmScreen::Finish() {
    isSeen_ = true;
    GetNode().Destroy();
}

void FilmScreen::Say(const std::string& textID) {
    words_->SetText(ExtendMethods::ToLanguage(textID));
}

void FilmScreen::Act(const std::string& whoAndWhat) {
    const std::size_t blank = whoAndWhat.find(' ');
    Node* const who = stage_->FindDeep(whoAndWhat.substr(0, blank));
    Animator* const person = who != nullptr ? who->Get<Animator>() : nullptr;
    if (person == nullptr || blank == std::string::npos) {
        throw std::runtime_error("nobody in the film can do this: " + whoAndWhat);
    }
    const std::string what = whoAndWhat.substr(blank + 1);
    person->Play(what);
    person->SetFloat("moveSpeed", what == "Move" ? 1 : 0);
}

void FilmScreen::Sound(const std::string& name) {
    MAudioManager::Instance().PlaySound(name);
}

} // namespace cafe
