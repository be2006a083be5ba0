/*
 * Offers console options that fill sets, force the album's popup or clear the collection, and
 * carries them out. The number field and both set buttons share _setId: the random button writes
 * its choice there and then goes the way of CompleteSet. Cards reach the collection through
 * CollectCards, while the popup is asked for at its controller and then waited for.
 */
#include "albums/debug/album_collections_debug_options.h"

#include "engine/console/console.h"
#include "engine/text/numbers.h"
#include "foundation/random/random_number_generator.h"
#include "ui/presenter_waits.h"

namespace velmora
{
std::vector<ConsoleOption> AlbumCollectionsCompletedFlowDebugOptionsModel::ConsoleOptions()
{
    constexpr auto Category = "CardsPacks";
    auto setId = Number(Category, "SetId", [this] { return _setId; }, [this](int id) { _setId = id; });
    setId.min = 1;
    setId.max = 7;
    return {setId, Button(Category, "CompleteSelectedSet", [this] { CompleteSet(); }),
            Button(Category, "CompleteRandomSet", [this] { CompleteRandomSet(); }),
            Button(Category, "ForceAlbumCompletedPopup", [this] { Forget(ForceAlbumCompletedPopupAsync()); }),
            Button(Category, "ClearAll", [this] { _collection.ClearData(); })};
}

void AlbumCollectionsCompletedFlowDebugOptionsModel::CompleteSet()
{
    // Set ids are text, so 3 looks for "3". When the album has no such set, nothing is collected.
    if (auto* set = _activeEvent.Album().FindSet(std::to_string(_setId)))
        _collection.CollectCards(set->Cards);
}

void AlbumCollectionsCompletedFlowDebugOptionsModel::CompleteRandomSet()
{
    if (!_activeEvent.IsActive())
        return;
    Console::SetVisible(false);
    auto claimed = _collection.CollectedSetsIds();
    std::vector<std::string> left;
    for (auto& set : _activeEvent.Album().Sets)
        if (!claimed.Contains(set.ID))
            left.push_back(set.ID);
    // Next is given the number of sets left, so there must be at least one from here on.
    if (left.empty())
        return;
    auto& chosen = left[RandomNumberGeneratorProvider::Instance->Next(static_cast<int>(left.size()))];
    // The choice goes through _setId because CompleteSet reads it from there; "4" becomes 4, and
    // the number field shows it too.
    _setId = ParseNumber<int>(chosen).value_or(_setId);
    CompleteSet();
}

Task<> AlbumCollectionsCompletedFlowDebugOptionsModel::ForceAlbumCompletedPopupAsync()
{
    constexpr double LongestSeconds = 10;
    if (!_activeEvent.IsActive())
        co_return;
    Console::SetVisible(false);
    // The flag is cleared before the popup is asked for and again once the waits are over, so a
    // forced showing doesn't leave the album marked as completed.
    _collection.SetFullyCollected(false);
    _albumCompleted.ShowAlbumCompleted();
    co_await WaitWindowOpenedAsync(_albumCompletedPopup, LongestSeconds);
    co_await WaitWindowClosedAsync(_albumCompletedPopup, LongestSeconds);
    // The real one is still to come.
    _collection.SetFullyCollected(false);
}
}
