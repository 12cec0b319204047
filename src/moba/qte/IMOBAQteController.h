#pragma once

#include "moba/qte/MOBAQTEInitArgs.h"

namespace cafe {

// One of the four quick games that open the second and the third turn of a match.
class IMOBAQteController {
public:
    virtual MOBARuneEnum RuneTyoe() const = 0; // the strength that wins it
    // What the game shows; null while there is none. Whoever destroys it ends the game, and nobody hears a result.
    virtual engine::Node* GetRoot() const = 0;

    // Sets the game up below the parent, where it waits. `onComplete` hears whether it was won, once its result has
    // been shown.
    virtual void OpenView(engine::Node* viewParent, const MOBAQTEInitArgs& args, Callback<bool> onComplete) = 0;
    // From now on time runs and taps count. The game's root has to be shown by then.
    virtual void StartGame() = 0;

protected:
    ~IMOBAQteController() = default;
};

} // namespace cafe
