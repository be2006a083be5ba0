#pragma once

#include "albums/collection/album_collections_completed_services.h"
#include "economy/goods/goods_service.h"

namespace velmora
{
// Another album begins. What the player has finished in the last one and hasn't collected is theirs then, also when the
// schedule has forgotten it.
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

    // It may be the same as before. The other file says what its sets bring.
    void Begin(const std::string& albumFile, const std::string& rewardsFile);

private:
    void GiveUncollected();

    const AlbumCollectionsConfigService& _configs;
    AlbumCollectionsEventModel& _collection;
    const AlbumCollectionsCompletedSetsService& _sets;
    GoodsService& _goods;
};
}
