/*
 * Connects a pack that is being opened with the popup that shows it. Whoever opens the popup fills
 * the properties: what to draw, which cards are new, and what to do on collecting. The presenter
 * only draws and calls back, and doesn't touch the collection or the inventory itself.
 */
#pragma once

#include "albums/cards/album_collections_sets_config.h"
#include "albums/lobby/album_collections_event_status_panel_presenter.h"
#include "albums/reveal/album_collections_cards_reveal_popup.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
// A pack that is being opened.
struct AlbumCollectionsCardsRevealPopupProperties : WindowProperties
{
    AlbumCollectionsCardsPackType CardsPack = AlbumCollectionsCardsPackType::None;
    // Shown in this order, one view for each entry.
    std::vector<AlbumCollectionsAlbumCardPayload> Cards;
    std::vector<std::string> UnseenCardsIds; // those that the player hasn't got yet
    // Called once: puts the cards into the album and takes the pack away.
    std::function<void()> Collect;
};

class AlbumCollectionsCardsRevealPopupPresenter
    : public BaseWindowPresenter<AlbumCollectionsCardsRevealPopup, AlbumCollectionsCardsRevealPopupProperties>
{
public:
    AlbumCollectionsCardsRevealPopupPresenter(UIFrame& frame, const AlbumCollectionsCardsPackViewConfig& packs,
                                              const AlbumCollectionsSetsConfig& looks,
                                              const AlbumCollectionsActiveEventModel& activeEvent,
                                              const AlbumCollectionsEventStatusPanelPresenter& statusPanel)
        : BaseWindowPresenter(frame, ScreenIds::AlbumCollectionsCardsRevealPopup)
        , _packs(packs)
        , _looks(looks)
        , _activeEvent(activeEvent)
        , _statusPanel(statusPanel)
    {
    }

protected:
    // Creates the views for the pack and its cards, and throws if the active album no longer has
    // the set of one of them.
    void InitView() override;

private:
    void OnCollectClicked();
    // Waits for the cards to fly away, then continues if the window is still open.
    Task<> CollectAsync();

    const AlbumCollectionsCardsPackViewConfig& _packs;
    const AlbumCollectionsSetsConfig& _looks;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    const AlbumCollectionsEventStatusPanelPresenter& _statusPanel;
};
}
