/*
 * Wraps one saved yes-or-no value about the first tournament; through this class it can be set but
 * not taken back.
 */
#pragma once

#include "foundation/preferences/player_prefs_property.h"

namespace velmora
{
// Whether the player has been through a tournament. Who hasn't is led.
class TournamentsFtueModel
{
public:
    explicit TournamentsFtueModel(IPlayerPrefsRepository& preferences)
        : _isFistTournamentFinished(preferences, FistTournamentFinishedKey)
    {
    }

    bool IsFistTournamentFinished() const { return _isFistTournamentFinished.Value(); }
    void UpdateFirstTournamentFinishedValue() { _isFistTournamentFinished.SetValue(true); }

private:
    // Saves hold this exact text, so correcting its spelling would lose the value that players
    // already have.
    static constexpr const char* FistTournamentFinishedKey = "IsFistTournamentFinished";
    PlayerPrefsProperty<bool> _isFistTournamentFinished;
};
}
