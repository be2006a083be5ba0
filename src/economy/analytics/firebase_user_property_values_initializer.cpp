/*
 * Sends the full set of the player's properties once Firebase is ready, and again when the user is
 * updated or the preferences are deleted. Each pass first settles data of an older analytics
 * version, then sets the properties and boosters through the tracker, and last gives the SDK the
 * user's id.
 */
#include "economy/analytics/firebase_user_property_values_initializer.h"

#include "services/analytics_sdk.h"

namespace velmora
{
void FirebaseUserPropertyValuesInitializer::Initialize()
{
    _preferences.PreferencesDeleted.Add(this, &FirebaseUserPropertyValuesInitializer::OnPreferencesDeleted);
    _userService.UserUpdated.Add(this, &FirebaseUserPropertyValuesInitializer::SetAllUserProperties);
    // Firebase may have finished before this runs, and then waiting for its event could be in
    // vain.
    if (_initializer.Initialized())
        SetAllUserProperties();
    else
        _initializer.InitializationFinished.Add(this, &FirebaseUserPropertyValuesInitializer::OnInitializationFinished);
}

void FirebaseUserPropertyValuesInitializer::OnInitializationFinished()
{
    // Unsubscribes first, so this start happens once.
    _initializer.InitializationFinished.Remove(this, &FirebaseUserPropertyValuesInitializer::OnInitializationFinished);
    SetAllUserProperties();
}

void FirebaseUserPropertyValuesInitializer::OnPreferencesDeleted()
{
    if (_initializer.Initialized())
        SetAllUserProperties();
}

void FirebaseUserPropertyValuesInitializer::SetAllUserProperties()
{
    // Has to come before the new values, as a reset after them would throw away what was just set.
    ForgetOldAnalytics();
    _tracker.SetUserProperties(BuildProperties().Parameters());
    _tracker.SetBoosters();
    _sdk.SetUserId(_userModel.UserId().value_or(""));
}

// What was collected in another way before counts for nothing any more.
void FirebaseUserPropertyValuesInitializer::ForgetOldAnalytics()
{
    if (_preferences.GetString(PlayerPrefsKey, "v0") == AnalyticsVersion)
        return;
    // A player at level 1 is not reset, but the version is still stored below. Later passes then
    // return early for as long as it stays in the preferences.
    if (_userModel.UserLevel() > 1)
        _sdk.ResetAnalyticsData();
    _preferences.SetString(PlayerPrefsKey, AnalyticsVersion);
}

// Boosters are not part of this; the tracker adds them in a call of its own.
AnalyticsEventParametersBuilder FirebaseUserPropertyValuesInitializer::BuildProperties() const
{
    AnalyticsEventParametersBuilder properties;
    _buildAndMachine.SetProperties(properties);
    properties.SetUserStars(_userModel.UserStars())
        .SetUserLives(_lives.UserLives())
        .SetUserCoins(_userModel.UserCoins())
        .SetUserLevel(_userModel.UserLevel())
        .SetABVersion(_userModel.UserABGroup())
        .SetUserName(_userModel.UserName().value_or(""));
    BuildAndMachineReport::SetIsDebug(properties);
    _buildAndMachine.SetAutomatedScenarioRun(properties);
    return properties;
}
}
