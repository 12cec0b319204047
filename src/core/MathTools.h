#pragma once

#include "core/ExtendLists.h"

#include <map>
#include <stdexcept>

namespace cafe {

enum class MathOperator {
    Add = 10,
    Release = 20, // takes away
    Mul = 30,
    Div = 40,
    SetValue = 1000,
    Reset = 2000,
};
BOOST_DESCRIBE_ENUM(MathOperator, Add, Release, Mul, Div, SetValue, Reset)

// Something that is drawn by weight.
class IProbChooseable {
public:
    virtual ~IProbChooseable() = default;
    virtual int GetPow() const = 0;
};

struct DefaultWeight final : IProbChooseable {
    explicit DefaultWeight(int pow) : Pow(pow) {}
    int GetPow() const override { return Pow; }

    int Pow;
};

// Asks an item, or what it points to, for its weight. Records of tables need a lambda in its place.
struct PowOf {
    template <class T>
    int operator()(const T& item) const {
        if constexpr (requires { item->GetPow(); }) {
            return item->GetPow();
        } else {
            return item.GetPow();
        }
    }
};

class MathTools {
public:
    // Changes a count. The operator alone decides the direction: signs of both numbers are ignored. Whole numbers are
    // exact; a sum that no count can hold leaves the first number as it was, anything else stops at the largest one.
    // `Div` rounds, a half to the even neighbour.
    template <class A, class B>
    requires(std::is_integral_v<A>&& std::is_integral_v<B>) static std::int64_t
        Calculate(A a, B b, MathOperator op, std::int64_t defaultValue = 0) {
        return CalculateWhole(a, b, op, defaultValue);
    }
    template <class A, class B>
    requires(std::is_floating_point_v<A> ||
             std::is_floating_point_v<B>) static double Calculate(A a, B b, MathOperator op, double defaultValue = 0) {
        return CalculateFraction(static_cast<double>(a), static_cast<double>(b), op, defaultValue);
    }

    // Would a sum or a difference be more than a count can hold? Other operators have no answer: true.
    static bool CheckResultWillOverflow(std::int64_t a, std::int64_t b, MathOperator op);

    // True with a chance from 0 to 1.
    static bool Simulation(float successRate) { return engine::Random::Get().Float(0, 100) < successRate * 100; }

    // One item by weight; where all weights are 0 the last one. The list must not be empty.
    template <class List, class F = PowOf>
    requires(!std::is_integral_v<F>) static ExtendMethods::ItemOf<List> ChooseDataByWeight(const List& probs,
                                                                                           F getPow = {}) {
        return *(std::begin(probs) + Choose(probs, getPow));
    }

    // Different ones; all in their order when that many are wanted, none when there are fewer.
    template <class List, class F = PowOf>
    static std::vector<ExtendMethods::ItemOf<List>> ChooseDataByWeight(const List& probs, int getCount, F getPow = {}) {
        std::vector<ExtendMethods::ItemOf<List>> source(std::begin(probs), std::end(probs)), chosen;
        if (getCount > ExtendMethods::CountOf(source)) {
            Log::e("随机数量小于想要获得的数量");
            return {};
        }
        if (getCount == ExtendMethods::CountOf(source)) {
            return source;
        }
        for (int i = 0; i < getCount; ++i) {
            const auto place = source.begin() + Choose(source, getPow);
            chosen.push_back(*place);
            source.erase(place);
        }
        return chosen;
    }

    // Items with `GetKey()` and `GetMax()`: those of one key are drawn up to GetMax() + 1 times. False when all are
    // used up before there are enough.
    template <class List, class T, class F = PowOf>
    static bool ChooseDataByWeightAndLimit(const List& datas, int needCount, std::vector<T>& result, F getPow = {}) {
        std::vector<T> pool(std::begin(datas), std::end(datas));
        std::map<std::string, int, std::less<>> drawn;
        result.clear();
        while (!pool.empty()) {
            const auto place = pool.begin() + Choose(pool, getPow);
            const T item = *place;
            int& times = drawn[std::string(Pointed(item).GetKey())];
            if (times >= Pointed(item).GetMax()) {
                pool.erase(place);
            }
            ++times;
            result.push_back(item);
            if (ExtendMethods::CountOf(result) >= needCount) {
                return true;
            }
        }
        return false;
    }

    // Different ones, each with the same chance; all in their order when there aren't more.
    template <class List>
    static std::vector<ExtendMethods::ItemOf<List>> RandSelect(const List& list, int needCount) {
        std::vector<ExtendMethods::ItemOf<List>> rest(std::begin(list), std::end(list)), selected;
        if (needCount >= ExtendMethods::CountOf(rest)) {
            return rest;
        }
        while (ExtendMethods::CountOf(selected) < needCount) {
            const auto drawn = rest.begin() + engine::Random::Get().Int(0, ExtendMethods::CountOf(rest));
            selected.push_back(std::move(*drawn));
            rest.erase(drawn);
        }
        return selected;
    }

private:
    static std::int64_t CalculateWhole(std::int64_t a, std::int64_t b, MathOperator op, std::int64_t defaultValue);
    static double CalculateFraction(double a, double b, MathOperator op, double defaultValue);

    template <class T>
    static const auto& Pointed(const T& item) {
        if constexpr (requires { *item; }) {
            return *item;
        } else {
            return item;
        }
    }

    template <class List, class F>
    static int Choose(const List& probs, F& getPow) {
        int place = 0, last = ExtendMethods::CountOf(probs) - 1;
        if (last < 0) {
            throw std::runtime_error("随机时发生异常，参数为空");
        }
        double rest = 0;
        for (const auto& item : probs) {
            rest += getPow(item);
        }
        rest *= static_cast<double>(engine::Random::Get().Float(0, 1));
        for (const auto& item : probs) {
            const int pow = getPow(item);
            if (rest < pow) {
                return place;
            }
            last = pow > 0 ? place : last; // the draw may be the very end
            rest -= pow;
            ++place;
        }
        return last;
    }
};

// Something that covers fields of a board.
class ILogicRect {
public:
    virtual ~ILogicRect() = default;
    virtual Vec2 GetLogicPos() const = 0; // lower left corner
    virtual Vec2 GetLogicSize() const = 0;
};

class DefaultLogicRect final : public ILogicRect {
public:
    DefaultLogicRect(Vec2 logicPos, Vec2 logicSize) : m_LogicPos(logicPos), m_LogicSize(logicSize) {}
    Vec2 GetLogicPos() const override { return m_LogicPos; }
    Vec2 GetLogicSize() const override { return m_LogicSize; }

private:
    Vec2 m_LogicPos, m_LogicSize;
};

struct LogicRectExtendMethod {
    // Touching, or overlapping by less than a tenth, doesn't count.
    static bool IsOverlaps(const ILogicRect& self, const ILogicRect& other);
    static bool IsContains(const ILogicRect& self, const ILogicRect& other);
};

namespace ExtendMethods {
// All of `other`, drawn in by a little on each side, lies inside. The right and the upper edge are outside.
bool Contains(const Rect& rect, const Rect& other, float shrinkOther = 0);
} // namespace ExtendMethods

namespace EngineExtensions {
// A whole number from the first of two to the second, as numbers or as texts; both ends included.
std::int64_t ToRandomValue(const std::vector<std::int64_t>& ends);
std::int64_t ToRandomValue(const std::vector<std::string>& ends);
} // namespace EngineExtensions

} // namespace cafe
