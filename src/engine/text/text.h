#pragma once

#include <string>
#include <string_view>
#include <vector>

// Small things done to texts. Letters are the ASCII ones, whatever language the machine speaks.
namespace engine
{
std::string ToLower(std::string_view text);
bool EqualIgnoringCase(std::string_view a, std::string_view b);
bool StartsWithIgnoringCase(std::string_view text, std::string_view start);

// Without the white space at both ends.
std::string_view Trim(std::string_view text);
// The pieces between the separators, empty ones too. They are views into the text.
std::vector<std::string_view> Split(std::string_view text, char separator);
std::string ReplaceAll(std::string_view text, std::string_view what, std::string_view with);

// Whether this is the e-mail address of one person, and nothing besides.
bool IsEmailAddress(std::string_view text);

// For a place in a web address: everything but plain letters, digits and "-._~" as "%20".
std::string EscapeUrl(std::string_view text);

// "LevelSuccess" -> "level_success": an underscore and the small letter for every capital, none at the ends.
std::string CamelCaseToUnderscore(std::string_view name);
}
