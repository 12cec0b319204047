#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/time/Routine.h"
#include "engine/ui/Alternatives.h"
#include "engine/ui/FillBar.h"

namespace cafe {

// Shows a film over everything else, and takes all taps meanwhile. Whoever leaves early hasn't seen it; at its end the
// player closes it, or it closes by itself when nobody does.
//
// A film is a template with an animator. Its clip moves things and calls the methods of this screen.
class FilmScreen final : public BaseMonoClass {
public:
    // Counts through our films. `closed` hears once whether the film was seen. False when there is no place for it.
    static bool Show(int film, Callback<bool> closed);

    void Started() override;
    void Destroyed() override { closed_(isSeen_); }

private:
    engine::Routine Run();
    void ShowTimeLeft(float seconds, float length);
    void Leave() { GetNode().Destroy(); }
    void Finish();

    // ---- for the films' clips
    void Say(const std::string& textID);
    void Act(const std::string& whoAndWhat); // "Man Cheer": what people know is written in Person's controller
    void Sound(const std::string& name);

    Callback<bool> closed_;
    int film_ = 0;
    bool isSeen_ = false;

    std::vector<std::string> films_;
    Ref<engine::Node> stage_;
    Ref<engine::Text> words_, secondsLeft_;
    Ref<engine::FillBar> bar_;
    Ref<engine::Alternatives> buttons_; // "Running" and "Over"

    FIELDS(FilmScreen, BaseMonoClass, films_, stage_, words_, secondsLeft_, bar_, buttons_, Leave, Finish, Say, Act,
           Sound)
};

} // namespace cafe
