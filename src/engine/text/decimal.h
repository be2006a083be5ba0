#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine
{
// A number with decimals that is exactly what was written: a price. 0.1 three times is 0.3, and 4.90 stays "4.90".
// One that would need more than 18 digits is an error.
class Decimal
{
public:
    constexpr Decimal() = default;
    constexpr Decimal(int whole)
        : _units(whole)
    {
    }
    // "-12.50"; nothing for any other text. No exponent, no commas.
    static std::optional<Decimal> Parse(std::string_view text);

    std::string ToText() const;
    double ToDouble() const;

    friend Decimal operator+(Decimal a, Decimal b);
    friend Decimal operator-(Decimal a, Decimal b) { return a + b * -1; }
    friend Decimal operator*(Decimal a, Decimal b);
    // A rate is no price, so it may be rounded.
    friend double operator/(Decimal a, Decimal b);
    // 4.9 is 4.90.
    friend std::strong_ordering operator<=>(Decimal a, Decimal b);
    friend bool operator==(Decimal a, Decimal b) { return a <=> b == 0; }

private:
    std::int64_t _units = 0; // of the last decimal
    int _decimals = 0;
};
}
