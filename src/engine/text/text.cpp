/*
 * Compares, cuts, replaces and encodes text byte by byte. Case changes go through Small, which
 * knows only A to Z. Trim and Split return views, so the text they were given must outlive the
 * result.
 */
#include "engine/text/text.h"

#include <algorithm>
#include <cctype>

namespace engine
{
namespace
{
bool IsCapital(char c)
{
    return c >= 'A' && c <= 'Z';
}

char Small(char c)
{
    return IsCapital(c) ? static_cast<char>(c - 'A' + 'a') : c;
}

std::string_view TrimAll(std::string_view text, std::string_view characters)
{
    auto first = text.find_first_not_of(characters);
    return first == text.npos ? std::string_view{} : text.substr(first, text.find_last_not_of(characters) - first + 1);
}
}

std::string ToLower(std::string_view text)
{
    std::string lower(text);
    std::ranges::transform(lower, lower.begin(), Small);
    return lower;
}

bool EqualIgnoringCase(std::string_view a, std::string_view b)
{
    return std::ranges::equal(a, b, {}, Small, Small);
}

bool StartsWithIgnoringCase(std::string_view text, std::string_view start)
{
    // A text shorter than the start gives a shorter piece, which is then unequal.
    return EqualIgnoringCase(text.substr(0, start.size()), start);
}

std::string_view Trim(std::string_view text)
{
    return TrimAll(text, " \t\r\n\f\v");
}

std::vector<std::string_view> Split(std::string_view text, char separator)
{
    std::vector<std::string_view> pieces;
    for (std::size_t start = 0;;)
    {
        auto end = text.find(separator, start);
        // For the last piece end is npos, and the huge length is cut to what is left. An empty
        // text gives one empty piece.
        pieces.push_back(text.substr(start, end - start));
        if (end == text.npos)
            return pieces;
        start = end + 1;
    }
}

std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with)
{
    // An empty text is found everywhere without moving start on, so the loop would never end.
    if (what.empty())
        return std::string(text);
    std::string result;
    for (std::size_t start = 0;;)
    {
        auto found = text.find(what, start);
        result += text.substr(start, found - start);
        if (found == text.npos)
            return result;
        result += with;
        // The search goes on behind the match, so what was put in isn't searched: "aa" by "b"
        // turns "aaa" into "ba".
        start = found + what.size();
    }
}

bool IsEmailAddress(std::string_view text)
{
    constexpr std::string_view Signs = "._%+-";
    // Bytes from 0x80 up are parts of UTF-8 letters and are let through.
    auto isPlain = [&](unsigned char c) { return c >= 0x80 || std::isalnum(c) || Signs.contains(c); };
    auto parts = Split(text, '@');
    if (parts.size() != 2 || !std::ranges::all_of(parts[0], isPlain) || !std::ranges::all_of(parts[1], isPlain))
        return false;
    auto dot = parts[1].rfind('.');
    return !parts[0].empty() && dot != text.npos && dot > 0 && dot + 1 < parts[1].size();
}

std::string EscapeUrl(std::string_view text)
{
    constexpr std::string_view Digits = "0123456789ABCDEF";
    constexpr std::string_view Plain = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz-._~";
    std::string result;
    // Unsigned, because a negative char would give a negative index into Digits.
    for (unsigned char c : text)
        if (Plain.contains(static_cast<char>(c)))
            result += static_cast<char>(c);
        else
            result.append({'%', Digits[c / 16], Digits[c % 16]});
    return result;
}

std::string CamelCaseToUnderscore(std::string_view name)
{
    std::string result;
    for (char c : name)
    {
        if (IsCapital(c))
            result += '_';
        result += Small(c);
    }
    // The capital at the front left an underscore there. Those that the name itself had at its
    // ends go too.
    return std::string(TrimAll(result, "_"));
}
}
