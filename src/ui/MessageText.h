#pragma once

#include "core/GameBase.h"

namespace cafe {

// Something that shows a line of text for a moment.
class MessageText : public GameBase {
public:
    virtual void Show(const std::string& text) = 0;
    virtual void SetTextScale(float scale) = 0;

    FIELDS(MessageText, GameBase)
};

} // namespace cafe
