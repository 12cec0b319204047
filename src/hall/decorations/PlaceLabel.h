#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

class HallDecorateCfg;

namespace cafe {

// Says which place a decoration is for. For a desk or a computer a small plan of the hall shows which of the six.
class PlaceLabel final : public GameBase {
public:
    void Show(const HallDecorateCfg& piece);

private:
    Ref<engine::Text> name_;
    Ref<engine::Node> plan_, mark_;
    std::vector<Vec2> places_; // of the mark, for each desk

    FIELDS(PlaceLabel, GameBase, name_, plan_, mark_, places_)
};

} // namespace cafe
