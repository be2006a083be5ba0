#pragma once

#include "config/remote/remote_config_provider.h"
#include "config/remote/remote_configs_downloader.h"
#include "config/tables/csv_parser.h"
#include "engine/container/lifecycle.h"

#include <algorithm>
#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// Reads one configuration file into its feature: when its container starts, if the file is there, and again after
// every download. Consumers read in the order in which they were bound. Where a server has spoilt the file, the one
// that came with the game helps out.
class BaseRemoteConfigInitializer : public IInitializable
{
public:
    void Initialize() override;

protected:
    BaseRemoteConfigInitializer(std::string configName, IRemoteConfigProvider& remoteConfigProvider,
                                IRemoteConfigsDownloader& remoteConfigsDownloader)
        : _configName(std::move(configName))
        , _remoteConfigProvider(remoteConfigProvider)
        , _remoteConfigsDownloader(remoteConfigsDownloader)
    {
    }
    virtual void ParseConfig(const std::string& config) = 0;
    const std::string& ConfigName() const { return _configName; }

    // The rows of a table. One that can't be read is left out, or is the game's own where that has the same; when none
    // can be read, all are the game's own.
    template <class Row>
    std::vector<Row> ReadRows(const std::string& config,
                              bool (*isSame)(const Row& spoilt, const Row& own) = nullptr) const
    {
        std::optional<std::vector<Row>> own;
        auto rows = CSVParser::ParseAndMend<Row>(
            config, _configName,
            [&](Row& spoilt)
            {
                if (!own)
                    own = CSVParser::Parse<Row>(ReadPackaged().value_or(""), _configName);
                auto found = std::ranges::find_if(*own, [&](auto& row) { return isSame && isSame(spoilt, row); });
                if (found == own->end())
                    return false;
                spoilt = *found;
                return true;
            });
        return rows.empty() && own ? *own : rows;
    }

private:
    void OnConfigDownloaded(const bool& isConfigDownloaded);
    void Read(bool isRequired);
    std::optional<std::string> ReadPackaged() const;

    bool _hasRead = false;
    std::string _configName;
    IRemoteConfigProvider& _remoteConfigProvider;
    IRemoteConfigsDownloader& _remoteConfigsDownloader;
};
}
