#pragma once

#include "engine/text/text.h"
#include "foundation/preferences/player_prefs_repository.h"

#include <functional>
#include <optional>
#include <vector>

namespace velmora
{
// A list that is saved as one text: "ExtraSwap*2;BagOfBlasts*1". Its owner says how an item is written, and under which
// key a list lies when there are several.
template <class T>
class PlayerPrefsEnumerableRepository
{
public:
    PlayerPrefsEnumerableRepository(IPlayerPrefsRepository& preferences,
                                    std::function<std::string(std::string_view keyIndex)> key,
                                    std::function<std::string(const T& item)> toText,
                                    std::function<T(std::string_view text)> fromText)
        : _preferences(preferences)
        , _key(std::move(key))
        , _toText(std::move(toText))
        , _fromText(std::move(fromText))
    {
    }

    template <class Items>
    void Write(const Items& values, std::string_view keyIndex = {}) const
    {
        std::string text;
        for (auto& value : values)
            text += (text.empty() ? "" : ";") + _toText(value);
        _preferences.SetString(_key(keyIndex), text);
    }
    // Nothing when none was ever saved.
    std::optional<std::vector<T>> TryRead(std::string_view keyIndex = {}) const
    {
        auto text = _preferences.TryGetString(_key(keyIndex));
        if (!text)
            return {};
        std::vector<T> items;
        for (auto part : Split(*text, ';'))
            if (!part.empty())
                items.push_back(_fromText(part));
        return items;
    }

private:
    IPlayerPrefsRepository& _preferences;
    std::function<std::string(std::string_view)> _key;
    std::function<std::string(const T&)> _toText;
    std::function<T(std::string_view)> _fromText;
};
}
