#pragma once

#include "game.h"

#include <algorithm>
#include <string_view>

// What names look like that other programs read. For their usual form see CamelCaseToUnderscore.
namespace velmora::NamingUtil
{
// ASCII letters, whatever language the machine speaks.
inline bool IsLetter(char one)
{
    return (one >= 'a' && one <= 'z') || (one >= 'A' && one <= 'Z');
}
inline bool IsAlphanumericOrUnderscore(std::string_view input)
{
    return std::ranges::all_of(input,
                               [](char one) { return IsLetter(one) || (one >= '0' && one <= '9') || one == '_'; });
}
inline bool IsStartsWithLetter(std::string_view input)
{
    return !input.empty() && IsLetter(input[0]);
}
}
