#pragma once

#include <concepts>
#include <limits>

namespace cafe {

// Reckoning with saved numbers, which may be any at all: what no number can hold is the largest or the smallest one.
template <std::signed_integral T>
constexpr T Plus(T a, std::type_identity_t<T> b) {
    T sum = 0;
    return !__builtin_add_overflow(a, b, &sum) ? sum
           : b > 0                             ? std::numeric_limits<T>::max()
                                               : std::numeric_limits<T>::min();
}
template <std::signed_integral T>
constexpr T Minus(T a, std::type_identity_t<T> b) {
    T difference = 0;
    return !__builtin_sub_overflow(a, b, &difference) ? difference
           : b < 0                                    ? std::numeric_limits<T>::max()
                                                      : std::numeric_limits<T>::min();
}
template <std::signed_integral T>
constexpr T Times(T a, std::type_identity_t<T> b) {
    T product = 0;
    return !__builtin_mul_overflow(a, b, &product) ? product
           : (a < 0) == (b < 0)                    ? std::numeric_limits<T>::max()
                                                   : std::numeric_limits<T>::min();
}

} // namespace cafe
