/*
 * Offers console options for logging, offline mode, the scene, the saves and the environment. The
 * environment is kept as an index in the preferences; the buttons write it and restart the game,
 * and "Active" turns it back into a name. Clearing the saves goes through the same restart.
 */
#include "tools/debug/system_debug_options_model.h"

#include "account/auth/offline_mode_auth_service.h"
#include "foundation/environments/environments_config.h"
#include "foundation/logging/dravo_logger.h"

namespace velmora
{
namespace
{
// These numbers are what gets saved, so changing one makes a saved index mean another environment.
// The Dev2 button stores 3.
enum class LevelsOrderConfigNames : std::int32_t
{
    Production = 0,
    Stage = 1,
    Dev1 = 2,
    Dev2 = 3,
    Dev3 = 4,
    Dev4 = 5
};
constexpr auto OfflineModeKey = OfflineModePlayerPrefsKeys::EnableOfflineModePrefsKey;
}

std::vector<ConsoleOption> SystemDebugOptionsModel::ConsoleOptions()
{
    // The switch for offline mode goes by whether its key is there, not by the text under it, so
    // turning it off has to delete the key.
    std::vector options{
        Choice("General", "LogLevel", &DravoLogger::Level, &DravoLogger::SetLevel),
        Switch(
            "General", "AnalyticsEventDebugLogs", [this] { return _logging.IsEventsDebugLogEnabled(); },
            [this](bool isEnabled) { _logging.SetEventsDebugLogEnabled(isEnabled); }),
        // From the next start on.
        Switch(
            "General", "EnableOfflineMode", [this] { return _preferences.HasKey(OfflineModeKey); }, [this](bool isOn)
            { isOn ? _preferences.SetString(OfflineModeKey, "wonkn_pwxba") : _preferences.DeleteKey(OfflineModeKey); }),
        Button("General", "ReloadScene",
               [this]
               {
                   Console::SetVisible(false);
                   Forget(_scene.ExecuteAsync());
               }),
        Button("General", "ClearSaves", [this] { ClearSaves(); }),
        ReadOnly("Environment", "Active", [this] { return LevelsOrderConfigName(); }),
    };
    for (auto environment : EnumValues<LevelsOrderConfigNames>())
        options.push_back(Button("Environment", std::string(EnumName(environment)),
                                 [this, environment] { ChangeEnvironment(static_cast<int>(environment)); }));
    return options;
}

std::string SystemDebugOptionsModel::LevelsOrderConfigName() const
{
    int index = _preferences.GetInt(IEnvironmentsConfig::ActiveEnvironmentIndexPlayerPrefsKey);
    auto environment = static_cast<LevelsOrderConfigNames>(index);
    // An index without a name is shown as its number, such as "7".
    return IsNamed(environment) ? std::string(EnumName(environment)) : std::to_string(index);
}

void SystemDebugOptionsModel::ChangeEnvironment(int index)
{
    // Saved first, so that the restarted game finds the new index.
    _preferences.SetInt(IEnvironmentsConfig::ActiveEnvironmentIndexPlayerPrefsKey, index);
    _restart.Execute();
}

void SystemDebugOptionsModel::ClearSaves()
{
    // This takes the environment index and the offline mode key along, as they are in the same
    // preferences. The flag below is held in memory and has to be reset by itself before the
    // restart.
    _preferences.DeleteAll();
    _userInitialisation.IsInitialised = false;
    _restart.Execute();
}
}
