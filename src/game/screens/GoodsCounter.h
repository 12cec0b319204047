#pragma once

#include "engine/scene/Node.h"
#include "engine/text/Text.h"

#include <cstdint>
#include <string>

namespace cafe {

// Shows how much there is of something. What is on its way through the air counts when it lands.
class GoodsCounter final : public engine::Component {
public:
    // The player owns it at once; the eye follows it from a place in the world to its counter.
    static void Bring(std::string_view goods, std::int64_t count, engine::Vec2 from);

    void Created() override;

private:
    static GoodsCounter* Find(std::string_view goods);
    void Fly(std::int64_t count, engine::Vec2 from);
    void Land(std::int64_t count);
    void Refresh();

    std::string goods_;
    engine::Ref<engine::Text> number_;
    engine::Ref<engine::Node> icon_;
    std::int64_t coming_ = 0;

    FIELDS(GoodsCounter, engine::Component, goods_, number_, icon_)
};

} // namespace cafe
