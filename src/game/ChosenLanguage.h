#pragma once

#include "config/LanguageManager.h"

namespace cafe {

// The language that the player has asked for when he started the program, from one run to the next.
struct ChosenLanguage {
    // Speaks it from now on. Writes nothing yet: another game may be running on the same folder.
    static void Choose(MultiLanguageType language);
    // Keeps the chosen one for the next runs.
    static void Remember();
    // Speaks the chosen one, or else the remembered one, if there is one.
    static void Apply();
};

} // namespace cafe
