#pragma once

#include "engine/draw/Sprite.h"

#include <vector>

namespace cafe {

// A piece of furniture that looks different in each style of the hall.
class Styled final : public engine::Component {
public:
    void Show(int style);

private:
    std::vector<const engine::Picture*> pictures_;
    std::vector<engine::Color> colors_;

    FIELDS(Styled, engine::Component, pictures_, colors_)
};

} // namespace cafe
