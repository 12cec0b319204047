#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// The ground of a text that stands beside it in the tree: it reaches as far as the letters do.
class TextPlate final : public GameBase {
public:
    void LateStep() override;

private:
    Ref<engine::Text> text_;
    float left_ = 14, right_ = 14; // beyond the letters

    FIELDS(TextPlate, GameBase, text_, left_, right_)
};

} // namespace cafe
