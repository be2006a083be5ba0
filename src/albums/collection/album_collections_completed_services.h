#pragma once

#include "albums/collection/album_collections_event_model.h"

namespace velmora
{
// The sets whose cards are all there and whose reward is still to be claimed.
class AlbumCollectionsCompletedSetsService
{
public:
    AlbumCollectionsCompletedSetsService(const AlbumCollectionsActiveEventModel& activeEvent,
                                         const AlbumCollectionsEventModel& collection)
        : _activeEvent(activeEvent)
        , _collection(collection)
    {
    }

    // In the album's order. None while no event goes on.
    std::vector<std::string> FinishedUncollectedSetsIds() const
    {
        return FinishedUncollectedSetsIds(_activeEvent.Album());
    }
    std::vector<std::string> FinishedUncollectedSetsIds(const AlbumCollectionsAlbumConfig& album) const;

private:
    const AlbumCollectionsActiveEventModel& _activeEvent;
    const AlbumCollectionsEventModel& _collection;
};

// Whether the album's own reward can be claimed: those of all its sets were.
class AlbumCollectionsAlbumCompletedService
{
public:
    AlbumCollectionsAlbumCompletedService(const AlbumCollectionsActiveEventModel& activeEvent,
                                          const AlbumCollectionsEventModel& collection)
        : _activeEvent(activeEvent)
        , _collection(collection)
    {
    }

    bool IsAlbumReadyToComplete() const;

private:
    const AlbumCollectionsActiveEventModel& _activeEvent;
    const AlbumCollectionsEventModel& _collection;
};
}
