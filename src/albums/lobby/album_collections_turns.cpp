/*
 * Lets the album's steps in the lobby run one after another. The lobby's queue or a direct call
 * leads to the private ShowAsync, which waits for _isShowing to clear, takes the turn, waits for
 * the icon and only then runs the step. The album's file name travels along from the moment of the
 * request, so a step for an album that has since been replaced is dropped.
 */
#include "albums/lobby/album_collections_turns.h"

#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

namespace velmora
{
void AlbumCollectionsTurns::Enqueue(Step show, LobbyInitializedActionsQueue::Priority priority)
{
    // The file name is captured now and not when the turn comes, as another album may be active by
    // then.
    _queue.Enqueue([this, show = std::move(show), albumFile = _activeEvent.AlbumFile()](CancellationToken token)
                   { return ShowAsync(show, albumFile, std::move(token)); }, priority);
}

void AlbumCollectionsTurns::EnqueueAfterPopups(Step show, LobbyInitializedActionsQueue::Priority priority)
{
    _queue.Enqueue([this, show = std::move(show), albumFile = _activeEvent.AlbumFile()](CancellationToken token)
                   { return ShowAfterPopupsAsync(show, albumFile, std::move(token)); }, priority);
}

Task<> AlbumCollectionsTurns::WaitForPlayerAsync(CancellationToken token) const
{
    return WaitAllWindowsClosedAsync(_frame, std::move(token));
}

Task<> AlbumCollectionsTurns::WaitForOthersAsync(CancellationToken token) const
{
    // Waits one frame before the first look, so that a step that was asked for just now can take
    // its turn and be seen here.
    do
        co_await NextFrame(token);
    while (_isShowing);
}

Task<> AlbumCollectionsTurns::ShowAfterPopupsAsync(Step show, std::string albumFile, CancellationToken token)
{
    co_await WaitForPlayerAsync(token);
    co_await ShowAsync(std::move(show), std::move(albumFile), std::move(token));
}

Task<> AlbumCollectionsTurns::ShowAsync(Step show, CancellationToken token)
{
    return ShowAsync(std::move(show), _activeEvent.AlbumFile(), std::move(token));
}

Task<> AlbumCollectionsTurns::ShowAsync(Step show, std::string albumFile, CancellationToken token)
{
    // Several steps may wait here at once. Nothing is awaited between the end of the loop and the
    // next line, so the first to wake takes the turn and the others go on waiting.
    while (_isShowing)
        co_await NextFrame(token);
    _isShowing = true;
    // Gives the turn back on every way out, also on the early return and when a wait or the step
    // throws.
    Disposable over([this] { _isShowing = false; });
    if (!IsOpenOrOpening(_statusPanel.ViewOpeningStatus()))
        co_return;
    co_await WaitPanelOpenedAsync(_statusPanel, token);
    // Asked only after the waits, since the event may have ended or changed during them.
    if (_activeEvent.IsActive() && _activeEvent.AlbumFile() == albumFile)
        co_await show(token);
}
}
