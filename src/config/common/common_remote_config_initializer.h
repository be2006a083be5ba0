#pragma once

#include "config/common/common_remote_config.h"
#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"

namespace velmora
{
class CommonRemoteConfigInitializer : public TableInitializer<CommonConfigEntry>
{
public:
    CommonRemoteConfigInitializer(RemoteConfigFiles& files, ICommonRemoteConfig& common)
        : TableInitializer(UrlPaths::CommonConfig, files, [&](auto rows) { common.SetConfigEntries(rows); })
    {
    }
};
}
