/*
 * Turns the album's tables into configs and hands them out by file name. The three getters take
 * the same path: each looks in its own map, else reads the table through _files, stores the result
 * and returns a reference or pointer into the map. A table that can't be read isn't stored, so the
 * next call tries again. Schedule rows go through ProduceConfigFromRaw instead and only carry the
 * file names that the getters are later asked with.
 */
#include "albums/config/album_collections_config_service.h"

#include "economy/goods/group_goods.h"

#include <algorithm>

namespace velmora
{
AlbumCollectionsEventConfig
AlbumCollectionsConfigService::ProduceConfigFromRaw(DateTime startDate,
                                                    const AlbumCollectionsEventRawConfig& rawConfig) const
{
    AlbumCollectionsEventConfig config;
    // The start in ticks serves as the id: moving an event's start gives it a new id, and two
    // events with the same start would share one.
    config.Id = startDate.Ticks();
    config.StartDate = startDate;
    // The row must have a duration by now, as value() has no default to fall back on.
    config.Duration = rawConfig.Duration.value();
    config.AlbumFile = rawConfig.AlbumFile;
    config.RewardsFile = rawConfig.RewardsFile;
    config.CardsPacksConfigurationFile = rawConfig.CardsPacksConfigurationFile;
    return config;
}

AlbumCollectionsEventConfig AlbumCollectionsConfigService::ProduceDefaultConfig(std::int64_t eventId) const
{
    throw std::logic_error("There is no album for the event " + std::to_string(eventId));
}

const AlbumCollectionsAlbumConfig& AlbumCollectionsConfigService::GetAlbumConfig(const std::string& albumFile) const
{
    // One empty album stands in for every failed read. It is static, so the reference stays good
    // after the call.
    static const AlbumCollectionsAlbumConfig None;
    if (auto known = _albums.find(albumFile); known != _albums.end())
        return known->second;
    auto rows = _files.TryReadTable<AlbumCollectionsAlbumRawConfig>(albumFile);
    // The album's constructor turns the flat rows into sets here, once per file. A std::map
    // doesn't move its entries, so references handed out earlier survive later inserts.
    return rows ? _albums.emplace(albumFile, *rows).first->second : None;
}

const AlbumCollectionsRewardsConfig&
AlbumCollectionsConfigService::GetRewardsConfig(const std::string& rewardsFile) const
{
    static const AlbumCollectionsRewardsConfig None;
    if (auto known = _rewards.find(rewardsFile); known != _rewards.end())
        return known->second;
    auto rows = _files.TryReadTable<AlbumCollectionsRewardRawConfig>(rewardsFile);
    if (!rows)
        return None;
    auto groups = GatherGoods(std::move(*rows), &AlbumCollectionsRewardRawConfig::SetID);
    return _rewards.emplace(rewardsFile, AlbumCollectionsRewardsConfig{std::move(groups)}).first->second;
}

const AlbumCollectionsCardsPackConfig*
AlbumCollectionsConfigService::GetCardsPackConfig(AlbumCollectionsCardsPackType packType,
                                                  const std::string& cardsPacksFile) const
{
    auto packs = _packs.find(cardsPacksFile);
    if (packs == _packs.end())
    {
        auto rows = _files.TryReadTable<AlbumCollectionsCardsPackConfig>(cardsPacksFile);
        // Null here means that the table couldn't be read; below it means that the table has no
        // such pack.
        if (!rows)
            return nullptr;
        packs = _packs.emplace(cardsPacksFile, std::move(*rows)).first;
    }
    auto pack = std::ranges::find(packs->second, packType, &AlbumCollectionsCardsPackConfig::CardsPackType);
    return pack == packs->second.end() ? nullptr : &*pack;
}

std::optional<AlbumCollectionsCardsPackType>
AlbumCollectionsConfigService::TryGetLevelCompleteReward(LevelDifficulty levelDifficulty, int levelIterationsCount)
{
    using enum AlbumCollectionsCardsPackType;
    // Zero earlier tries count as a first try. Hard gives Gold at 0 and Bronze at 1 or more,
    // SuperHard gives Diamond at 0 and Silver after that; other difficulties give nothing.
    bool isFirstTry = levelIterationsCount == 0;
    if (levelDifficulty == LevelDifficulty::Hard)
        return isFirstTry ? Gold : Bronze;
    if (levelDifficulty == LevelDifficulty::SuperHard)
        return isFirstTry ? Diamond : Silver;
    return {};
}
}
