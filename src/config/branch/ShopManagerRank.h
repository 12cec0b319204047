#pragma once

#include "core/Common.h"

namespace engine {
class Text;
} // namespace engine

namespace cafe {

// How good a shop manager is, for as long as he lives.
enum class SubbranchShopManagerRankEnum { Level0, Level1, Level2, Level3 };
BOOST_DESCRIBE_ENUM(SubbranchShopManagerRankEnum, Level0, Level1, Level2, Level3)

// White, blue, pink, orange. Nothing to see for a rank that doesn't exist.
Color GetRankColor(SubbranchShopManagerRankEnum rank);

namespace ExtendMethods {

// Shows a manager's name in the colour of his rank.
void SetShopManagerName(engine::Text& text, std::string_view shopManagerName, SubbranchShopManagerRankEnum rank);

} // namespace ExtendMethods

} // namespace cafe
