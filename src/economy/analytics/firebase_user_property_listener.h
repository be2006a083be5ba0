/*
 * Forwards single changes from the models to the tracker, with the tracker deciding when the SDK
 * gets them. Apart from the last second told, it keeps no state. It hears nothing before
 * Initialize, and starting values have to come from elsewhere.
 */
#pragma once

#include "account/session_model.h"
#include "account/user_model.h"
#include "economy/analytics/firebase_analytics_user_property_tracker.h"
#include "engine/outside/session.h"

namespace velmora
{
// Tells the analytics SDK what changes about the player while they play.
class FirebaseUserPropertyListener : public IInitializable
{
public:
    FirebaseUserPropertyListener(IFirebaseAnalyticsUserPropertyTracker& tracker, IUserModel& userModel,
                                 ISessionModel& sessionModel, ILivesModel& lives, IUserInventoryModel& inventory,
                                 PreLevelBoostersInventoryModel& preLevelBoosters, Session& session)
        : _tracker(tracker)
        , _userModel(userModel)
        , _sessionModel(sessionModel)
        , _lives(lives)
        , _inventory(inventory)
        , _preLevelBoosters(preLevelBoosters)
        , _session(session)
    {
    }
    void Initialize() override;

private:
    using Tracker = IFirebaseAnalyticsUserPropertyTracker;
    void OnTimePlayedChanged(std::int64_t milliseconds);
    // The event brings no arguments, so the id is read from the session when it is raised.
    void OnSessionChanged();

    Tracker& _tracker;
    IUserModel& _userModel;
    ISessionModel& _sessionModel;
    ILivesModel& _lives;
    IUserInventoryModel& _inventory;
    PreLevelBoostersInventoryModel& _preLevelBoosters;
    Session& _session;
    // No real time gives -1, so the first change is told even below one second, where the division
    // gives 0.
    std::int64_t _secondsPlayed = -1;
};
}
