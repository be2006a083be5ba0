#include "albums/collection/album_collections_completed_services.h"

#include <algorithm>

namespace velmora
{
std::vector<std::string>
AlbumCollectionsCompletedSetsService::FinishedUncollectedSetsIds(const AlbumCollectionsAlbumConfig& album) const
{
    std::vector<std::string> finished;
    auto claimed = _collection.CollectedSetsIds();
    auto cards = _collection.CollectedTotalCardsIds();
    for (auto& set : album.Sets)
        if (!claimed.Contains(set.ID) &&
            std::ranges::all_of(set.Cards, [&](auto& card) { return cards.Contains(card.CardId); }))
            finished.push_back(set.ID);
    return finished;
}

bool AlbumCollectionsAlbumCompletedService::IsAlbumReadyToComplete() const
{
    if (_collection.FullyCollected())
        return false;
    auto& sets = _activeEvent.Album().Sets;
    // Without any, its table is missing or no event goes on: nothing is to be given away for that.
    return !sets.empty() && _collection.CollectedSetsIds().size() >= std::ssize(sets);
}
}
