#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <type_traits>

namespace velmora
{
// One saved value of one key, which tells only of real changes. Nothing is kept here: every read asks the repository.
template <class T>
    requires(std::is_same_v<T, int> || std::is_same_v<T, bool> || std::is_same_v<T, std::string>)
class PlayerPrefsProperty
{
public:
    PlayerPrefsProperty(IPlayerPrefsRepository& repository, std::string key)
        : _repository(repository)
        , _key(std::move(key))
    {
    }

    T Value() const
    {
        if constexpr (std::is_same_v<T, int>)
            return _repository.GetInt(_key);
        else if constexpr (std::is_same_v<T, bool>)
            return _repository.GetBoolean(_key, false);
        else
            return _repository.GetString(_key, "");
    }

    void SetValue(const T& value)
    {
        if (Value() == value)
            return;
        if constexpr (std::is_same_v<T, int>)
            _repository.SetInt(_key, value);
        else if constexpr (std::is_same_v<T, bool>)
            _repository.SetBoolean(_key, value);
        else
            _repository.SetString(_key, value);
        Changed(value);
    }

    Event<const T&> Changed;

private:
    IPlayerPrefsRepository& _repository;
    std::string _key;
};
}
