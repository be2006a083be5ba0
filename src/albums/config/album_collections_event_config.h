#pragma once

#include "config/live_events/event_configs.h"

#include <string>

namespace velmora
{
// A row of the album's schedule: when cards can be collected, and for which album.
struct AlbumCollectionsEventRawConfig : EventRawConfig
{
    std::string AlbumFile;
    std::string RewardsFile;
    std::string CardsPacksConfigurationFile;

    static void Describe(Columns<AlbumCollectionsEventRawConfig>& columns);
};

struct AlbumCollectionsEventConfig : EventConfig
{
    std::string AlbumFile;
    std::string RewardsFile;
    std::string CardsPacksConfigurationFile;
};
}
