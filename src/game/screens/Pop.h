#pragma once

#include "engine/ui/Button.h"

namespace cafe {

// A panel that opens above the hall. Its close button, the dark ground around it and the back key close it.
class Pop : public engine::Component {
public:
    virtual void Close();

    void Validate() override;
    void Created() override;

private:
    engine::Ref<engine::Node> panel_;   // "Panel" where nothing is said, as in the kit
    engine::Ref<engine::Button> close_; // "Close"

    FIELDS(Pop, engine::Component, panel_, close_, Close)
};

} // namespace cafe
