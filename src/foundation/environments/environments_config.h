#pragma once

#include "engine/scene/settings.h"
#include "foundation/preferences/player_prefs_repository.h"

#include <memory>
#include <string>
#include <vector>

namespace velmora
{
// A set of servers that the game can play with.
struct EnvironmentConfig
{
    std::string Name;
    std::string LogsServer;
    std::string AssetsServer; // a file's name follows directly

    static void Describe(Fields<EnvironmentConfig>& fields);
};

// Which servers there are, and which of them the game talks to. Testers choose another by its place in the list.
class IEnvironmentsConfig
{
public:
    static constexpr const char* ActiveEnvironmentIndexPlayerPrefsKey = "EnvironmentsConfig.Active";

    virtual ~IEnvironmentsConfig() = default;
    virtual const EnvironmentConfig& ActiveEnvironment() const = 0;
    virtual bool IsDefaultEnvironment() const = 0;
    const std::string& LogsServerUrl() const { return ActiveEnvironment().LogsServer; }
};

// As assets/settings/environments.json lists them.
class EnvironmentsConfig : public IEnvironmentsConfig
{
public:
    explicit EnvironmentsConfig(IPlayerPrefsRepository& preferences);

    const EnvironmentConfig& ActiveEnvironment() const override;
    bool IsDefaultEnvironment() const override { return ActiveIndex() == 0; }

    struct Settings
    {
        std::vector<EnvironmentConfig> environments;
        static void Describe(Fields<Settings>& fields) { fields("environments", &Settings::environments); }
    };

private:
    int ActiveIndex() const { return _preferences.GetInt(ActiveEnvironmentIndexPlayerPrefsKey); }

    IPlayerPrefsRepository& _preferences;
    std::shared_ptr<Settings> _settings;
};
}
