#pragma once

#include "engine/events/event.h"
#include "engine/time/date_time.h"
#include "engine/time/time_span.h"
#include "game.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <variant>

namespace engine
{
class SavedValues;
}

namespace velmora
{
// As it was written: whoever mirrors the saved state elsewhere hears of it in this form.
using PreferenceValue = std::variant<int, float, std::string, std::int64_t, TimeSpan, DateTime>;

// All that the game remembers between two runs, by readable dotted keys ("Tournaments.UserTickets"). Every feature
// owns its keys. A setter writes first and tells then, also when the value is the same as before.
class IPlayerPrefsRepository
{
public:
    virtual ~IPlayerPrefsRepository() = default;

    Event<const std::string&, const PreferenceValue&> PreferenceChanged;
    Event<const std::string&> PreferenceDeleted;
    Event<> PreferencesDeleted; // and perhaps replaced by others: nothing that was read before counts

    virtual int GetInt(const std::string& key, int defaultValue = 0) const = 0;
    virtual void SetInt(const std::string& key, int value) = 0;
    virtual float GetFloat(const std::string& key, float defaultValue) const = 0;
    virtual void SetFloat(const std::string& key, float value) = 0;
    virtual std::string GetString(const std::string& key, const std::string& defaultValue) const = 0;
    virtual void SetString(const std::string& key, const std::string& value) = 0;
    virtual std::int64_t GetLong(const std::string& key, std::int64_t defaultValue) const = 0;
    virtual void SetLong(const std::string& key, std::int64_t value) = 0;
    virtual std::optional<TimeSpan> TryGetTimeSpan(const std::string& key) const = 0;
    virtual void SetTimeSpan(const std::string& key, TimeSpan timeSpan) = 0;
    virtual std::optional<DateTime> TryGetDateTime(const std::string& key) const = 0;
    virtual void SetDateTime(const std::string& key, DateTime dateTime) = 0;
    virtual bool HasKey(const std::string& key) const = 0;
    virtual void DeleteKey(const std::string& key) = 0;
    virtual void DeleteAll() = 0;
    // Everything there is, in the order of the keys.
    virtual std::map<std::string, PreferenceValue> All() const = 0;
    // For what must survive a crash in the next moment. The rest is written at the end of the frame.
    virtual void Save() = 0;

    std::optional<int> TryGetInt(const std::string& key) const;
    std::optional<std::string> TryGetString(const std::string& key) const;
    std::optional<bool> TryGetBoolean(const std::string& key) const;
    bool GetBoolean(const std::string& key, bool defaultValue) const
    {
        return TryGetBoolean(key).value_or(defaultValue);
    }
    void SetBoolean(const std::string& key, bool boolean) { SetInt(key, boolean ? 1 : 0); }
    // Nothing deletes the key.
    void SetInt(const std::string& key, std::optional<int> value);
    void SetDateTime(const std::string& key, std::optional<DateTime> value);
};

// The player's own, kept on this machine. Only whole numbers, decimals and texts are stored; everything else has a
// fixed text form.
class PersistantPlayerPrefsRepository : public IPlayerPrefsRepository
{
public:
    explicit PersistantPlayerPrefsRepository(SavedValues& storage)
        : _storage(storage)
    {
    }

    using IPlayerPrefsRepository::SetDateTime;
    using IPlayerPrefsRepository::SetInt;
    int GetInt(const std::string& key, int defaultValue = 0) const override;
    void SetInt(const std::string& key, int value) override;
    float GetFloat(const std::string& key, float defaultValue) const override;
    void SetFloat(const std::string& key, float value) override;
    std::string GetString(const std::string& key, const std::string& defaultValue) const override;
    void SetString(const std::string& key, const std::string& value) override;
    std::int64_t GetLong(const std::string& key, std::int64_t defaultValue) const override;
    void SetLong(const std::string& key, std::int64_t value) override;
    std::optional<TimeSpan> TryGetTimeSpan(const std::string& key) const override;
    void SetTimeSpan(const std::string& key, TimeSpan timeSpan) override;
    std::optional<DateTime> TryGetDateTime(const std::string& key) const override;
    void SetDateTime(const std::string& key, DateTime dateTime) override;
    bool HasKey(const std::string& key) const override;
    void DeleteKey(const std::string& key) override;
    void DeleteAll() override;
    std::map<std::string, PreferenceValue> All() const override;
    void Save() override;

private:
    SavedValues& _storage;
};

// For tests and tools: forgets everything with itself. Reading a value as another kind than it was written is an
// error.
class InMemoryPlayerPrefsRepository : public IPlayerPrefsRepository
{
public:
    using IPlayerPrefsRepository::SetDateTime;
    using IPlayerPrefsRepository::SetInt;
    int GetInt(const std::string& key, int defaultValue = 0) const override { return Get(key, defaultValue); }
    void SetInt(const std::string& key, int value) override { Set(key, value); }
    float GetFloat(const std::string& key, float defaultValue) const override { return Get(key, defaultValue); }
    void SetFloat(const std::string& key, float value) override { Set(key, value); }
    std::string GetString(const std::string& key, const std::string& defaultValue) const override
    {
        return Get(key, defaultValue);
    }
    void SetString(const std::string& key, const std::string& value) override { Set(key, value); }
    std::int64_t GetLong(const std::string& key, std::int64_t defaultValue) const override
    {
        return Get(key, defaultValue);
    }
    void SetLong(const std::string& key, std::int64_t value) override { Set(key, value); }
    std::optional<TimeSpan> TryGetTimeSpan(const std::string& key) const override { return TryGet<TimeSpan>(key); }
    void SetTimeSpan(const std::string& key, TimeSpan timeSpan) override { Set(key, timeSpan); }
    std::optional<DateTime> TryGetDateTime(const std::string& key) const override { return TryGet<DateTime>(key); }
    void SetDateTime(const std::string& key, DateTime dateTime) override { Set(key, dateTime); }
    bool HasKey(const std::string& key) const override { return _storage.contains(key); }
    void DeleteKey(const std::string& key) override;
    void DeleteAll() override;
    std::map<std::string, PreferenceValue> All() const override { return _storage; }
    void Save() override {}

private:
    void Set(const std::string& key, PreferenceValue value);
    template <class T>
    T Get(const std::string& key, T defaultValue) const
    {
        return TryGet<T>(key).value_or(std::move(defaultValue));
    }
    template <class T>
    std::optional<T> TryGet(const std::string& key) const
    {
        auto at = _storage.find(key);
        return at == _storage.end() ? std::nullopt : std::optional<T>(std::get<T>(at->second));
    }

    std::map<std::string, PreferenceValue> _storage;
};
}
