/*
 * Reads and writes the cells whose form needs some care: versions, booleans, moments, time spans
 * and prices. Readers report a text they can't take through ThrowBadCell, which names the text and
 * what was expected. Versions differ: Parse returns nothing and leaves the decision to its caller.
 */
#include "config/tables/cells.h"

#include <unordered_map>

namespace velmora
{
void ThrowBadCell(std::string_view text, std::string_view expected)
{
    throw std::invalid_argument("\"" + std::string(text) + "\" is not " + std::string(expected));
}

std::optional<AppVersion> AppVersion::Parse(std::string_view text)
{
    auto parts = Split(text, '.');
    // "1" and "1.2.3.4.5" are no versions.
    if (parts.size() < 2 || parts.size() > 4)
        return {};
    AppVersion version;
    for (std::size_t i = 0; i < parts.size(); i++)
    {
        auto number = ParseNumber<int>(parts[i]);
        // A negative part would be mistaken for the -1 that marks an unwritten one.
        if (!number || *number < 0)
            return {};
        version.parts[i] = *number;
    }
    return version;
}

std::string AppVersion::ToString() const
{
    std::string text;
    // Unwritten parts leave no dot behind: {1, 4, -1, -1} becomes "1.4".
    for (int part : parts)
        if (part >= 0)
            text += (text.empty() ? "" : ".") + std::to_string(part);
    return text;
}

void ReadCell(std::string_view text, bool& value)
{
    // Case and outer spaces don't matter, so " TRUE " is true; only the two words pass.
    value = EqualIgnoringCase(Trim(text), "true");
    if (!value && !EqualIgnoringCase(Trim(text), "false"))
        ThrowBadCell(text, "true or false");
}

std::string WriteCell(bool value)
{
    return value ? "True" : "False";
}

namespace
{
// Shared by reader and writer, so both keep to one form. It has no seconds, so writing drops them.
constexpr const char* DateTimePattern = "yyyy-MM-dd HH:mm";
}

void ReadCell(std::string_view text, DateTime& value)
{
    auto parsed = DateTime::Parse(text, DateTimePattern);
    if (!parsed)
        ThrowBadCell(text, "a moment like 2024-03-01 10:00");
    value = *parsed;
}

std::string WriteCell(DateTime value)
{
    return value.Format(DateTimePattern);
}

void ReadCell(std::string_view text, TimeSpan& value)
{
    // Many write a day as its hours.
    auto parsed = Trim(text) == "24:00:00" ? TimeSpan::FromDays(1) : TimeSpan::Parse(text);
    if (!parsed)
        ThrowBadCell(text, "a time like 00:30 or 7.00:00:00");
    value = *parsed;
}

void ReadCell(std::string_view text, Decimal& value)
{
    auto parsed = Decimal::Parse(text);
    if (!parsed)
        ThrowBadCell(text, "a price like 4.99");
    value = *parsed;
}

std::string WriteCell(TimeSpan value)
{
    return value.ToText();
}
}
