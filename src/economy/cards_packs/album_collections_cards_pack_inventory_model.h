#pragma once

#include "economy/goods/goods_type.h"
#include "engine/base/ordered_map.h"
#include "foundation/preferences/player_prefs_enumerable_repository.h"

namespace velmora
{
// The packs of cards that the player hasn't opened yet.
class AlbumCollectionsCardsPackInventoryModel
{
public:
    explicit AlbumCollectionsCardsPackInventoryModel(IPlayerPrefsRepository& preferences);

    Event<AlbumCollectionsCardsPackType, int, int> AmountChanged; // from so many to so many

    int GetAmount(AlbumCollectionsCardsPackType cardsPackType) const;
    // False when there aren't so many to take. Then nothing changes.
    bool TryChangeAmount(AlbumCollectionsCardsPackType cardsPackType, int delta);
    // Those of which there is at least one.
    std::vector<AlbumCollectionsCardsPackType> AvailableTypes() const;
    bool HasAvailablePacks() const { return !AvailableTypes().empty(); }

private:
    // In the order in which the player got to know them.
    OrderedMap<AlbumCollectionsCardsPackType, int> Read() const;

    PlayerPrefsEnumerableRepository<std::pair<AlbumCollectionsCardsPackType, int>> _saved;
};
}
