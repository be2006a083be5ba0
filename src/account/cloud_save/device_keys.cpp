#include "account/cloud_save/device_keys.h"

#include <algorithm>
#include <array>

namespace velmora
{
namespace
{
constexpr std::array DeviceKeys{
    std::string_view("Auth.UserId"),
    // Where messages reach this machine.
    std::string_view("FirebaseMessaging.Token"),
    // How much it can draw.
    std::string_view("QualitySettings.QualityLevel"),
    // What developers switch.
    std::string_view("EnableOfflineMode"),
    std::string_view("EnvironmentsConfig.Active"),
    std::string_view("DravoLogger.LogLevel"),
    std::string_view("IsEventsDebugLogEnabled.Enabled"),
    std::string_view("ActionsStateDiagnosticsEnabled.Enabled"),
    std::string_view("PerformanceDiagnosticsEnabled.Enabled"),
};
constexpr std::array KeysThatChangeByThemselves{
    std::string_view("UserLives"),
    std::string_view("UserLifeSpendLastTime"),
    std::string_view("DayOneReported"),
    // What the cloud says of the player.
    std::string_view("PreviousSegments"),
};
constexpr std::string_view HowLongTheGameRuns = "Session.";
constexpr std::string_view WhatTheCloudMisses = "CloudSave.";
constexpr std::string_view SwitchesOfServices = "Services."; // developers' too
constexpr std::string_view RemindersOfThisMachine = ".NotificationId";
constexpr std::string_view WhatIsLeftToDoHere = "ReliableActionsStorage";
}

bool IsDeviceKey(std::string_view key)
{
    return key.starts_with(WhatTheCloudMisses) || key.starts_with(SwitchesOfServices) ||
           key.ends_with(RemindersOfThisMachine) || key.starts_with(WhatIsLeftToDoHere) ||
           std::ranges::count(DeviceKeys, key) > 0;
}

bool ChangesByItself(std::string_view key)
{
    return key.starts_with(HowLongTheGameRuns) || std::ranges::count(KeysThatChangeByThemselves, key) > 0;
}
}
