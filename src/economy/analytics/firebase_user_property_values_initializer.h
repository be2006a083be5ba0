/*
 * Where single changes are too little, this class tells the SDK the whole state of the player.
 * Initialize subscribes to the user service and the preferences and either sends at once or waits
 * for Firebase. All these ways end in SetAllUserProperties, so a property that belongs to the full
 * set is added in what that method calls.
 */
#pragma once

#include "account/cloud_platform/firebase_initializer.h"
#include "account/cloud_save/user_service.h"
#include "account/user_model.h"
#include "economy/analytics/build_and_machine_report.h"
#include "economy/analytics/firebase_analytics_user_property_tracker.h"

namespace velmora
{
// Tells the analytics SDK everything about the player: at the start, and when another record takes the place of theirs.
class FirebaseUserPropertyValuesInitializer : public IInitializable
{
public:
    static constexpr const char* PlayerPrefsKey = "Firebase.Analytics.Version";
    // Compared with the version in the preferences. A new value here makes every stored one
    // differ, and players above level 1 have their analytics data reset once more.
    static constexpr const char* AnalyticsVersion = "v1";

    FirebaseUserPropertyValuesInitializer(IFirebaseAnalyticsUserPropertyTracker& tracker, services::AnalyticsSdk& sdk,
                                          IFirebaseInitializer& initializer, const IUserModel& userModel,
                                          const ILivesModel& lives, const BuildAndMachineReport& buildAndMachine,
                                          UserService& userService, IPlayerPrefsRepository& preferences)
        : _tracker(tracker)
        , _sdk(sdk)
        , _initializer(initializer)
        , _userModel(userModel)
        , _lives(lives)
        , _buildAndMachine(buildAndMachine)
        , _userService(userService)
        , _preferences(preferences)
    {
    }
    void Initialize() override;

private:
    void SetAllUserProperties();
    // Deleting the preferences removes the stored version too, so the check then runs as for a new
    // one.
    void ForgetOldAnalytics();
    AnalyticsEventParametersBuilder BuildProperties() const;
    void OnInitializationFinished();
    // Does nothing while Firebase is not ready, since the end of its initialization brings a full
    // pass anyway.
    void OnPreferencesDeleted();

    IFirebaseAnalyticsUserPropertyTracker& _tracker;
    services::AnalyticsSdk& _sdk;
    IFirebaseInitializer& _initializer;
    const IUserModel& _userModel;
    const ILivesModel& _lives;
    const BuildAndMachineReport& _buildAndMachine;
    UserService& _userService;
    IPlayerPrefsRepository& _preferences;
};
}
