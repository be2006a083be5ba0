#pragma once

#include "config/common/common_remote_config.h"
#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "level/features/features_model.h"
#include "level/records/levels_repository.h"

namespace velmora
{
// The features switched for this player's group; what else their rows ask is judged at each question.
class FeaturesInitializer : public BaseRemoteConfigInitializer
{
public:
    FeaturesInitializer(const UrlPaths& paths, IRemoteConfigProvider& provider, IRemoteConfigsDownloader& downloader,
                        IFeaturesModel& features, UserGroupAvailabilityRule& userGroup)
        : BaseRemoteConfigInitializer(paths.FeaturesConfig, provider, downloader)
        , _features(features)
        , _userGroup(userGroup)
    {
    }

private:
    void ParseConfig(const std::string& config) override;
    IFeaturesModel& _features;
    UserGroupAvailabilityRule& _userGroup;
};

class CommonRemoteConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    CommonRemoteConfigInitializer(const UrlPaths& paths, IRemoteConfigProvider& provider,
                                  IRemoteConfigsDownloader& downloader, ICommonRemoteConfig& common,
                                  ConfigAvailabilityValidator& validator)
        : BaseRemoteConfigInitializer(paths.CommonConfig, provider, downloader)
        , _common(common)
        , _validator(validator)
    {
    }

private:
    void ParseConfig(const std::string& config) override;
    ICommonRemoteConfig& _common;
    ConfigAvailabilityValidator& _validator;
};

// The released levels that are meant for this player.
class LevelsConfigInitializer : public BaseRemoteConfigInitializer
{
public:
    LevelsConfigInitializer(const UrlPaths& paths, IRemoteConfigProvider& provider,
                            IRemoteConfigsDownloader& downloader, ILevelsRepository& levels,
                            UserPropertiesConfigAvailabilityRule& userProperties)
        : BaseRemoteConfigInitializer(paths.LevelsOrderConfig, provider, downloader)
        , _levels(levels)
        , _userProperties(userProperties)
    {
    }

private:
    void ParseConfig(const std::string& config) override;
    ILevelsRepository& _levels;
    UserPropertiesConfigAvailabilityRule& _userProperties;
};
}
