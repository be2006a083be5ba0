/*
 * Turns some bubbles of the starting grid into blasts while the intro scroll brings their rows
 * into view. OnLevelStart chooses the bubbles, sorts them by row and creates the blasts; each row
 * that comes into view then starts its own replacements. Meanwhile the container's target event
 * handler is off, and _containerStands turns it on again when the scroll or the intro finishes.
 */
#include "round/pre_level_boosters/bag_of_blasts_pre_level_booster_controller.h"

#include "foundation/random/visual_random.h"
#include "grid/bubble_events.h"

#include <algorithm>

namespace velmora
{
namespace
{
// Slower than usual: there is something to see.
constexpr float SecondsPerRow = 0.15f;
// In seconds: 34 rows at 0.15 would take 5.1, more than this allows.
constexpr float LongestScroll = 5;
// The deeper a row lies, the less its bubbles turn at once.
constexpr float FirstRowsSeconds = 0.45f;
constexpr float MostRowsOfDelay = 6;
}

void BagOfBlastsPreLevelBoosterController::OnLevelStart()
{
    auto blast = _level.BagOfBlastsPreLevelBoosterConfig.GetSpawnedGridItemType();
    _introScroll.SetScrollDurationPerRow(SecondsPerRow);
    _introScroll.SetMaxScrollDuration(LongestScroll);
    for (auto& [cell, view] : _replacer.GetBubblesToReplace(CountToSpawn(), false))
    {
        _rowToBubblesToReplaceWithBlasts[cell.y].push_back(view);
        // The blasts are all of one type, so it doesn't matter which bubble gets which; only their
        // number has to match.
        _boostersToReplaceWith.push_back(_replacer.CreateReplacementBubble(blast));
    }
    _introScroll.RowScrolledIntoView.Add(this, &BagOfBlastsPreLevelBoosterController::OnRowScrolledIntoView);
    _introScroll.AnimationFinished.Add(this, &BagOfBlastsPreLevelBoosterController::OnScrollFinished);
    // Whatever becomes of the passing-by, the player doesn't go on without a grid that follows.
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this,
                                   &BagOfBlastsPreLevelBoosterController::OnScrollFinished);
    _container.SetTargetEventHandlerActive(false);
    _containerStands = Disposable([this] { _container.SetTargetEventHandlerActive(true); });
}

int BagOfBlastsPreLevelBoosterController::CountToSpawn() const
{
    // A count set in the level wins, even if it is 0.
    if (auto count = _level.BagOfBlastsPreLevelBoosterConfig.SpawnedBoosterCount)
        return *count;
    auto cells = static_cast<float>(_initialGrid.Repository.GridItemsPerCoordinateStorage().size());
    // The setting is used as a fraction, and the result is cut: 0.05 of 70 cells is 3.5, which
    // gives 3.
    return static_cast<int>(_configuration.BafOfBlastsBoostersSpawnedDefaultPercentage * cells);
}

void BagOfBlastsPreLevelBoosterController::OnRowScrolledIntoView(int row)
{
    // Taking the row out of the map means that a row reported twice is replaced once.
    auto bubbles = _rowToBubblesToReplaceWithBlasts.extract(row);
    if (!bubbles)
        return;
    float perRow = _introScroll.ScrollDurationPerRow();
    // At 0.15 seconds a row, rows up to 3 turn at once, row 5 within 0.3 seconds, and from row 9
    // on the limit stays at 0.9.
    float longestDelay =
        std::min(MostRowsOfDelay * perRow, std::max(perRow * static_cast<float>(row) - FirstRowsSeconds, 0.f));
    for (auto& bubble : bubbles.mapped())
    {
        // Taken even if the bubble has gone or left the grid; the blast is then destroyed, so none
        // is left over.
        auto blast = _boostersToReplaceWith.back();
        _boostersToReplaceWith.pop_back();
        if (auto cell = bubble ? _views.TryGetCoordinate(bubble->Id()) : std::nullopt)
            Forget(_replacer.ReplaceAsync(bubble, blast, *cell, VisualRandom(0, longestDelay)));
        else
            blast->Object().Destroy();
    }
}

void BagOfBlastsPreLevelBoosterController::Dispose()
{
    // Drops the action without running it, so the handler isn't switched on in a level that is
    // being taken down.
    _containerStands.Cancel(); // the level is over
}
}
