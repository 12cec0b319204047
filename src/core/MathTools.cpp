#include "core/MathTools.h"

#include <limits>

namespace cafe {
namespace {

constexpr std::int64_t kMost = std::numeric_limits<std::int64_t>::max();

std::int64_t Magnitude(std::int64_t number) {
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
    const bool isMore = rest > b - rest, isHalf = rest == b - rest;
    return isMore || (isHalf && whole % 2 != 0) ? whole + 1 : whole;
}

void WarnOfOperator(MathOperator op) {
    Log::w(Format("未实现的运算符 {}", static_cast<int>(op)));
}

} // namespace

std::int64_t MathTools::CalculateWhole(std::int64_t a, std::int64_t b, MathOperator op, std::int64_t defaultValue) {
    a = Magnitude(a);
    b = Magnitude(b);
    switch (op) {
    case MathOperator::Add:
        return a > kMost - b ? a : a + b;
    case MathOperator::Release:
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

bool ExtendMethods::Contains(const Rect& rect, const Rect& other, float shrinkOther) {
    const Rect inner{other.x + shrinkOther, other.y + shrinkOther, other.width - 2 * shrinkOther,
                     other.height - 2 * shrinkOther};
    const auto has = [&](float x, float y) { return x >= rect.x && x < rect.Right() && y >= rect.y && y < rect.Top(); };
    return has(inner.x, inner.y) && has(inner.Right(), inner.Top());
}

} // namespace cafe
