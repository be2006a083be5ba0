/*
 * Each getter reads straight from the preferences and each setter writes straight to them, so
 * nothing is cached here and a new instance sees what an earlier one stored. The tournament ID
 * doubles as the sign that a tournament level is active: setting it makes IsEmpty false, and Clear
 * makes it true again.
 */
#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <fmt/format.h>

namespace velmora
{
// The tournament whose level is being played, saved: it outlives the level's scene and the program.
class TournamentActiveLevelModel
{
public:
    explicit TournamentActiveLevelModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    // No level of a tournament is played.
    bool IsEmpty() const { return TournamentId().empty(); }
    // An ID that was never saved reads as empty, just like a cleared one, so IsEmpty needs no
    // separate flag.
    std::string TournamentId() const { return _preferences.GetString("Tournaments.TournamentId", ""); }
    void SetTournamentId(const std::string& id) { _preferences.SetString("Tournaments.TournamentId", id); }
    std::string TournamentName() const { return _preferences.GetString("Tournaments.TournamentName", ""); }
    void SetTournamentName(const std::string& name) { _preferences.SetString("Tournaments.TournamentName", name); }
    int Score() const { return _preferences.GetInt("Tournaments.Score"); }
    void SetScore(int score) { _preferences.SetInt("Tournaments.Score", score); }
    std::optional<DateTime> StartTime() const { return _preferences.TryGetDateTime("Tournaments.StartTime"); }
    void SetStartTime(std::optional<DateTime> time) { _preferences.SetDateTime("Tournaments.StartTime", time); }
    // Only while there is one.
    std::string TournamentAnalyticsId() const
    {
        // Without a start time, value() throws std::bad_optional_access. The ticks tell apart two
        // tournaments that share a name.
        return fmt::format("{};{}", TournamentName(), StartTime().value().Ticks());
    }
    // What the player has paid for it.
    int CostCoins() const { return _preferences.GetInt("Tournaments.CostCoins"); }
    int CostTickets() const { return _preferences.GetInt("Tournaments.CostTickets"); }
    void SetCost(int coins, int tickets)
    {
        _preferences.SetInt("Tournaments.CostCoins", coins);
        _preferences.SetInt("Tournaments.CostTickets", tickets);
    }

    // Resets the score, start time and cost along with the ID, so that the next tournament doesn't
    // inherit them.
    void Clear()
    {
        SetTournamentId("");
        SetTournamentName("");
        SetScore(0);
        SetStartTime({});
        SetCost(0, 0);
    }

private:
    // Not owned: it has to outlive this object, as every getter and setter goes through it.
    IPlayerPrefsRepository& _preferences;
};
}
