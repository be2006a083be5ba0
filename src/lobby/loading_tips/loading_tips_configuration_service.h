#pragma once

#include "config/environments/url_paths.h"
#include "config/remote/base_remote_config_initializer.h"
#include "lobby/loading_tips/loading_tip.h"

#include <vector>

namespace velmora
{
// All tips there are, and the table that says whom they are for.
class LoadingTipsConfigurationService
{
public:
    LoadingTipsConfigurationService();

    std::vector<LoadingTipConfiguration> TipsConfigurations;
    // Null when nobody has written it yet.
    const LoadingTipConfigEntry* GetTipEditorConfig(LoadingTip tip) const;

private:
    std::vector<LoadingTipConfigEntry> _entries;
};

class LoadingTipsConfigurationInitializer : public TableInitializer<LoadingTipConfiguration>
{
public:
    LoadingTipsConfigurationInitializer(RemoteConfigFiles& files, LoadingTipsConfigurationService& service)
        : TableInitializer(UrlPaths::LoadingTipsConfig, files,
                           [&service](auto rows) { service.TipsConfigurations = std::move(rows); })
    {
    }
};
}
