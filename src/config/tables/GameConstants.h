#pragma once

#include <array>
#include <cstdint>

namespace cafe {

// Numbers of the whole café that are no matter of taste, so no table has them.
struct GameConstants {
    static constexpr int AllNightCountdown = 10;       // seconds to choose
    static constexpr int DropNodeMergeAfterCount = 30; // as many payments may lie in the hall before they are heaped
    static constexpr std::int64_t StartGuideExtraCoinsNeedVIP = 30;
    static constexpr std::int64_t Cus1021OnlyPlayPcgame1001_WhenVIPLessThan = 10;
    // Prizes of the VIP games' wheel: so much for each coin, member or VIP coin the café makes, and the most of it.
    static constexpr std::array<int, 2> lotterygold{10, 100000}, lotteryVIP{1, 200}, lotterycoin{5, 100};
    static constexpr int everyXTimeShowShareBtn = 5;
};

} // namespace cafe
