#pragma once

#include <compare>
#include <concepts>
#include <string>
#include <string_view>

// Numbers of any size, kept as decimal text. For occasional use: every step reads and writes texts.
namespace cafe::Vex_SDKInt {

// A whole number.
class Int {
public:
    Int(std::string_view text = "0"); // blanks around, a sign and leading zeros are fine
    Int(const char* text) : Int(std::string_view(text)) {}
    Int(const std::string& text) : Int(std::string_view(text)) {}
    Int(std::integral auto number) : Int(std::to_string(number)) {}

    const std::string& ToString() const { return Body; }
    bool IsPositive() const { return !Body.starts_with('-'); } // 0 is
    Int Absolute() const { return Digits(); }
    std::size_t Length() const { return Digits().size(); }                       // in digits
    int operator[](std::size_t index) const { return Digits().at(index) - '0'; } // from the left

    friend Int operator+(const Int& a, const Int& b);
    friend Int operator-(const Int& a, const Int& b);
    friend Int operator*(const Int& a, const Int& b);
    friend Int operator/(const Int& a, const Int& b); // towards zero; throws for a divisor of 0
    friend Int operator%(const Int& a, const Int& b); // with the sign of `a`
    friend std::strong_ordering operator<=>(const Int& a, const Int& b);
    friend bool operator==(const Int& a, const Int& b) { return a.Body == b.Body; }

private:
    std::string_view Digits() const { return std::string_view(Body).substr(IsPositive() ? 0 : 1); }

    std::string Body;
};

// A number with decimals.
class Float {
public:
    static constexpr unsigned DividResaultPrecision = 50; // decimals of a quotient

    Float(std::string_view text = "0");
    Float(const char* text) : Float(std::string_view(text)) {}
    Float(const std::string& text) : Float(std::string_view(text)) {}
    Float(std::integral auto number) : Float(std::to_string(number)) {}
    Float(const Int& number) : Float(number.ToString()) {}
    Float(float number); // the 7 digits that it has

    const std::string& ToString() const { return Body; }
    Int ToInt() const { return std::string_view(Body).substr(0, Body.find('.')); }
    bool IsPositive() const { return !Body.starts_with('-'); }
    Float Absolute() const { return std::string_view(Body).substr(IsPositive() ? 0 : 1); }

    // Of -12.05 the "12" and the "05"; a whole number has "0" behind the point, which counts as no digit.
    std::string IntPart() const { return ToInt().Absolute().ToString(); }
    std::string FloatPart() const;
    std::size_t IntPartLength() const { return IntPart().size(); }
    std::size_t FloatPartLength() const;
    // The number is 0.D times ten to the power of `DotIndex`, D being these digits: of 0.05 "5" and -1, of 100 "100"
    // and 3.
    std::string BodyNoDotNoSignal() const;
    std::int64_t DotIndex() const;

    friend Float operator+(const Float& a, const Float& b);
    friend Float operator-(const Float& a, const Float& b);
    friend Float operator*(const Float& a, const Float& b);
    friend Float operator/(const Float& a, const Float& b);
    friend std::strong_ordering operator<=>(const Float& a, const Float& b);
    friend bool operator==(const Float& a, const Float& b) { return a.Body == b.Body; }

private:
    std::string Body;
};

} // namespace cafe::Vex_SDKInt
