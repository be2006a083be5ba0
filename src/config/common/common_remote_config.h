#pragma once

#include "config/targeting/config_payload.h"
#include "engine/events/tell.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// One named setting of the game, for the players its row is meant for.
struct CommonConfigEntry : AConfigPayload
{
    std::string Name;
    std::string Value;

    static void Describe(Columns<CommonConfigEntry>& columns);
};

// The game's settings by name. Whoever reads one brings the value that holds without it.
class ICommonRemoteConfig
{
public:
    virtual ~ICommonRemoteConfig() = default;

    virtual void SetConfigEntries(const std::vector<CommonConfigEntry>& entries) = 0;

    // Nothing when the setting is missing or can't be read as a T.
    template <class T>
    std::optional<T> TryGetValue(const std::string& entryName, bool isRequired = false) const
    {
        auto* text = FindValue(entryName, isRequired);
        if (!text)
            return {};
        try
        {
            return ParseCell<T>(*text);
        }
        catch (...)
        {
            LogFailure("The setting " + entryName, std::current_exception());
            return {};
        }
    }
    template <class T>
    T GetValue(const std::string& entryName, T defaultValue, bool isRequired = false) const
    {
        return TryGetValue<T>(entryName, isRequired).value_or(std::move(defaultValue));
    }

protected:
    virtual const std::string* FindValue(const std::string& entryName, bool isRequired) const = 0;
};

class CommonRemoteConfig : public ICommonRemoteConfig
{
public:
    // The first row of a name counts.
    void SetConfigEntries(const std::vector<CommonConfigEntry>& entries) override;

protected:
    const std::string* FindValue(const std::string& entryName, bool isRequired) const override;

private:
    OrderedMap<std::string, std::string> _entries;
};
}
