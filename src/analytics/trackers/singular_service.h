#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"
#include "foundation/platform/test_lab_manager.h"

namespace services
{
class AttributionSdk;
}

namespace velmora
{
class IUserModel;

// Tells the attribution SDK of events: purchases and ads in its own terms, and the rest as they are. It stays off
// where developers and test machines play.
class SingularService : public IAnalyticsEventTracker, public IInitializable
{
public:
    SingularService(services::AttributionSdk& sdk, const IUserModel& userModel, const TestLabManager* testLab,
                    CancellationToken lifetime)
        : _sdk(sdk)
        , _userModel(userModel)
        , _testLab(testLab)
        , _lifetime(std::move(lifetime))
    {
    }
    void Initialize() override;
    Task<> TrackEventAsync(AnalyticsEvent analyticsEvent, AnalyticsRecord record) override;

private:
    bool IsOff() const;
    void TrackPurchase(const std::string& name, AnalyticsRecord record);
    void TrackAdRevenue(const AnalyticsRecord& record);

    services::AttributionSdk& _sdk;
    const IUserModel& _userModel;
    const TestLabManager* _testLab;
    CancellationToken _lifetime;
    bool _isInitialized = false;
    bool _userIdWasSet = false;
};
}
