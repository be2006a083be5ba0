#pragma once

#include "albums/lobby/album_collections_event_status_panel_presenter.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// What the album has to show in the lobby: packs to open and rewards to collect, one at a time. It comes when the
// album's icon is there for all that flies to it, and is left out when its event has ended meanwhile.
class AlbumCollectionsTurns
{
public:
    using Step = LobbyInitializedActionsQueue::Step;

    AlbumCollectionsTurns(UIFrame& frame, LobbyInitializedActionsQueue& queue,
                          AlbumCollectionsEventStatusPanelPresenter& statusPanel,
                          const AlbumCollectionsActiveEventModel& activeEvent)
        : _frame(&frame)
        , _queue(queue)
        , _statusPanel(statusPanel)
        , _activeEvent(activeEvent)
    {
    }

    // In the lobby's line.
    void Enqueue(Step show, LobbyInitializedActionsQueue::Priority priority);
    // The same for what mustn't lie over the popup that brought it.
    void EnqueueAfterPopups(Step show, LobbyInitializedActionsQueue::Priority priority);
    // Now, without the line.
    Task<> ShowAsync(Step show, CancellationToken token);
    // Ends when the player has closed the popups that are open.
    Task<> WaitForPlayerAsync(CancellationToken token) const;
    // Ends when nothing has its turn any more. What has joined the line just now gets it before.
    Task<> WaitForOthersAsync(CancellationToken token) const;

private:
    Task<> ShowAfterPopupsAsync(Step show, std::string albumFile, CancellationToken token);
    Task<> ShowAsync(Step show, std::string albumFile, CancellationToken token);

    Ref<UIFrame> _frame;
    LobbyInitializedActionsQueue& _queue;
    AlbumCollectionsEventStatusPanelPresenter& _statusPanel;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    bool _isShowing = false;
};
}
