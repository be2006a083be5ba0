#pragma once

#include "albums/collection/album_collections_next_album.h"
#include "albums/lobby/album_collections_event_status_panel_presenter.h"

namespace velmora
{
// Brings the icon into the lobby when an event begins. It stays until the player has read that the event is over.
class AlbumCollectionsController : public IInitializable
{
public:
    AlbumCollectionsController(AlbumCollectionsActiveEventModel& activeEvent, AlbumCollectionsNextAlbum& nextAlbum,
                               AlbumCollectionsEventStatusPanelPresenter& statusPanel,
                               AlbumCollectionsEventEndPopupPresenter& endPopup)
        : _activeEvent(activeEvent)
        , _nextAlbum(nextAlbum)
        , _statusPanel(statusPanel)
        , _endPopup(endPopup)
    {
    }
    void Initialize() override;

private:
    void ShowIcon();
    void OnActivated();
    void OnEndPopupOpening();

    AlbumCollectionsActiveEventModel& _activeEvent;
    AlbumCollectionsNextAlbum& _nextAlbum;
    AlbumCollectionsEventStatusPanelPresenter& _statusPanel;
    AlbumCollectionsEventEndPopupPresenter& _endPopup;
};
}
