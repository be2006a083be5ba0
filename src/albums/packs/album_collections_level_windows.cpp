/*
 * Shows on the windows before a level and after its loss which pack the level is worth. Both
 * controllers listen for their window's opening and put the shared panel on it when an event is
 * active and the level isn't a regular one. FindBadge supplies the template by the level's
 * difficulty and the tries so far.
 */
#include "albums/packs/album_collections_level_windows.h"

namespace velmora
{
std::optional<Template<>> AlbumCollectionsLevelWinBadge::FindBadge(LevelDifficulty difficulty, int tries) const
{
    auto pack = AlbumCollectionsConfigService::TryGetLevelCompleteReward(difficulty, tries);
    // The pack has to be checked first, as it is dereferenced below.
    if (!pack || !_activeEvent.IsActive())
        return {};
    return Template<>(_packs.GetTemplate(*pack).Name());
}

void AlbumCollectionsLevelIntroController::Initialize()
{
    _window.WindowOpening.Add(this, &AlbumCollectionsLevelIntroController::OnWindowOpening);
}

void AlbumCollectionsLevelIntroController::OnWindowOpening()
{
    // The window may have no level; then no panel is opened.
    auto* level = _window.LevelVo();
    if (_activeEvent.IsActive() && level && level->LevelDifficulty != LevelDifficulty::Regular)
        Forget(_panel.InstantiateAndOpenPanelAsync(nullptr, &_window));
}

void AlbumCollectionsLevelFailedController::Initialize()
{
    _window.WindowOpening.Add(this, &AlbumCollectionsLevelFailedController::OnWindowOpening);
}

void AlbumCollectionsLevelFailedController::OnWindowOpening()
{
    if (_activeEvent.IsActive() && _record.LevelDifficulty != LevelDifficulty::Regular)
        Forget(_panel.InstantiateAndOpenPanelAsync(nullptr, &_window));
}
}
