#pragma once

#include "albums/collection/album_collections_completed_services.h"
#include "economy/goods/goods_service.h"

namespace velmora
{
// Another album begins. What the player has finished in the last one and hasn't collected is theirs then.
class AlbumCollectionsNextAlbum
{
public:
    AlbumCollectionsNextAlbum(const AlbumCollectionsConfigService& configs, AlbumCollectionsEventModel& collection,
                              const AlbumCollectionsCompletedSetsService& sets, GoodsService& goods)
        : _configs(configs)
        , _collection(collection)
        , _sets(sets)
        , _goods(goods)
    {
    }

    // Does nothing when it is the same.
    void Begin(const std::string& albumFile);

private:
    GoodsPayloads UncollectedRewards() const;

    const AlbumCollectionsConfigService& _configs;
    AlbumCollectionsEventModel& _collection;
    const AlbumCollectionsCompletedSetsService& _sets;
    GoodsService& _goods;
};
}
