/*
 * Declares the album's icon in the lobby and the popup that tells of the event's end. The icon
 * draws on the collection, the active event and two completion services, and a click on it opens
 * one of two popups. All of these are held by reference and must outlive the presenter.
 */
#pragma once

#include "albums/book/album_collections_main_popup_presenter.h"
#include "albums/collection/album_collections_completed_services.h"
#include "lobby/icons/event_icon_presenter.h"

namespace velmora
{
// Tells that the album's event is over.
class AlbumCollectionsEventEndPopupPresenter : public BaseWindowPresenter<>
{
public:
    // Brings nothing of its own but the window's name; the rest of its behaviour comes from the
    // base.
    explicit AlbumCollectionsEventEndPopupPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "AlbumCollectionsEventEndPopup")
    {
    }
};

// The album's icon in the lobby: how long its event goes on, and how many cards nobody has looked at yet, or "!" when a
// reward waits. It leads to the album.
class AlbumCollectionsEventStatusPanelPresenter : public EventIconPresenter<>
{
public:
    // Slot and Column can be passed to the base before any member is set up, because they are
    // compile-time constants.
    AlbumCollectionsEventStatusPanelPresenter(UIFrame& frame, LobbyTopIconsController& icons,
                                              AlbumCollectionsMainPopupPresenter& mainPopup,
                                              AlbumCollectionsEventEndPopupPresenter& endPopup,
                                              AlbumCollectionsEventModel& collection,
                                              AlbumCollectionsActiveEventModel& activeEvent,
                                              const AlbumCollectionsCompletedSetsService& sets,
                                              const AlbumCollectionsAlbumCompletedService& album)
        : EventIconPresenter(frame, icons, "AlbumCollectionsEventStatusPanel", Slot, Column)
        , _icons(icons)
        , _mainPopup(mainPopup)
        , _endPopup(endPopup)
        , _collection(collection)
        , _activeEvent(activeEvent)
        , _sets(sets)
        , _album(album)
    {
    }

protected:
    void InitView() override;
    // Also takes the icon out of its place in the lobby's column, after the base has done its own
    // part.
    void UnsubscribeFromView() override;

private:
    static constexpr auto AttentionSign = "!";
    // Slot and Column are used twice, to register the icon and to remove it. Both uses must name
    // the same place, or the icon's entry would stay behind.
    static constexpr auto Slot = FeatureTopPanel::AlbumCollections;
    static constexpr auto Column = Side::Left;

    void ShowTimeLeft();
    void ShowIndication();
    // Gives "!" for a waiting reward, else the number of unseen cards as text, else an empty text.
    std::string Indication() const;
    void OnClicked();

    // The base gets it as well; it is kept here for the removal in UnsubscribeFromView.
    LobbyTopIconsController& _icons;
    AlbumCollectionsMainPopupPresenter& _mainPopup;
    AlbumCollectionsEventEndPopupPresenter& _endPopup;
    AlbumCollectionsEventModel& _collection;
    AlbumCollectionsActiveEventModel& _activeEvent;
    // This and the album's service are only read, to learn whether a reward waits.
    const AlbumCollectionsCompletedSetsService& _sets;
    const AlbumCollectionsAlbumCompletedService& _album;
};
}
