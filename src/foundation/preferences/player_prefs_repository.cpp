#include "foundation/preferences/player_prefs_repository.h"

#include "engine/base/log.h"
#include "engine/outside/saved_values.h"
#include "engine/text/numbers.h"

namespace velmora
{
std::optional<int> IPlayerPrefsRepository::TryGetInt(const std::string& key) const
{
    return HasKey(key) ? std::optional(GetInt(key)) : std::nullopt;
}

std::optional<std::string> IPlayerPrefsRepository::TryGetString(const std::string& key) const
{
    return HasKey(key) ? std::optional(GetString(key, "")) : std::nullopt;
}

std::optional<bool> IPlayerPrefsRepository::TryGetBoolean(const std::string& key) const
{
    return HasKey(key) ? std::optional(GetInt(key) == 1) : std::nullopt;
}

void IPlayerPrefsRepository::SetInt(const std::string& key, std::optional<int> value)
{
    if (value)
        SetInt(key, *value);
    else
        DeleteKey(key);
}

void IPlayerPrefsRepository::SetDateTime(const std::string& key, std::optional<DateTime> value)
{
    if (value)
        SetDateTime(key, *value);
    else
        DeleteKey(key);
}

int PersistantPlayerPrefsRepository::GetInt(const std::string& key, int defaultValue) const
{
    return _storage.Get<int>(key, defaultValue);
}

void PersistantPlayerPrefsRepository::SetInt(const std::string& key, int value)
{
    _storage.Set(key, value);
    Tell("Saving", PreferenceChanged, key, value);
}

float PersistantPlayerPrefsRepository::GetFloat(const std::string& key, float defaultValue) const
{
    return _storage.Get<float>(key, defaultValue);
}

void PersistantPlayerPrefsRepository::SetFloat(const std::string& key, float value)
{
    _storage.Set(key, value);
    Tell("Saving", PreferenceChanged, key, value);
}

std::string PersistantPlayerPrefsRepository::GetString(const std::string& key, const std::string& defaultValue) const
{
    return _storage.Get<std::string>(key, defaultValue);
}

void PersistantPlayerPrefsRepository::SetString(const std::string& key, const std::string& value)
{
    _storage.Set(key, value);
    Tell("Saving", PreferenceChanged, key, value);
}

std::int64_t PersistantPlayerPrefsRepository::GetLong(const std::string& key, std::int64_t defaultValue) const
{
    auto* text = _storage.Find<std::string>(key);
    if (!text && !HasKey(key))
        return defaultValue;
    auto value = text ? ParseNumber<std::int64_t>(*text) : std::nullopt;
    if (!value)
        LogError("GetLong: Could not parse saved value");
    return value.value_or(defaultValue);
}

void PersistantPlayerPrefsRepository::SetLong(const std::string& key, std::int64_t value)
{
    SetString(key, std::to_string(value));
}

std::optional<TimeSpan> PersistantPlayerPrefsRepository::TryGetTimeSpan(const std::string& key) const
{
    if (!HasKey(key))
        return {};
    auto text = GetString(key, "");
    auto value = TimeSpan::Parse(text);
    if (!value)
        LogError("TryGetTimeSpan: Could not parse loaded string, timeSpanStr=\"{}\"", text);
    return value;
}

void PersistantPlayerPrefsRepository::SetTimeSpan(const std::string& key, TimeSpan timeSpan)
{
    SetString(key, timeSpan.ToText());
}

std::optional<DateTime> PersistantPlayerPrefsRepository::TryGetDateTime(const std::string& key) const
{
    if (!HasKey(key))
        return {};
    auto ticks = ParseNumber<std::int64_t>(GetString(key, ""));
    if (ticks && DateTime::IsInRange(*ticks))
        return DateTime::FromTicks(*ticks);
    LogError("TryGetDateTime: Could not parse loaded string");
    return {};
}

void PersistantPlayerPrefsRepository::SetDateTime(const std::string& key, DateTime dateTime)
{
    SetString(key, std::to_string(dateTime.Ticks()));
}

bool PersistantPlayerPrefsRepository::HasKey(const std::string& key) const
{
    return _storage.Has(key);
}

void PersistantPlayerPrefsRepository::DeleteKey(const std::string& key)
{
    _storage.Delete(key);
    Tell("Deleting", PreferenceDeleted, key);
}

void PersistantPlayerPrefsRepository::DeleteAll()
{
    _storage.DeleteAll();
    Tell("Deleting", PreferencesDeleted);
}

std::map<std::string, PreferenceValue> PersistantPlayerPrefsRepository::All() const
{
    std::map<std::string, PreferenceValue> all;
    for (auto& [key, value] : _storage.All())
        std::visit([&](auto& saved) { all.emplace(key, saved); }, value);
    return all;
}

void PersistantPlayerPrefsRepository::Save()
{
    _storage.Save();
}

void InMemoryPlayerPrefsRepository::Set(const std::string& key, PreferenceValue value)
{
    _storage[key] = value;
    Tell("Saving", PreferenceChanged, key, value);
}

void InMemoryPlayerPrefsRepository::DeleteKey(const std::string& key)
{
    _storage.erase(key);
    Tell("Deleting", PreferenceDeleted, key);
}

void InMemoryPlayerPrefsRepository::DeleteAll()
{
    _storage.clear();
    Tell("Deleting", PreferencesDeleted);
}
}
