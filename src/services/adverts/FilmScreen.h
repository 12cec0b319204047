#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"
#include "engine/time/Routine.h"
#include "engine/ui/FillBar.h"

namespace cafe {

// Shows a film over everything else, and takes all taps meanwhile. It closes by itself at its end; whoever leaves
// earlier hasn't seen it.
//
// A film is a template with an animator. Its clip moves things and calls the methods of this screen.
class FilmScreen final : public BaseMonoClass {
public:
    // Counts through our films. `closed` hears once whether the film was seen. False when there is no place for it.
    static bool Show(int film, Callback<bool> closed);
    // Until the last one has faded away.
    static bool IsAnyShown();

    void Started() override;
    void Shown() override;
    void Hidden() override;
    void Destroyed() override { closed_(false); } // nobody was told of an end

private:
    engine::Routine Run();
    void ShowTimeLeft(float seconds, float length);
    void Leave() { End(false); }
    void End(bool isSeen);

    // ---- for the films' clips
    void Say(const std::string& textID);
    void Act(const std::string& whoAndWhat); // "Man Cheer": what people know is written in Person's controller
    void Sound(const std::string& name);

    Callback<bool> closed_;
    int film_ = 0;

    std::vector<std::string> films_;
    Ref<engine::Node> stage_;
    Ref<engine::Text> words_, secondsLeft_;
    Ref<engine::FillBar> bar_;

    FIELDS(FilmScreen, BaseMonoClass, films_, stage_, words_, secondsLeft_, bar_, Leave, Say, Act, Sound)
};

} // namespace cafe
