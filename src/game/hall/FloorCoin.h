#pragma once

#include "engine/draw/Sprite.h"

#include <cstdint>
#include <vector>

namespace cafe {

// Coins that a customer has left. A tap sends them to the counter.
class FloorCoin final : public engine::Component {
public:
    std::int64_t Value() const { return value_; }
    void Add(std::int64_t value);
    void Collect();

private:
    std::int64_t value_ = 0;
    std::vector<const engine::Picture*> pictures_; // from one coin to a large pile
    std::vector<std::int64_t> from_;               // the value from which each of them shows

    FIELDS(FloorCoin, engine::Component, pictures_, from_, Collect)
};

} // namespace cafe
