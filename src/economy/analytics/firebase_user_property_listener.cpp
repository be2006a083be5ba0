/*
 * Initialize ties the events of the user, lives, inventories and session to setters of the
 * tracker. From then on each change is passed along as it comes; current values are not read here
 * at the start.
 */
#include "economy/analytics/firebase_user_property_listener.h"

namespace velmora
{
void FirebaseUserPropertyListener::Initialize()
{
    _sessionModel.TotalSessionsTimeChanged.Add(this, &FirebaseUserPropertyListener::OnTimePlayedChanged);
    _userModel.UserCoinsChanged.Add(this, [this](int coins, int) { _tracker.SetUserCoins(coins); });
    _userModel.UserLevelChanged.Add(this, [this](int level, int) { _tracker.SetUserLevel(level); });
    _userModel.UserStarsChanged.Add(this, [this](int stars, int) { _tracker.SetUserStars(stars); });
    _userModel.UserABGroupChanged.Add(this, [this](auto& group) { _tracker.SetUserABGroupProperty(group); });
    _userModel.UserNameChanged.Add(this, [this](auto& name) { _tracker.SetUserNameProperty(name); });
    _lives.UserLivesChanged.Add(this, [this](int lives, int) { _tracker.SetUserLives(lives); });
    // Which booster changed, and by how much, does not matter: SetBoosters reads them all anew.
    _preLevelBoosters.AmountChanged.Add(this, [this](PreLevelBooster, int) { _tracker.SetBoosters(); });
    _inventory.ItemUpdated.Add(this, [this](GridItemType, int) { _tracker.SetBoosters(); });
    _session.StateChanged.Add(this, &FirebaseUserPropertyListener::OnSessionChanged);
}

void FirebaseUserPropertyListener::OnSessionChanged()
{
    _tracker.SetUserProperties(AnalyticsEventParametersBuilder().SetSessionId(_session.Id()).Parameters());
}

// It changes in every frame; a second is exact enough.
void FirebaseUserPropertyListener::OnTimePlayedChanged(std::int64_t milliseconds)
{
    // The exchange stores the new second and returns the old one. From 1999 to 2000 milliseconds
    // the second goes from 1 to 2 and is told; from 2000 to 2016 it stays 2 and is not.
    if (std::exchange(_secondsPlayed, milliseconds / 1000) != milliseconds / 1000)
        _tracker.SetTotalTimePlayed(milliseconds);
}
}
