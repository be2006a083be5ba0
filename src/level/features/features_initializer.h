#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "level/features/features_model.h"

namespace velmora
{
// The features switched for this player's group; what else their rows ask is judged at each question.
class FeaturesInitializer : public BaseRemoteConfigInitializer
{
public:
    FeaturesInitializer(RemoteConfigFiles& files, IFeaturesModel& features, UserGroupAvailabilityRule& userGroup)
        : BaseRemoteConfigInitializer(UrlPaths::FeaturesConfig, files)
        , _features(features)
        , _userGroup(userGroup)
    {
    }

private:
    void ParseConfig(const std::string& config) override
    {
        auto rows = ReadRows<FeatureConfigPayload>(config);
        std::erase_if(rows, [&](auto& row) { return !row.FeatureType || !_userGroup.IsAvailable(row); });
        _features.SetFeatureConfigPayloads(std::move(rows));
    }
    IFeaturesModel& _features;
    UserGroupAvailabilityRule& _userGroup;
};
}
