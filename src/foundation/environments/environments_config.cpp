/*
 * Reads the servers from the settings and picks the active ones by the index in the preferences.
 * The constructor refuses a missing or empty list, so entry 0 can always serve as the fallback.
 */
#include "foundation/environments/environments_config.h"

#include <stdexcept>

namespace velmora
{
void EnvironmentConfig::Describe(Fields<EnvironmentConfig>& fields)
{
    fields("name", &EnvironmentConfig::Name)("logsServer", &EnvironmentConfig::LogsServer)(
        "assetsServer", &EnvironmentConfig::AssetsServer);
}

EnvironmentsConfig::EnvironmentsConfig(IPlayerPrefsRepository& preferences)
    : _preferences(preferences)
    , _settings(FindSettings<Settings>("environments"))
{
    if (!_settings || _settings->environments.empty())
        throw std::runtime_error("assets/settings/environments.json has to list a server for the game");
}

// A place that is no longer in the list is the default one.
const EnvironmentConfig& EnvironmentsConfig::ActiveEnvironment() const
{
    auto& all = _settings->environments;
    // Unsigned, a negative index becomes huge, so one comparison covers both ends: of three
    // entries, -1 and 3 both give entry 0.
    auto index = static_cast<std::size_t>(ActiveIndex());
    return all[index < all.size() ? index : 0];
}
}
