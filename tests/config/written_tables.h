/*
 * Stands in for downloaded configs: a test fills texts, and files reads the tables from there
 * through the same provider interface. Both kinds of download are done at once and fetch nothing.
 */
#pragma once

#include "config/remote/base_remote_config_initializer.h"

#include <map>

namespace velmora
{
// The game's tables as a test writes them, each under its file's name. Rows with "platforms" are for nobody.
class WrittenTables : public IRemoteConfigProvider
{
    struct NoPlatform : IConfigAvailabilityRule
    {
        bool IsAvailable(const AConfigPayload& config) const override { return config.Platforms.empty(); }
        bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override { return IsAvailable(config); }
    } _noPlatform;
    struct NoDownloads : IRemoteConfigsDownloader
    {
        Task<> DownloadConfigsAsync(CancellationToken) override { return DoneTask(); }
        Task<> PreDownloadConfigsAsync(CancellationToken, Validator) override { return DoneTask(); }
    } _noDownloads;

public:
    std::optional<std::string> TryGetConfig(const std::string& name, bool) const override
    {
        auto text = texts.find(name);
        return text == texts.end() ? std::nullopt : std::optional(text->second);
    }

    std::map<std::string, std::string> texts;
    // Holds a pointer to the rule above, as files below holds on to the provider, the downloader
    // and this validator, so their order of declaration matters.
    ConfigAvailabilityValidator validator{All<IConfigAvailabilityRule>{&_noPlatform}};
    RemoteConfigFiles files{*this, _noDownloads, validator};
};
}
