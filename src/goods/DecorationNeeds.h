#pragma once

#include <cstdint>
#include <string_view>

namespace cafe {

// How much more of a material than the bag has the decorations of one group need that the player could still buy.
// -1: none of them needs it. For the group "VipRoom": 1 when more is needed there, else 0.
std::int64_t HallDecCanNeedGoods(std::string_view verticalType, std::string_view goodsID);

} // namespace cafe
