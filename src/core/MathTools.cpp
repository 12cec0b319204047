/*
 * Holds the arithmetic behind the Calculate templates, two rectangle tests and a draw of random
 * whole numbers. CalculateWhole strips both signs first, so Product and Quotient can rely on
 * numbers from 0 to kMost. The rectangle tests turn position and size into plain rectangles and
 * differ in how much they trim off. Ends given as texts are converted and go through the numeric
 * ToRandomValue.
 */
#include "core/MathTools.h"

#include <limits>

namespace cafe {
namespace {

constexpr std::int64_t kMost = std::numeric_limits<std::int64_t>::max();

std::int64_t Magnitude(std::int64_t number) {
    // The smallest 64-bit number has no positive counterpart for std::abs to return, so it becomes
    // kMost.
    return number < -kMost ? kMost : std::abs(number);
}

std::int64_t Product(std::int64_t a, std::int64_t b) {
    std::int64_t product = 0;
    return __builtin_mul_overflow(a, b, &product) ? kMost : product;
}

std::int64_t Quotient(std::int64_t a, std::int64_t b) {
    if (b == 0) {
        return a == 0 ? 0 : kMost;
    }
    const std::int64_t whole = a / b, rest = a % b;
    // Comparing with b - rest can't overflow, as doubling rest could. 5 / 2 is a half above the
    // even 2 and stays 2; 7 / 2 is a half above 3 and goes up to 4.
    const bool isMore = rest > b - rest, isHalf = rest == b - rest;
    return isMore || (isHalf && whole % 2 != 0) ? whole + 1 : whole;
}

void WarnOfOperator(MathOperator op) {
    Log::w(Format("未实现的运算符 {}", static_cast<int>(op)));
}

} // namespace

bool MathTools::CheckResultWillOverflow(std::int64_t a, std::int64_t b, MathOperator op) {
    std::int64_t result = 0;
    switch (op) {
    case MathOperator::Add:
        return __builtin_add_overflow(a, b, &result);
    case MathOperator::Release:
        return __builtin_sub_overflow(a, b, &result);
    default:
        Log::e("还未处理相关方法");
        return true;
    }
}

std::int64_t MathTools::CalculateWhole(std::int64_t a, std::int64_t b, MathOperator op, std::int64_t defaultValue) {
    a = Magnitude(a);
    b = Magnitude(b);
    switch (op) {
    case MathOperator::Add:
        return CheckResultWillOverflow(a, b, op) ? a : a + b;
    case MathOperator::Release:
        // Neither number is negative here, so this can't overflow, but the result may be: 3 and 5
        // give -2.
        return a - b;
    case MathOperator::Mul:
        return Product(a, b);
    case MathOperator::Div:
        return Quotient(a, b);
    case MathOperator::SetValue:
        return b;
    case MathOperator::Reset:
        return defaultValue;
    }
    WarnOfOperator(op);
    return a;
}

double MathTools::CalculateFraction(double a, double b, MathOperator op, double defaultValue) {
    a = std::abs(a);
    b = std::abs(b);
    switch (op) {
    case MathOperator::Add:
        return a + b;
    case MathOperator::Release:
        return a - b;
    case MathOperator::Mul:
        return a * b;
    case MathOperator::Div:
        return a / b;
    case MathOperator::SetValue:
        return b;
    case MathOperator::Reset:
        return defaultValue;
    }
    WarnOfOperator(op);
    return a;
}

bool LogicRectExtendMethod::IsOverlaps(const ILogicRect& self, const ILogicRect& other) {
    const auto smaller = [](const ILogicRect& rect) {
        const Vec2 place = rect.GetLogicPos(), size = rect.GetLogicSize();
        // Only the right and upper sides move in: a field from 0 to 1 ends at 0.9, clear of a
        // neighbour that starts at 1.
        return Rect{place.x, place.y, size.x - 0.1F, size.y - 0.1F};
    };
    return smaller(self).Overlaps(smaller(other));
}

bool LogicRectExtendMethod::IsContains(const ILogicRect& self, const ILogicRect& other) {
    const auto whole = [](const ILogicRect& rect) {
        const Vec2 place = rect.GetLogicPos(), size = rect.GetLogicSize();
        return Rect{place.x, place.y, size.x, size.y};
    };
    return ExtendMethods::Contains(whole(self), whole(other), 0.01F);
}

std::int64_t EngineExtensions::ToRandomValue(const std::vector<std::int64_t>& ends) {
    if (ends.size() != 2) {
        Log::e("==数组长度不够或者为空");
        return 0;
    }
    const auto [low, high] = std::minmax(ends[0], ends[1]);
    // Unsigned, because the distance between the ends may not fit a signed number. For -2 and 3
    // the count is 6; bits of 13 leave 1, which gives -1.
    const auto count = static_cast<std::uint64_t>(high) - static_cast<std::uint64_t>(low) + 1; // 0: any number at all
    const std::uint64_t bits = std::uint64_t{engine::Random::Get().Bits()} << 32U | engine::Random::Get().Bits();
    return static_cast<std::int64_t>(static_cast<std::uint64_t>(low) + (count == 0 ? bits : bits % count));
}
std::int64_t EngineExtensions::ToRandomValue(const std::vector<std::string>& ends) {
    return ToRandomValue(
        ExtendMethods::Select(ends, [](const std::string& end) { return ExtendMethods::ToLong(end); }));
}

bool ExtendMethods::Contains(const Rect& rect, const Rect& other, float shrinkOther) {
    // The size loses the margin twice because the origin has already moved by it once. With no
    // margin a rectangle doesn't contain itself, as its right edge is outside; with 0.01 a width
    // of 3 ends at 2.99 and fits.
    const Rect inner{other.x + shrinkOther, other.y + shrinkOther, other.width - 2 * shrinkOther,
                     other.height - 2 * shrinkOther};
    const auto has = [&](float x, float y) { return x >= rect.x && x < rect.Right() && y >= rect.y && y < rect.Top(); };
    return has(inner.x, inner.y) && has(inner.Right(), inner.Top());
}

} // namespace cafe
