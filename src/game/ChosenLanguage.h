#pragma once

#include "config/LanguageManager.h"

namespace cafe {

// The language that the player has asked for when he started the program, from one run to the next.
struct ChosenLanguage {
    // Speaks it from now on, and remembers it.
    static void Choose(MultiLanguageType language);
    // Speaks the remembered one, if there is one.
    static void Apply();
};

} // namespace cafe
