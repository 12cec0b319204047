#pragma once

#include "startup/GameFactoryManager.h"

#include <string>

namespace cafe {

// Makes what the club shows.
class ESportsFactory final : public GameFactory {
public:
    // A copy of the art of an area's state, below `parent`; null when it has none.
    static engine::Node* LoadAreaPrefab(std::string_view id, engine::Node& parent);
    // Stars in a row, the first `cur` of them lit.
    static std::string GetRankImageText(int cur, int max);
    // A burst that ends by itself, at the parent's place.
    static void CreateLevelUpEffect(engine::Node& parent);
};

} // namespace cafe
