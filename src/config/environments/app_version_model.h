#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "foundation/environments/engine_cloud_build_info_config.h"

namespace velmora
{
class AppVersionModel : public IAppVersionModel
{
public:
    explicit AppVersionModel(const EngineCloudBuildInfoConfig& buildInfo)
        : _appVersion(AppVersion::Parse(buildInfo.Version).value())
    {
    }
    velmora::AppVersion AppVersion() const override { return _appVersion; }

private:
    velmora::AppVersion _appVersion;
};

// A row of the table that lists which versions of the game may still be played, and by whom.
struct ActiveAppVersionConfigPayload : AConfigPayload
{
    static void Describe(Columns<ActiveAppVersionConfigPayload>& columns) { columns.Of<AConfigPayload>(); }
};

// One row that is meant for this game is enough.
class MinimumSupportedAppVersionInitializer : public BaseRemoteConfigInitializer
{
public:
    MinimumSupportedAppVersionInitializer(RemoteConfigFiles& files, IAppVersionModel& appVersion)
        : BaseRemoteConfigInitializer(UrlPaths::ActiveAppVersionsConfig, files)
        , _appVersion(appVersion)
    {
    }

private:
    void ParseConfig(const std::string& config) override
    {
        _appVersion.IsAppVersionSupported = std::ranges::any_of(ReadVitalRows<ActiveAppVersionConfigPayload>(config),
                                                                [this](auto& row) { return IsAvailable(row); });
    }
    IAppVersionModel& _appVersion;
};
}
