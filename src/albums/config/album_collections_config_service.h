#pragma once

#include "albums/config/album_collections_album_config.h"
#include "albums/config/album_collections_event_config.h"
#include "config/environments/url_paths.h"
#include "config/live_events/time_limited_event_config_initializer.h"
#include "level/records/level_vo.h"

#include <map>

namespace velmora
{
// When there is an album to fill, and all that its tables say. Each table is read when it is first asked for, by its
// file's name; one that isn't there is empty until it comes.
class AlbumCollectionsConfigService
    : public TimeLimitedEventConfigService<AlbumCollectionsEventRawConfig, AlbumCollectionsEventConfig>
{
public:
    AlbumCollectionsConfigService(IPlayerPrefsRepository& preferences, const RemoteConfigFiles& files)
        : TimeLimitedEventConfigService("AlbumCollections.ForceEventActive", preferences)
        , _files(files)
    {
    }

    const AlbumCollectionsAlbumConfig& GetAlbumConfig(const std::string& albumFile) const;
    const AlbumCollectionsRewardsConfig& GetRewardsConfig(const std::string& rewardsFile) const;
    // Null when the table knows no such pack.
    const AlbumCollectionsCardsPackConfig* GetCardsPackConfig(AlbumCollectionsCardsPackType packType,
                                                              const std::string& cardsPacksFile) const;
    // The pack that a won level is worth. `levelIterationsCount` are the tries before the one that won.
    static std::optional<AlbumCollectionsCardsPackType> TryGetLevelCompleteReward(LevelDifficulty levelDifficulty,
                                                                                  int levelIterationsCount);

protected:
    AlbumCollectionsEventConfig ProduceConfigFromRaw(DateTime startDate,
                                                     const AlbumCollectionsEventRawConfig& rawConfig) const override;
    AlbumCollectionsEventConfig ProduceDefaultConfig(std::int64_t eventId) const override;

private:
    template <class T>
    using ByFile = std::map<std::string, T, std::less<>>;

    const RemoteConfigFiles& _files;
    mutable ByFile<AlbumCollectionsAlbumConfig> _albums;
    mutable ByFile<AlbumCollectionsRewardsConfig> _rewards;
    mutable ByFile<std::vector<AlbumCollectionsCardsPackConfig>> _packs;
};

class AlbumCollectionsConfigInitializer : public TimeLimitedEventConfigInitializer<AlbumCollectionsEventRawConfig>
{
public:
    AlbumCollectionsConfigInitializer(RemoteConfigFiles& files, AlbumCollectionsConfigService& service)
        : TimeLimitedEventConfigInitializer(UrlPaths::AlbumCollectionsEventsConfig, files, service)
    {
    }

protected:
    std::vector<AlbumCollectionsEventRawConfig>
    BuildEventConfiguration(std::vector<AlbumCollectionsEventRawConfig> rows) const override
    {
        return rows;
    }
    bool EventCustomValidation(const AlbumCollectionsEventRawConfig&) const override { return true; }
};
}
