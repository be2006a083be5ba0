#pragma once

#include "foundation/preferences/player_prefs_repository.h"

#include <algorithm>

namespace velmora
{
// How many levels the player has won in a row. The first shot of a level puts that at stake: it is gone at once, and
// only a win brings it back, one higher.
class WinStreakModel
{
public:
    static constexpr int MaxStreak = 3;

    explicit WinStreakModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    int Streak() const { return _preferences.GetInt(StreakKey); }
    void SetStreak(int streak) { _preferences.SetInt(StreakKey, streak); }
    bool IsMaxStreak() const { return Streak() == MaxStreak; }
    // What the player had before the first shot of this level, or of the last one.
    int StreakOnLevelStart() const { return _streakOnLevelStart; }

    static int NextStreak(int streak) { return std::min(streak + 1, MaxStreak); }
    void ClearStreakPreemptively()
    {
        _streakOnLevelStart = Streak();
        SetStreak(0);
    }
    void Advance() { SetStreak(NextStreak(_streakOnLevelStart)); }

private:
    static constexpr const char* StreakKey = "WinStreak.Streak";

    IPlayerPrefsRepository& _preferences;
    int _streakOnLevelStart = 0;
};
}
