#pragma once

#include "characters/special/SpecialCustomer_Overwrite_Template.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {

// A visitor who has something to tell: he waits under a bubble until it is tapped, and says the rest in a pop.
class CallingVisitor : public SpecialCustomer_Overwrite_Template {
protected:
    engine::Routine IWaitToBeHeard(std::string bubblePicture, std::string playState = "");
    // Two kinds of visitors may share a pop, so it is filled when its turn comes.
    template <class Pop, class Fill>
    void Offer(PopName name, Fill fill) {
        PopManager::Instance().Open(
            name, PopManager::ExcuteOnPopCreate(this, [fill](PopBase& pop) { fill(dynamic_cast<Pop&>(pop)); }));
    }
    // Waits until that pop is neither shown nor waiting for its turn. It may have been dropped without ever being
    // shown.
    static engine::Routine IWaitUntilGone(PopName name);
};

} // namespace cafe
