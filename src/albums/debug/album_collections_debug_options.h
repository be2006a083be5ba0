/*
 * Declares the model behind the console options for finishing sets and the album. It holds
 * references to the controller, popup and models that it drives, so they must outlive it. The
 * chosen set is the only state of its own, and it lasts from one button press to the next.
 */
#pragma once

#include "albums/completion/album_collections_completed_controllers.h"
#include "foundation/debug/base_debug_options_model.h"

namespace velmora
{
// Lets developers finish sets and the album without a card.
class AlbumCollectionsCompletedFlowDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    AlbumCollectionsCompletedFlowDebugOptionsModel(AlbumCollectionsAlbumCompletedController& albumCompleted,
                                                   AlbumCollectionsAlbumCompletedPopupPresenter& albumCompletedPopup,
                                                   const AlbumCollectionsActiveEventModel& activeEvent,
                                                   AlbumCollectionsEventModel& collection)
        : _albumCompleted(albumCompleted)
        , _albumCompletedPopup(albumCompletedPopup)
        , _activeEvent(activeEvent)
        , _collection(collection)
    {
    }
    // The options capture this model, so they mustn't be used after it is gone.
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    void CompleteSet();
    void CompleteRandomSet();
    // Goes on over several frames and uses the members after each wait, so the model must live
    // until it ends.
    Task<> ForceAlbumCompletedPopupAsync();

    AlbumCollectionsAlbumCompletedController& _albumCompleted;
    AlbumCollectionsAlbumCompletedPopupPresenter& _albumCompletedPopup;
    const AlbumCollectionsActiveEventModel& _activeEvent;
    AlbumCollectionsEventModel& _collection;
    // Starts at 1, the lowest number that the field allows.
    int _setId = 1;
};
}
