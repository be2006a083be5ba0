#pragma once

#include "albums/reveal/album_collections_cards_reveal_controller.h"
#include "rooms/completion/room_completer.h"

namespace velmora
{
// A finished room waits with its show until the packs of its gift have been opened. They don't wait for their turn in
// the lobby's line: the room may be what has its turn there.
class AlbumCollectionsRoomCompleterCardsRevealController : public IInitializable
{
public:
    AlbumCollectionsRoomCompleterCardsRevealController(RoomCompleter& room,
                                                       AlbumCollectionsCardsRevealController& reveals,
                                                       CancellationToken lifetimeToken)
        : _room(room)
        , _reveals(reveals)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;

private:
    void OnRoomCompleting(IDeferredInvocation& completing) { Forget(RevealCardsAsync(completing.Lock())); }
    Task<> RevealCardsAsync(Disposable hold);

    RoomCompleter& _room;
    AlbumCollectionsCardsRevealController& _reveals;
    CancellationToken _lifetimeToken;
};
}
