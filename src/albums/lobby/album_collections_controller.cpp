/*
 * Ties the album's icon in the lobby to its event. Activation prepares the album and brings the
 * icon, the opening of the end popup closes it, and a closed panel asks once more whether an event
 * is on.
 */
#include "albums/lobby/album_collections_controller.h"

namespace velmora
{
void AlbumCollectionsController::Initialize()
{
    _activeEvent.Activated.Add(this, &AlbumCollectionsController::OnActivated);
    _endPopup.WindowOpening.Add(this, &AlbumCollectionsController::OnEndPopupOpening);
    // The next event may have begun while it went.
    _statusPanel.PanelClosed.Add(this, &AlbumCollectionsController::ShowIcon);
}

void AlbumCollectionsController::ShowIcon()
{
    // Both activation and a closed panel lead here, so an icon that is open or on its way isn't
    // opened a second time.
    if (_activeEvent.IsActive() && !IsOpenOrOpening(_statusPanel.ViewOpeningStatus()))
        Forget(_statusPanel.ShowIconAsync());
}

void AlbumCollectionsController::OnActivated()
{
    // Before anybody looks into the collection.
    _nextAlbum.Begin(_activeEvent.AlbumFile(), _activeEvent.Configuration()->RewardsFile);
    ShowIcon();
}

void AlbumCollectionsController::OnEndPopupOpening()
{
    if (IsOpenOrOpening(_statusPanel.ViewOpeningStatus()))
        _statusPanel.ClosePanel();
}
}
