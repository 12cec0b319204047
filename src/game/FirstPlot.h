#pragma once

#include "core/GameBase.h"

namespace cafe {

// What a new player sees before the title: the comic, on top of the template "FirstPlotPlayer".
class FirstPlot : public GameBase {
public:
    virtual void Play() = 0;
    // When he has seen it, or left it out.
    Callback<> onClose;

    FIELDS(FirstPlot, GameBase)
};

} // namespace cafe
