/*
 * Gives the engine its small value types for points, colours, rectangles and flat transformations.
 * Points run through an `Affine` by `*`, which applies its axes and then its move, while
 * `Direction` leaves the move out and `Inverse` leads back. `Rect` names its edges as if y grew
 * upwards, so in a space where y grows downwards `Top` is the lower edge on the screen.
 */
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

inline constexpr float kPi = 3.14159265358979323846F;

struct Vec2 {
    float x = 0, y = 0;

    friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vec2 operator-(Vec2 a) { return {-a.x, -a.y}; }
    friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vec2 operator*(Vec2 a, float s) { return {a.x * s, a.y * s}; }
    friend constexpr Vec2 operator/(Vec2 a, float s) { return {a.x / s, a.y / s}; }
    constexpr Vec2& operator+=(Vec2 b) { return *this = *this + b; }
    constexpr Vec2& operator-=(Vec2 b) { return *this = *this - b; }
    constexpr bool operator==(const Vec2&) const = default;
    float Length() const { return std::sqrt(LengthSquared()); }
    constexpr float LengthSquared() const { return x * x + y * y; }
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x_, float y_, float z_ = 0) : x(x_), y(y_), z(z_) {}
    constexpr Vec3(Vec2 v, float z_ = 0) : x(v.x), y(v.y), z(z_) {}
    // Drops z without a cast, so a `Vec3` can go wherever a `Vec2` is asked for.
    constexpr operator Vec2() const { return {x, y}; }
    friend constexpr Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vec3 operator*(Vec3 a, float s) { return {a.x * s, a.y * s, a.z * s}; }
    constexpr bool operator==(const Vec3&) const = default;
};

// Red, green, blue and alpha from 0 to 1.
struct Color {
    // White and opaque by default, which leaves the other colour as it is in a product.
    float r = 1, g = 1, b = 1, a = 1;

    constexpr bool operator==(const Color&) const = default;
    friend constexpr Color operator*(Color p, Color q) { return {p.r * q.r, p.g * q.g, p.b * q.b, p.a * q.a}; }
    // Eight bits a part: 0xFF8000 gives 1, 128 / 255 (about 0.5) and 0. Bits above the lowest 24
    // are masked off, so alpha comes only from the second argument.
    static constexpr Color Hex(std::uint32_t rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255U) / 255, static_cast<float>(rgb >> 8 & 255U) / 255,
                static_cast<float>(rgb & 255U) / 255, alpha};
    }
};

// Lower left corner and size.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vec2 Min() const { return {x, y}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    // Points on all four edges count as inside, while in `Overlaps` rectangles that merely touch
    // don't meet.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x <= Right() && p.y >= y && p.y <= Top(); }
    constexpr bool Overlaps(const Rect& o) const {
        return x < o.Right() && o.x < Right() && y < o.Top() && o.y < Top();
    }
    constexpr bool operator==(const Rect&) const = default;
    // Takes any two opposite corners, so the size is never negative: (5, 1) and (2, 4) give x 2, y
    // 1 and a size of 3 by 3.
    static constexpr Rect Between(Vec2 a, Vec2 b) {
        return {std::min(a.x, b.x), std::min(a.y, b.y), std::abs(a.x - b.x), std::abs(a.y - b.y)};
    }
};

// A flat transformation: where the x axis, the y axis and the origin go.
struct Affine {
    float xx = 1, xy = 0, yx = 0, yy = 1, dx = 0, dy = 0;

    constexpr Vec2 operator*(Vec2 p) const { return {xx * p.x + yx * p.y + dx, xy * p.x + yy * p.y + dy}; }
    // The right one acts first. Doubling * moving by 3 takes x = 1 to 4 and then to 8; the product
    // holds xx = 2 and dx = 6, since the move is doubled as well.
    friend constexpr Affine operator*(const Affine& a, const Affine& b) {
        const Vec2 x = a.Direction({b.xx, b.xy}), y = a.Direction({b.yx, b.yy}), o = a * Vec2{b.dx, b.dy};
        return {x.x, x.y, y.x, y.y, o.x, o.y};
    }
    constexpr Vec2 Direction(Vec2 d) const { return {xx * d.x + yx * d.y, xy * d.x + yy * d.y}; }
    // How many times larger an area becomes; negative when the transformation mirrors, as one that
    // flips y does.
    constexpr float Determinant() const { return xx * yy - xy * yx; }
    // Undoes this transformation; one that flattens everything to a line has no way back and gives the identity.
    constexpr Affine Inverse() const {
        const float d = Determinant();
        if (d == 0) {
            return {};
        }
        // The axes are undone first, without a move. The old move then has to pass through them
        // before it is taken off: for xx = 2 and dx = 6 this gives xx = 0.5 and dx = -3, which
        // leads 8 back to 1.
        const Affine turned{yy / d, -xy / d, -yx / d, xx / d, 0, 0};
        const Vec2 o = turned.Direction({dx, dy});
        return {turned.xx, turned.xy, turned.yx, turned.yy, -o.x, -o.y};
    }
};

// `t` is not held to 0..1: beyond it the result runs on past `a` or `b`.
constexpr float Lerp(float a, float b, float t) {
    return a + (b - a) * t;
}
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) {
    return {Lerp(a.x, b.x, t), Lerp(a.y, b.y, t)};
}
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) {
    return {Lerp(a.x, b.x, t), Lerp(a.y, b.y, t), Lerp(a.z, b.z, t)};
}
constexpr Color Lerp(Color a, Color b, float t) {
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

} // namespace engine
