#pragma once

#include "base/BigDouble.h"

#include <algorithm>
#include <functional>
#include <limits>

// A number that keeps the width of its literal (3, 0.5f, 0.5), for a table whose column is not of one type. Sums and products
// take the wider of two widths and are rounded to it, as the language would do; what is too large for a float goes on unrounded.
class Number {
public:
    enum Width { Whole, Single, Wide };

    constexpr Number(int whole = 0) : width(Whole), value(whole) {}
    constexpr Number(float single) : width(Single), value(single) {}
    constexpr Number(double wide) : width(Wide), value(wide) {}
    constexpr Number(BigDouble wide) : width(Wide), value(wide) {}
    Number(Width width, BigDouble number) : width(width), value(width == Whole ? Truncate(number) : Rounded(width, number)) {}

    friend Number operator+(Number a, Number b) { return Combine(a, b, std::plus()); }
    friend Number operator*(Number a, Number b) { return Combine(a, b, std::multiplies()); }

    Width width;
    BigDouble value;

private:
    static BigDouble Rounded(Width width, BigDouble number) {
        if (width != Single || std::abs(number.ToDouble()) > std::numeric_limits<float>::max())
            return number;
        return static_cast<float>(number.ToDouble());
    }

    static Number Combine(Number a, Number b, auto operation) {
        a.width = std::max(a.width, b.width);
        a.value = Rounded(a.width, operation(Rounded(a.width, a.value), Rounded(a.width, b.value)));
        return a;
    }
};
