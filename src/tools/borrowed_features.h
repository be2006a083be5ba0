#pragma once

#include "level/features/features_model.h"

#include <map>

namespace velmora
{
// Features that a tool switches for a while. Those that it changed are as before afterwards, however often it switched
// them; the others may have been unlocked meanwhile.
class BorrowedFeatures
{
public:
    explicit BorrowedFeatures(IFeaturesModel& features)
        : _features(features)
    {
    }

    void Switch(FeatureType type, bool isOn)
    {
        if (_features.IsFeatureEnabled(type) == isOn)
            return;
        _before.try_emplace(type, !isOn);
        _features.SetFeatureEnabled(type, isOn);
    }
    void GiveBack()
    {
        for (auto [type, wasOn] : std::exchange(_before, {}))
            _features.SetFeatureEnabled(type, wasOn);
    }

private:
    IFeaturesModel& _features;
    std::map<FeatureType, bool> _before;
};
}
