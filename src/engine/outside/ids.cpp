/*
 * Makes and reads identifiers: GUIDs of 16 bytes and short texts of letters and digits, both drawn
 * from SecureRandomBytes(). Parse() and ToText() share one rule for where hyphens stand, so that
 * the one reads what the other writes. The JSON functions go through these two, which makes a GUID
 * a plain string there.
 */
#include "engine/outside/ids.h"

#include "engine/outside/secrets.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

namespace engine
{
namespace
{
constexpr std::string_view LettersAndDigits = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
constexpr std::size_t GuidLength = 36;

// The groups are 4, 2, 2, 2 and 6 bytes long, so a hyphen follows bytes 3, 5, 7 and 9.
constexpr bool IsBeforeHyphen(std::size_t byte)
{
    return byte == 3 || byte == 5 || byte == 7 || byte == 9;
}
}

Guid Guid::Random()
{
    Guid guid;
    std::ranges::copy(SecureRandomBytes(guid._bytes.size()), guid._bytes.begin());
    // Marks that tell other programs that it is a random one.
    guid._bytes[6] = (guid._bytes[6] & 0x0F) | 0x40;
    guid._bytes[8] = (guid._bytes[8] & 0x3F) | 0x80;
    return guid;
}

std::optional<Guid> Guid::Parse(std::string_view text)
{
    // The loop reads 32 digits and 4 hyphens without looking for the end again, so the length has
    // to be right first.
    if (text.size() != GuidLength)
        return {};
    Guid guid;
    const char* at = text.data();
    for (std::size_t i = 0; i < guid._bytes.size(); i++)
    {
        if (std::from_chars(at, at + 2, guid._bytes[i], 16).ptr != at + 2)
            return {};
        at += 2;
        if (IsBeforeHyphen(i) && *at++ != '-')
            return {};
    }
    return guid;
}

std::string Guid::ToText() const
{
    std::string text;
    for (std::size_t i = 0; i < _bytes.size(); i++)
        text += fmt::format("{:02x}{}", _bytes[i], IsBeforeHyphen(i) ? "-" : "");
    return text;
}

void FromJson(const Json& json, Guid& value)
{
    auto guid = Guid::Parse(json.As<std::string_view>());
    if (!guid)
        throw JsonError("expected a GUID, found " + json.Write());
    value = *guid;
}

Json ToJson(const Guid& value)
{
    return value.ToText();
}

std::string NewShortId(std::size_t length)
{
    std::string id;
    // Of 256 byte values 248 are used, 4 for each of the 62 characters. A round may thus fall
    // short, and another one is drawn.
    while (id.size() < length)
        for (unsigned char byte : SecureRandomBytes(length))
            // What reaches beyond the last full round would favour the first letters.
            if (byte < 256 / LettersAndDigits.size() * LettersAndDigits.size() && id.size() < length)
                id += LettersAndDigits[byte % LettersAndDigits.size()];
    return id;
}
}
