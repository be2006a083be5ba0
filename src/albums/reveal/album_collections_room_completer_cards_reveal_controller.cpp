#include "albums/reveal/album_collections_room_completer_cards_reveal_controller.h"

#include "engine/tasks/waits.h"

namespace velmora
{
void AlbumCollectionsRoomCompleterCardsRevealController::Initialize()
{
    _room.BeforeCompleting.Add(this, &AlbumCollectionsRoomCompleterCardsRevealController::OnRoomCompleting);
}

Task<> AlbumCollectionsRoomCompleterCardsRevealController::RevealCardsAsync([[maybe_unused]] Disposable hold)
{
    // Some may be left from the tournaments' screen, where nobody puts them into the line.
    if (!_reveals.IsRevealing())
        _reveals.TryRevealAllAvailable();
    if (_reveals.IsRevealing())
        co_await WaitUntil([this] { return !_reveals.IsRevealing() || !_queue.IsExecuting(); }, _lifetimeToken);
}
}
