#pragma once

#include "albums/collection/album_collections_event_model.h"

namespace velmora
{
// Draws the cards of a pack out of the whole album, also those that the player has. A pack never holds a card twice,
// and at least one is as rare as the pack.
class AlbumCollectionsCardsPackExtractor
{
public:
    explicit AlbumCollectionsCardsPackExtractor(const AlbumCollectionsActiveEventModel& activeEvent)
        : _activeEvent(activeEvent)
    {
    }

    // In the order in which they were drawn. None while no event goes on, or when the tables can't fill the pack.
    std::vector<AlbumCollectionsAlbumCardPayload> Extract(AlbumCollectionsCardsPackType packType) const;

private:
    const AlbumCollectionsActiveEventModel& _activeEvent;
};
}
