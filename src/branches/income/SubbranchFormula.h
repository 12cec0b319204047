#pragma once

#include "branches/Subbranch.h"

namespace cafe {

// The numbers of a flagship store's floors, from the parameters in SubbranchCfgs. They are reckoned in single
// precision, and never leave the range of a count.
struct SubbranchFormula {
    static std::int64_t FormulaOne(float x, float y, int level);    // x^level + level * y
    static std::int64_t FormulaSecond(float x, float y, int level); // x / (level + y)
    // A fraction is left out; what no count can hold is the largest one.
    static std::int64_t ToCount(float value);

    // ---- of a floor at a level
    static std::int64_t GetPerAwardBase(const SubbranchCfg_FlagshipCfgs& floor, int level); // diamonds a cycle
    static std::int64_t GetSecondDelay(const SubbranchCfg_FlagshipCfgs& floor,
                                       int level); // seconds a cycle, at least 1
    static std::int64_t GetlevelupPrice(const SubbranchCfg_FlagshipCfgs& floor, int level);
    static int GetBuildTime(const SubbranchCfg_FlagshipCfgs& floor, int level); // seconds to the next level

    // ---- of one of the player's floors, with what its manager adds; 0 when it isn't there
    // Diamonds a cycle, which is also the most that waits there while the player looks on.
    static std::int64_t GetPerAwardWithBuff(int city, int floor);
    static std::int64_t GetPerAwardWithBuff(int city, int floor, int targetLevel);
    static float GetPerSecOfflineAwardWithBuff(int city, int floor);
};

} // namespace cafe
