/*
 * Finds the template of the pack that a level is worth, or nothing while no event is active or the
 * difficulty brings no pack.
 */
#include "albums/packs/album_collections_level_win_badge.h"

namespace velmora
{
std::optional<Template<>> AlbumCollectionsLevelWinBadge::FindBadge(LevelDifficulty difficulty, int tries) const
{
    auto pack = AlbumCollectionsConfigService::TryGetLevelCompleteReward(difficulty, tries);
    if (!pack || !_activeEvent.IsActive())
        return {};
    return Template<>(_packs.GetTemplate(*pack).Name());
}
}
