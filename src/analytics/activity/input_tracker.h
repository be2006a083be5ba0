#pragma once

#include "analytics/send_analytics_controller.h"
#include "engine/container/lifecycle.h"
#include "foundation/features/feature_switches.h"

namespace velmora
{
// Reports where on the screen the player's finger comes down and is lifted.
class InputTracker : public ITickable
{
public:
    InputTracker(ISendAnalyticsController& sendAnalyticsController, const IFeatureSwitches& features)
        : _sendAnalyticsController(sendAnalyticsController)
        , _features(features)
    {
    }
    void Tick() override;

private:
    ISendAnalyticsController& _sendAnalyticsController;
    const IFeatureSwitches& _features;
};
}
