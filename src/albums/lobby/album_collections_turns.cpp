#include "albums/lobby/album_collections_turns.h"

#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

namespace velmora
{
void AlbumCollectionsTurns::Enqueue(Step show, LobbyInitializedActionsQueue::Priority priority)
{
    _queue.Enqueue([this, show = std::move(show), albumFile = _activeEvent.AlbumFile()](CancellationToken token)
                   { return ShowAsync(show, albumFile, std::move(token)); }, priority);
}

Task<> AlbumCollectionsTurns::ShowAsync(Step show, CancellationToken token)
{
    return ShowAsync(std::move(show), _activeEvent.AlbumFile(), std::move(token));
}

Task<> AlbumCollectionsTurns::ShowAsync(Step show, std::string albumFile, CancellationToken token)
{
    if (!IsOpenOrOpening(_statusPanel.ViewOpeningStatus()))
        co_return;
    co_await WaitPanelOpenedAsync(_statusPanel, token);
    if (_activeEvent.IsActive() && _activeEvent.AlbumFile() == albumFile)
        co_await show(token);
}

Task<std::shared_ptr<void>> AlbumCollectionsTurns::TakeStageAsync(CancellationToken token)
{
    while (!_stage.expired())
        co_await NextFrame(token);
    auto stage = std::make_shared<int>();
    _stage = stage;
    co_return stage;
}
}
