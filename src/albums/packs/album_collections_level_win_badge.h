#pragma once

#include "albums/cards/album_collections_cards_pack_view_config.h"
#include "albums/collection/album_collections_event_model.h"
#include "round/indication/level_popup_indication_panel.h"

namespace velmora
{
// The pack that the level is worth, as a badge on the windows before and after it.
class AlbumCollectionsLevelWinBadge : public ILevelWinBadge
{
public:
    AlbumCollectionsLevelWinBadge(const AlbumCollectionsActiveEventModel& activeEvent,
                                  const AlbumCollectionsCardsPackViewConfig& packs)
        : _activeEvent(activeEvent)
        , _packs(packs)
    {
    }
    std::optional<Template<>> FindBadge(LevelDifficulty difficulty, int tries) const override;

private:
    const AlbumCollectionsActiveEventModel& _activeEvent;
    const AlbumCollectionsCardsPackViewConfig& _packs;
};
}
