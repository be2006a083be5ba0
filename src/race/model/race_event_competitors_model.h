/*
 * Reads and writes the rivals' state straight through to the preferences, one key for each value
 * and index. Nothing is cached here, so whoever shares the preferences sees a change at once.
 * Texts and other values build their keys differently, and deleting has to use the same form as
 * saving.
 */
#pragma once

#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// What is saved of the four rivals, 1 to 4. The player is 0 and keeps theirs elsewhere.
class RaceEventCompetitorsModel
{
public:
    // Flush goes from 1 up to and including this number, so index 0 is never touched.
    static constexpr int BotsAmount = 4;

    explicit RaceEventCompetitorsModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    std::string GetName(int index) const { return _preferences.GetString(TextKey("RaceEvent.Bot", index), ""); }
    void SetName(int index, const std::string& name) { _preferences.SetString(TextKey("RaceEvent.Bot", index), name); }
    // The name alone decides whether a rival exists. An empty name makes them missing, even if
    // their other values are still saved.
    bool IsBotExist(int index) const { return !GetName(index).empty(); }
    std::optional<std::string> TryGetBotType(int index) const { return TryGetText("RaceEvent.BotType", index); }
    void SetBotType(int index, const std::string& type)
    {
        _preferences.SetString(TextKey("RaceEvent.BotType", index), type);
    }
    std::optional<std::string> TryGetTimeline(int index) const { return TryGetText("RaceEvent.BotTimeline", index); }
    void SetTimeline(int index, const std::string& timeline)
    {
        _preferences.SetString(TextKey("RaceEvent.BotTimeline", index), timeline);
    }
    // As levels of the player, so that all five can be compared.
    int GetProgress(int index) const { return _preferences.GetInt(ValueKey("RaceEvent.Progress", index)); }
    void SetProgress(int index, int level) { _preferences.SetInt(ValueKey("RaceEvent.Progress", index), level); }
    // Kept apart from the progress: SetProgress leaves it behind, and the gap is what hasn't been
    // seen yet.
    int GetLastSeenProgress(int index) const { return _preferences.GetInt(ValueKey("RaceEvent.LastSeen", index)); }
    void SetLastSeenProgress(int index, int level)
    {
        _preferences.SetInt(ValueKey("RaceEvent.LastSeen", index), level);
    }
    std::optional<DateTime> TryGetFinishTime(int index) const { return TryGetTime("RaceEvent.FinishTime", index); }
    // Optional, unlike the start time, as a rival may have no finish yet.
    void SetFinishTime(int index, std::optional<DateTime> time)
    {
        _preferences.SetDateTime(ValueKey("RaceEvent.FinishTime", index), time);
    }
    std::optional<DateTime> TryGetStartTime(int index) const { return TryGetTime("RaceEvent.StartTime", index); }
    void SetStartTime(int index, DateTime time)
    {
        _preferences.SetDateTime(ValueKey("RaceEvent.StartTime", index), time);
    }

    // All of one rival, or of all.
    void Forget(int index);
    void Flush();

private:
    // For example, "RaceEvent.BotType" and 2 give "RaceEvent.BotType_2".
    static std::string TextKey(const std::string& prefix, int index) { return prefix + "_" + std::to_string(index); }
    // For example, "RaceEvent.Progress" and 2 give "RaceEvent.Progress_RaceEvent.Bot_2". Changing
    // either form cuts off values that are already saved.
    static std::string ValueKey(const std::string& prefix, int index)
    {
        return prefix + "_RaceEvent.Bot_" + std::to_string(index);
    }
    // An empty text and a missing one are the same here: both give nullopt.
    std::optional<std::string> TryGetText(const std::string& prefix, int index) const
    {
        auto text = _preferences.GetString(TextKey(prefix, index), "");
        return text.empty() ? std::nullopt : std::optional(text);
    }
    std::optional<DateTime> TryGetTime(const std::string& prefix, int index) const
    {
        return _preferences.TryGetDateTime(ValueKey(prefix, index));
    }

    IPlayerPrefsRepository& _preferences;
};
}
