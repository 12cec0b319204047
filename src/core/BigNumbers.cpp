/*
 * Calculates with numbers of any length that are stored as decimal text. Operators read each Body
 * into a big integer, work on that and write the answer back as text. Float also tracks the places
 * behind the point: sums, differences, quotients and comparisons bring both sides to the same
 * places first, while products add theirs up.
 */
#include "core/BigNumbers.h"

#include <boost/multiprecision/cpp_int.hpp>
#include <charconv>
#include <cstdio>
#include <stdexcept>

namespace cafe::Vex_SDKInt {
namespace {

using Big = boost::multiprecision::cpp_int;

// A number is `digits`, of which the last `places` stand behind the point.
struct Decimal {
    // The sign lives here as well: -12.5 is -125 with one place.
    Big digits;
    unsigned places = 0;
};

Big Shifted(const Big& digits, unsigned places) {
    return digits * boost::multiprecision::pow(Big(10), places);
}

// Skips whatever is no digit, minus or point, so "1,234.50" becomes 123450 with two places. A text
// without digits is 0.
Decimal Read(std::string_view text) {
    std::string digits;
    Decimal number;
    bool isNegative = false, isBehindPoint = false;
    for (const char letter : text) {
        if (letter >= '0' && letter <= '9') {
            digits += letter;
            // Counted before the leading zeros go: "0.05" keeps two places although its digits
            // shrink to 5.
            number.places += isBehindPoint ? 1 : 0;
        }
        isNegative |= letter == '-';
        isBehindPoint |= letter == '.';
    }
    digits.erase(0, digits.find_first_not_of('0')); // they would make it an octal number
    number.digits = Big(digits.empty() ? "0" : digits);
    if (isNegative) {
        number.digits = -number.digits;
    }
    return number;
}

// Gives equal values the same text, with no needless zeros or point.
std::string Write(const Decimal& number) {
    std::string text = Big(abs(number.digits)).str();
    if (number.places > 0) {
        // Makes room for a zero before the point: 5 with three places becomes "0005", then
        // "0.005".
        if (text.size() <= number.places) {
            text.insert(0, number.places + 1 - text.size(), '0');
        }
        text.insert(text.size() - number.places, 1, '.');
        // The point stops this from eating into the whole part: "100.00" becomes "100." and then
        // "100".
        text.erase(text.find_last_not_of('0') + 1);
        if (text.back() == '.') {
            text.pop_back();
        }
    }
    // The sign waits until now, so that the padding above counts digits alone.
    return text != "0" && number.digits < 0 ? "-" + text : text;
}

// Without an exponent, however large or small it is.
std::string SevenDigits(float number) {
    char text[64];
    // Seven digits hide the float's binary remainder: 0.1f gives "0.1". This may still write
    // 1e+20, so the number is read back and printed in fixed form.
    std::snprintf(text, sizeof text, "%.7g", static_cast<double>(number));
    const double rounded = std::strtod(text, nullptr);
    return {text, std::to_chars(text, std::end(text), rounded, std::chars_format::fixed).ptr};
}

// Both with the same number of places.
std::pair<Decimal, Decimal> Aligned(std::string_view a, std::string_view b) {
    std::pair<Decimal, Decimal> both{Read(a), Read(b)};
    auto& [left, right] = both;
    const unsigned places = std::max(left.places, right.places);
    for (Decimal* const number : {&left, &right}) {
        // 1.5 and 0.25 become 150 and 25 with two places. Shift before updating `places`, since
        // the difference is taken from the old value.
        number->digits = Shifted(number->digits, places - number->places);
        number->places = places;
    }
    return both;
}

void CheckDivisor(const Big& divisor) {
    if (divisor == 0) {
        throw std::runtime_error("除零错误！");
    }
}

// compare gives a number below, at or above zero; comparing that with 0 makes it an ordering.
std::strong_ordering Order(const Big& a, const Big& b) {
    return a.compare(b) <=> 0;
}

} // namespace

Int::Int(std::string_view text) : Body(Write(Read(text))) {}

Int operator+(const Int& a, const Int& b) {
    return Write({Read(a.Body).digits + Read(b.Body).digits});
}
Int operator-(const Int& a, const Int& b) {
    return Write({Read(a.Body).digits - Read(b.Body).digits});
}
Int operator*(const Int& a, const Int& b) {
    return Write({Read(a.Body).digits * Read(b.Body).digits});
}
// Cuts towards zero: -7 / 2 is -3, and the matching remainder is -1.
Int operator/(const Int& a, const Int& b) {
    const Big divisor = Read(b.Body).digits;
    CheckDivisor(divisor);
    return Write({Read(a.Body).digits / divisor});
}
Int operator%(const Int& a, const Int& b) {
    const Big divisor = Read(b.Body).digits;
    CheckDivisor(divisor);
    return Write({Read(a.Body).digits % divisor});
}
std::strong_ordering operator<=>(const Int& a, const Int& b) {
    return Order(Read(a.Body).digits, Read(b.Body).digits);
}

// Storing the rewritten text drops zeros at the end, so "1.50" has one place for FloatPartLength,
// not two.
Float::Float(std::string_view text) : Body(Write(Read(text))) {}
Float::Float(float number) : Float(SevenDigits(number)) {}

std::size_t Float::FloatPartLength() const {
    const std::size_t point = Body.find('.');
    return point == std::string::npos ? 0 : Body.size() - point - 1;
}
std::string Float::FloatPart() const {
    return FloatPartLength() == 0 ? "0" : Body.substr(Body.size() - FloatPartLength());
}
// Leading zeros are lost with the point: -0.05 gives "5".
std::string Float::BodyNoDotNoSignal() const {
    return Big(abs(Read(Body).digits)).str();
}
// Where the point stands among those digits: 2 for 12.5, but 1 - 2 = -1 for 0.05, hence the signed
// result.
std::int64_t Float::DotIndex() const {
    return std::ssize(BodyNoDotNoSignal()) - static_cast<std::int64_t>(FloatPartLength());
}

Float operator+(const Float& a, const Float& b) {
    const auto [left, right] = Aligned(a.Body, b.Body);
    return Write({left.digits + right.digits, left.places});
}
Float operator-(const Float& a, const Float& b) {
    const auto [left, right] = Aligned(a.Body, b.Body);
    return Write({left.digits - right.digits, left.places});
}
// No alignment is needed: 1.5 * 0.25 is 15 * 25 = 375 with 1 + 2 places, 0.375.
Float operator*(const Float& a, const Float& b) {
    const Decimal left = Read(a.Body), right = Read(b.Body);
    return Write({left.digits * right.digits, left.places + right.places});
}
Float operator/(const Float& a, const Float& b) {
    const auto [left, right] = Aligned(a.Body, b.Body);
    CheckDivisor(right.digits);
    // With equal places on both sides the scale cancels out. The left side is enlarged first,
    // because whole-number division would lose the fraction; further digits are cut off, not
    // rounded. With a precision of 4, 1 / 3 would be 10000 / 3 = 3333, so 0.3333.
    return Write({Shifted(left.digits, Float::DividResaultPrecision) / right.digits, Float::DividResaultPrecision});
}
std::strong_ordering operator<=>(const Float& a, const Float& b) {
    // Without equal places, 1.5 as 15 would count as less than 0.25 as 25.
    const auto [left, right] = Aligned(a.Body, b.Body);
    return Order(left.digits, right.digits);
}

} // namespace cafe::Vex_SDKInt
