/*
 * Keeps the album's icon up to date and decides where a click leads. InitView subscribes to the
 * event and the collection, then fills the view once by hand; from then on each change redraws
 * either the time or the badge. The badge is worked out anew from the collection every time, so no
 * count is stored that could go stale.
 */
#include "albums/lobby/album_collections_event_status_panel_presenter.h"

#include <algorithm>

namespace velmora
{
void AlbumCollectionsEventStatusPanelPresenter::InitView()
{
    using Presenter = AlbumCollectionsEventStatusPanelPresenter;
    Listen(View()->Button().Clicked, &Presenter::OnClicked);
    Listen(_activeEvent.Activated, &Presenter::ShowTimeLeft);
    Listen(_activeEvent.Deactivated, &Presenter::ShowTimeLeft);
    Listen(_collection.CollectedTotalCardsIdsChanged, &Presenter::ShowIndication);
    Listen(_collection.CollectedSeenCardsIdsChanged, &Presenter::ShowIndication);
    Listen(_collection.CollectedSetsIdsChanged, &Presenter::ShowIndication);
    Listen(_collection.FullyCollectedChanged, &Presenter::ShowIndication);
    // Subscriptions only tell of later changes, so the present state has to be drawn here.
    ShowTimeLeft();
    ShowIndication();
}

void AlbumCollectionsEventStatusPanelPresenter::UnsubscribeFromView()
{
    EventIconPresenter::UnsubscribeFromView();
    // The next event brings a new one.
    _icons.Remove({.Slot = Slot, .Side = Column});
}

void AlbumCollectionsEventStatusPanelPresenter::ShowTimeLeft()
{
    // Without an active event the time left is zero, and the configuration isn't asked.
    View()->TimeLeft().SetTimeLeft(_activeEvent.IsActive() ? _activeEvent.Configuration()->TimeLeftToEndEvent()
                                                           : TimeSpan());
}

void AlbumCollectionsEventStatusPanelPresenter::ShowIndication()
{
    View()->SetBadge(Indication());
}

std::string AlbumCollectionsEventStatusPanelPresenter::Indication() const
{
    // A waiting reward goes before the count: with five unseen cards and one finished set to
    // collect, the badge is "!" and not "5".
    if (_album.IsAlbumReadyToComplete() || !_sets.FinishedUncollectedSetsIds().empty())
        return AttentionSign;
    auto seen = _collection.CollectedSeenCardsIds();
    // With cards "0", "4" and "7" collected and only "4" seen, the badge is "2". When all are seen
    // the text is empty.
    auto unseen =
        std::ranges::count_if(_collection.CollectedTotalCardsIds(), [&](auto& id) { return !seen.Contains(id); });
    return unseen > 0 ? std::to_string(unseen) : "";
}

void AlbumCollectionsEventStatusPanelPresenter::OnClicked()
{
    // A player who has joined still gets to the album after the event's time is up; the end popup
    // is for those who haven't.
    if (_activeEvent.IsActive() || _collection.IsJoinedEvent())
    {
        if (!_mainPopup.IsWindowOpenOrOpening())
            Forget(_mainPopup.TryInstantiateAndOpenWindowAsync());
    }
    else if (!_endPopup.IsWindowOpenOrOpening())
        Forget(_endPopup.TryInstantiateAndOpenWindowAsync());
}
}
