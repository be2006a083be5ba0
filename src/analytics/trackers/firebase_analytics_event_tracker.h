/*
 * Declares the tracker that passes events and client errors to the analytics SDK, with the
 * interface its users see. Initialize subscribes to changes of the user id; both tracking calls
 * then share LogAsync, which waits for the SDK by itself, so a caller may track before it is
 * ready.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"

namespace services
{
class AnalyticsSdk;
}

namespace velmora
{
class IFirebaseInitializer;
class IUserModel;

// Tells the analytics SDK of events and errors.
class IFirebaseAnalyticsEventTracker : public IAnalyticsEventTracker
{
public:
    virtual Task<> TrackClientErrorAsync(std::string analyticsEvent, AnalyticsRecord record) = 0;
};

class FirebaseAnalyticsEventTracker : public IFirebaseAnalyticsEventTracker, public IInitializable
{
public:
    FirebaseAnalyticsEventTracker(services::AnalyticsSdk& sdk, IFirebaseInitializer& initializer, IUserModel& userModel,
                                  CancellationToken lifetime)
        : _sdk(sdk)
        , _initializer(initializer)
        , _userModel(userModel)
        , _lifetime(std::move(lifetime))
    {
    }
    void Initialize() override;
    Task<> TrackEventAsync(AnalyticsEvent analyticsEvent, AnalyticsRecord record) override;
    Task<> TrackClientErrorAsync(std::string analyticsEvent, AnalyticsRecord record) override;

private:
    // The second name is for messages in the log; the first is what the SDK gets.
    Task<> LogAsync(std::string name, std::string_view writtenName, AnalyticsRecord record,
                    std::span<const std::string_view> ignored);
    void SetUserId(const std::string& id);

    services::AnalyticsSdk& _sdk;
    IFirebaseInitializer& _initializer;
    IUserModel& _userModel;
    // Ends the wait for the SDK when it is cancelled.
    CancellationToken _lifetime;
};
}
