/*
 * Shows and changes one saved value at a time, picked by key and type. The three options share
 * _key and _type, so both have to be set before Value is read or written.
 */
#include "tools/debug/player_prefs_debug_options_model.h"

#include "engine/text/numbers.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
template <class T>
T NumberIn(const std::string& text)
{
    // Throws before the caller gets to its setter, so a wrong text such as "abc" for an Int leaves
    // the saved value as it was.
    auto number = ParseNumber<T>(text);
    if (!number)
        throw std::invalid_argument(fmt::format("\"{}\" is no number of this type", text));
    return *number;
}
}

std::vector<ConsoleOption> PlayerPrefsDebugOptionsModel::ConsoleOptions()
{
    return {Text(
                "PlayerPrefs", "Key", [this] { return _key; }, [this](auto& key) { _key = key; }),
            Choice(
                "PlayerPrefs", "Type", [this] { return _type; }, [this](auto type) { _type = type; }),
            Text("PlayerPrefs", "Value", [this] { return Value(); }, [this](auto& text) { SetValue(text); })};
}

std::string PlayerPrefsDebugOptionsModel::Value() const
{
    // The chosen type picks the getter. A Float that isn't saved shows as 0.
    switch (_type)
    {
    case PlayerPrefsType::String:
        return _preferences.GetString(_key, "");
    case PlayerPrefsType::Int:
        return std::to_string(_preferences.GetInt(_key));
    case PlayerPrefsType::Float:
        return ToText(_preferences.GetFloat(_key, 0));
    }
    // Reached when _type holds a number outside the enum, such as 3.
    throw std::out_of_range("The type of a saved value");
}

void PlayerPrefsDebugOptionsModel::SetValue(const std::string& text)
{
    switch (_type)
    {
    case PlayerPrefsType::String:
        return _preferences.SetString(_key, text);
    case PlayerPrefsType::Int:
        return _preferences.SetInt(_key, NumberIn<int>(text));
    case PlayerPrefsType::Float:
        return _preferences.SetFloat(_key, NumberIn<float>(text));
    }
}
}
