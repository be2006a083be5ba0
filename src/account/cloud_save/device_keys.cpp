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
    // Whether it may be heard.
    std::string_view("SoundsEnabled"),
    std::string_view("MusicEnabledKey"),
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
    std::string_view("DayThreeReported"),
    std::string_view("CurrentUserLevelConditionModel.PrevSessionUserLevel"), // as it was at the last start
    std::string_view("PiggyBank.IsIntroReminderPlayed"),
    std::string_view("PiggyBank.CoinsChangedFromLastLobbyLoad"),
    std::string_view("Tournaments.TicketsReceivedFromLevel"), // until the lobby has shown them
    // A new album begins, with a pack for everybody. Others come with what was won or bought.
    std::string_view("AlbumCollections.AlbumFile"),
    std::string_view("AlbumCollections.RewardsFile"),
    std::string_view("AlbumCollections.CardsPackInventory"),
    std::string_view("AlbumCollections.IsFirstTimePackReceived"),
    // A tournament that was played ends.
    std::string_view("TournamentsHistory"),
    std::string_view("Leaderboards"),
    // What the cloud says of the player.
    std::string_view("PreviousSegments"),
};
constexpr std::array BeginningsOfKeysThatChangeByThemselves{
    std::string_view("Session."),     // how long the game runs
    std::string_view("HourlyBonus."), // begins anew every day; what it gives is seen elsewhere
    std::string_view("Tutorials."),   // who has seen a lesson has got no further by it
    // Players take part without being asked, and what they collect comes with the levels that they win.
    std::string_view("CollectionEvent."),
    // The rivals drive on by themselves, and the player with the levels that they win.
    std::string_view("RaceEvent."),
    std::string_view("PersonalOffer."), // when they were made; what was bought is seen elsewhere
};
constexpr std::array BeginningsOfDeviceKeys{
    std::string_view("CloudSave."), // what the cloud misses
    std::string_view("ReliableActionsStorage"),
    // What developers and makers of levels switch.
    std::string_view("Debug."),
    std::string_view("Services."),
    std::string_view("BubbleEditor."),
    std::string_view("PanelView:"),
};
// Reminders of this machine.
constexpr std::array EndsOfDeviceKeys{std::string_view(".NotificationId"), std::string_view("NotificationIds")};

bool BeginsWithOneOf(std::string_view key, const auto& beginnings)
{
    return std::ranges::any_of(beginnings, [&](auto beginning) { return key.starts_with(beginning); });
}
}

bool IsDeviceKey(std::string_view key)
{
    return std::ranges::count(DeviceKeys, key) > 0 || BeginsWithOneOf(key, BeginningsOfDeviceKeys) ||
           std::ranges::any_of(EndsOfDeviceKeys, [&](auto end) { return key.ends_with(end); });
}

bool ChangesByItself(std::string_view key)
{
    return std::ranges::count(KeysThatChangeByThemselves, key) > 0 ||
           BeginsWithOneOf(key, BeginningsOfKeysThatChangeByThemselves);
}
}
