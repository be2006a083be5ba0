#pragma once

#include "albums/lobby/album_collections_event_status_panel_presenter.h"
#include "ui/lobby/lobby_initialized_actions_queue.h"

namespace velmora
{
// What the album has to show in the lobby: packs to open and rewards to collect. It has its turn in the lobby's line,
// when the album's icon is there for all that flies to it, and is left out when its event has ended meanwhile.
class AlbumCollectionsTurns
{
public:
    using Step = LobbyInitializedActionsQueue::Step;

    AlbumCollectionsTurns(LobbyInitializedActionsQueue& queue, AlbumCollectionsEventStatusPanelPresenter& statusPanel,
                          const AlbumCollectionsActiveEventModel& activeEvent)
        : _queue(queue)
        , _statusPanel(statusPanel)
        , _activeEvent(activeEvent)
    {
    }

    void Enqueue(Step show, LobbyInitializedActionsQueue::Priority priority);
    // Now, without the line.
    Task<> ShowAsync(Step show, CancellationToken token);

    // Packs are also opened without the line, and then what they bring mustn't lie over them: who shows something waits
    // for this, and keeps it until it has gone.
    Task<std::shared_ptr<void>> TakeStageAsync(CancellationToken token);

private:
    Task<> ShowAsync(Step show, std::string albumFile, CancellationToken token);

    LobbyInitializedActionsQueue& _queue;
    AlbumCollectionsEventStatusPanelPresenter& _statusPanel;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    std::weak_ptr<void> _stage; // taken while somebody keeps it
};
}
