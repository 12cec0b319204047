/*
 * Turns a floor's configured parameters and its level into diamonds, seconds and prices. Two basic
 * curves, one that grows with the level and one that shrinks, feed the functions for a plain
 * floor; those for the player's own floors look up his records and add the manager's skill on top.
 * Nothing here changes any state.
 */
#include "branches/income/SubbranchFormula.h"

#include "branches/managers/SubbranchShopManagerUtility.h"
#include "core/ExtendMethods.h"

#include <cmath>
#include <limits>

namespace cafe {

using ExtendMethods::ToFloat;

std::int64_t SubbranchFormula::ToCount(float value) {
    // The largest 64-bit count, 2^63 - 1, has no exact float, so the comparison is with 2^63
    // itself. Casting a float that large would be undefined, hence the test comes first.
    constexpr float kTooMuch = 9223372036854775808.0F; // 2^63
    return value >= kTooMuch ? std::numeric_limits<std::int64_t>::max() : static_cast<std::int64_t>(value);
}

std::int64_t SubbranchFormula::FormulaOne(float x, float y, int level) {
    // Rounds to the nearest whole number before the cast, which would only cut off. With x = 1.1,
    // y = 5 and level 10 it is 2.59 + 50, so 53. At level 0 the power is 1 and the result is 1 for
    // whatever x and y.
    return ToCount(std::nearbyint(std::pow(x, static_cast<float>(level)) + static_cast<float>(level) * y));
}

std::int64_t SubbranchFormula::FormulaSecond(float x, float y, int level) {
    return ToCount(std::nearbyint(x / (static_cast<float>(level) + y)));
}

// ---- of a floor at a level

std::int64_t SubbranchFormula::GetPerAwardBase(const SubbranchCfg_FlagshipCfgs& floor, int level) {
    return FormulaOne(ToFloat(floor.IncomeX), ToFloat(floor.IncomeY), level);
}

std::int64_t SubbranchFormula::GetSecondDelay(const SubbranchCfg_FlagshipCfgs& floor, int level) {
    // Others divide by this and take remainders with it, so it must not become 0. With x = 100 and
    // y = 4, level 1 takes 20 seconds, while level 300 would round 0.33 to 0 and is held at 1.
    return std::max<std::int64_t>(
        1, FormulaSecond(ToFloat(floor.ProductiontimeX), ToFloat(floor.ProductiontimeY), std::max(1, level)));
}

std::int64_t SubbranchFormula::GetlevelupPrice(const SubbranchCfg_FlagshipCfgs& floor, int level) {
    return FormulaOne(ToFloat(floor.PayX), ToFloat(floor.PayY), level);
}

int SubbranchFormula::GetBuildTime(const SubbranchCfg_FlagshipCfgs& floor, int level) {
    // The limit is applied while the value still has 64 bits; narrowing first could turn a huge
    // time into a wrong one.
    return static_cast<int>(std::min<std::int64_t>(
        std::numeric_limits<int>::max(), FormulaOne(ToFloat(floor.LevelUpTimeX), ToFloat(floor.LevelUpTimeY), level)));
}

// ---- of one of the player's floors

std::int64_t SubbranchFormula::GetPerAwardWithBuff(int city, int floor) {
    const auto* const storefront = Subbranch::GetCityStorefrontUserData(city, floor);
    return storefront != nullptr ? GetPerAwardWithBuff(city, floor, storefront->level) : 0;
}

std::int64_t SubbranchFormula::GetPerAwardWithBuff(int city, int floor, int targetLevel) {
    const SubbranchCfg_FlagshipCfgs* const config = Subbranch::GetCityStorefrontConfig(city, floor);
    const auto* const storefront = Subbranch::GetCityStorefrontUserData(city, floor);
    if (config == nullptr || storefront == nullptr) {
        return 0;
    }
    const std::int64_t base = GetPerAwardBase(*config, targetLevel);
    const StorefrontCfg* const kind = Subbranch::GetStorefonrtConfig(storefront->id);
    const auto* const placed = SubbranchShopManagerUtility::GetUsing(city, floor);
    const auto skill = placed != nullptr ? SubbranchShopManagerUtility::GetSkill(placed->id) : std::nullopt;
    // The manager's skill counts only if it is meant for this type of store. Without a manager, a
    // skill or the store's config the floor earns its plain amount.
    if (kind == nullptr || !skill || skill->skillBenefit != kind->StoreType) {
        return base;
    }
    // The fraction is cut off here, not rounded: a base of 15 times 1.5 gives 22.
    return ToCount(skill->GetSkillDiamondBenefitMultiple() * static_cast<float>(base));
}

float SubbranchFormula::GetPerSecOfflineAwardWithBuff(int city, int floor) {
    const SubbranchCfg_FlagshipCfgs* const config = Subbranch::GetCityStorefrontConfig(city, floor);
    const auto* const storefront = Subbranch::GetCityStorefrontUserData(city, floor);
    if (config == nullptr || storefront == nullptr) {
        return 0;
    }
    // Kept as a float, since slow floors make less than one diamond a second: 5 diamonds in 10
    // seconds are 0.5. It doesn't ask whether a manager is there; callers that need one check it
    // themselves.
    return static_cast<float>(GetPerAwardWithBuff(city, floor)) /
           static_cast<float>(GetSecondDelay(*config, storefront->level));
}

} // namespace cafe
