/*
 * Holds a room's completion back while packs are revealed: the hold is a coroutine parameter, so
 * it lives until the reveals have ended.
 */
#include "albums/reveal/album_collections_room_completer_cards_reveal_controller.h"

namespace velmora
{
void AlbumCollectionsRoomCompleterCardsRevealController::Initialize()
{
    _room.BeforeCompleting.Add(this, &AlbumCollectionsRoomCompleterCardsRevealController::OnRoomCompleting);
}

Task<> AlbumCollectionsRoomCompleterCardsRevealController::RevealCardsAsync([[maybe_unused]] Disposable hold)
{
    co_await _reveals.RevealAllAvailableAsync(_lifetimeToken);
}
}
