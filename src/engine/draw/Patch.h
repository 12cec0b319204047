#pragma once

#include <algorithm>
#include <cstddef>

namespace engine {

// Pixels in a row or column, the end not included.
struct Span {
    int first = 0, end = 0;

    // Those whose centres lie between two edges, so that neighbours neither overlap nor leave a gap.
    static Span Between(float from, float to) { return {Ceil(from - 0.5F), Ceil(to - 0.5F)}; }
    Span Within(Span limit) const { return {std::max(first, limit.first), std::min(end, limit.end)}; }
    Span With(Span other) const { return {std::min(first, other.first), std::max(end, other.end)}; } // and all between
    bool IsEmpty() const { return first >= end; }
    std::size_t Count() const { return static_cast<std::size_t>(end - first); }
    bool Holds(Span other) const { return first <= other.first && other.end <= end; }

private:
    static int Ceil(float value) { // quicker than std::ceil
        const int whole = static_cast<int>(value);
        return whole + (static_cast<float>(whole) < value ? 1 : 0);
    }
};

// A rectangle of whole pixels.
struct Patch {
    Span columns, rows;

    Patch Within(const Patch& limit) const { return {columns.Within(limit.columns), rows.Within(limit.rows)}; }
    Patch With(const Patch& other) const { return {columns.With(other.columns), rows.With(other.rows)}; }
    bool IsEmpty() const { return columns.IsEmpty() || rows.IsEmpty(); }
    bool Holds(const Patch& other) const { return columns.Holds(other.columns) && rows.Holds(other.rows); }
};

} // namespace engine
