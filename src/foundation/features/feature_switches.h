#pragma once

#include "engine/events/event.h"
#include "foundation/features/feature_type.h"

namespace velmora
{
// What is switched on for this player now, for folders that come before the tables that decide it.
class IFeatureSwitches
{
public:
    virtual ~IFeatureSwitches() = default;

    Event<FeatureType, bool> FeatureStateChanged;
    virtual bool IsFeatureEnabled(FeatureType featureType) const = 0;
};
}
