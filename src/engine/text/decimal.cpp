#include "engine/text/decimal.h"

#include "engine/text/text.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <stdexcept>

namespace engine
{
namespace
{
using Wide = __int128;
constexpr int MostDigits = 18;

constexpr Wide PowerOfTen(int exponent)
{
    Wide power = 1;
    while (exponent-- > 0)
        power *= 10;
    return power;
}

std::int64_t Fitting(Wide units)
{
    // Both limits are excluded: 999,999,999,999,999,999 still fits, one more throws.
    if (units <= -PowerOfTen(MostDigits) || units >= PowerOfTen(MostDigits))
        throw std::overflow_error("A decimal number has more than 18 digits");
    return static_cast<std::int64_t>(units);
}
}

std::optional<Decimal> Decimal::Parse(std::string_view text)
{
    text = Trim(text);
    bool isNegative = text.starts_with('-');
    if (isNegative || text.starts_with('+'))
        text.remove_prefix(1);
    auto point = text.find('.');
    std::string digits(text.substr(0, point));
    Decimal value;
    if (point != text.npos)
    {
        // "4.90" becomes the digits "490" with 2 decimals. A second point stays among the digits
        // and fails the check below.
        digits += text.substr(point + 1);
        value._decimals = static_cast<int>(text.size() - point - 1);
    }
    bool isPlain = std::ranges::all_of(digits, [](char c) { return c >= '0' && c <= '9'; });
    // Leading zeros count towards the 18 digits. With that limit the number fits 64 bits, so the
    // result of from_chars needs no check.
    if (digits.empty() || digits.size() > MostDigits || !isPlain)
        return {};
    std::from_chars(digits.data(), digits.data() + digits.size(), value._units);
    if (isNegative)
        value._units = -value._units;
    return value;
}

std::string Decimal::ToText() const
{
    // Padding to one digit more than the decimals leaves a zero before the point: 5 units with 2
    // decimals are "005", then "0.05".
    std::string text = fmt::format("{:0{}}", _units < 0 ? -_units : _units, _decimals + 1);
    if (_decimals > 0)
        text.insert(text.size() - static_cast<std::size_t>(_decimals), 1, '.');
    return _units < 0 ? "-" + text : text;
}

double Decimal::ToDouble() const
{
    return static_cast<double>(static_cast<long double>(_units) / static_cast<long double>(PowerOfTen(_decimals)));
}

Decimal operator+(Decimal a, Decimal b)
{
    Decimal sum;
    sum._decimals = std::max(a._decimals, b._decimals);
    sum._units = Fitting(a._units * PowerOfTen(sum._decimals - a._decimals) +
                         b._units * PowerOfTen(sum._decimals - b._decimals));
    return sum;
}

Decimal operator*(Decimal a, Decimal b)
{
    Decimal product;
    product._decimals = a._decimals + b._decimals;
    product._units = Fitting(static_cast<Wide>(a._units) * b._units);
    // Zeros at the end are kept, so 0.10 * 0.10 is 0.0100 and decimals grow with each product.
    if (product._decimals > MostDigits)
        throw std::overflow_error("A decimal number has more than 18 decimals");
    return product;
}

double operator/(Decimal a, Decimal b)
{
    if (b == 0)
        throw std::domain_error("A decimal number is divided by zero");
    auto value = [](Decimal number)
    { return static_cast<long double>(number._units) / static_cast<long double>(PowerOfTen(number._decimals)); };
    return static_cast<double>(value(a) / value(b));
}

std::strong_ordering operator<=>(Decimal a, Decimal b)
{
    int decimals = std::max(a._decimals, b._decimals);
    return a._units * PowerOfTen(decimals - a._decimals) <=> b._units * PowerOfTen(decimals - b._decimals);
}
}
