/*
 * Keeps the count of shots left and the number of grid items per type, and tells listeners about
 * changes. Shots change in two ways: ChangeShotsLeft announces the new count at once, while
 * AddMovesWithLock raises the count now and leaves that announcement to the invocation it returns.
 */
#include "level/session/bubble_level_model.h"

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"

#include <algorithm>

namespace velmora
{
int BubbleLevelModel::TotalOf(GridItemType type) const
{
    auto* total = _typeTotals.Find(type);
    return total ? *total : 0;
}

void BubbleLevelModel::Init(int configShotsCount, int extraShotsCount, const std::vector<GridItemType>& gridItemTypes)
{
    // Lists each type with zero from the start; a total that is already there is kept.
    for (GridItemType type : gridItemTypes)
        _typeTotals.TryAdd(type, 0);
    _initialShotsCount = configShotsCount + extraShotsCount;
    _extraShotsCount = extraShotsCount;
    ChangeShotsLeft(_initialShotsCount);
}

void BubbleLevelModel::ChangeShotsLeft(int value)
{
    value = std::max(0, value);
    // The new count is stored before anyone is told, so listeners that read the model see it. From
    // 2 shots, a value of -1 gives 0 and reports 0 and 2; repeating it reports nothing.
    int previous = std::exchange(_shotsLeft, value);
    if (value != previous)
        Tell("The shots left change", ShotsLeftChanged, value, previous);
}

std::shared_ptr<DeferredInvocation> BubbleLevelModel::AddMovesWithLock(int value)
{
    auto shown = std::make_shared<DeferredInvocation>(WhileAlive(this,
                                                                 [this]
                                                                 {
                                                                     // Reads the count when the callback runs, so shots
                                                                     // spent in the meantime are included. A completed
                                                                     // level is told nothing.
                                                                     if (!_levelCompleted)
                                                                         Tell("The shots left change",
                                                                              ShotsLeftChangeUnlocked, _shotsLeft);
                                                                 }),
                                                      true);
    // Bypasses ChangeShotsLeft, so that ShotsLeftChanged isn't raised here.
    _shotsLeft += value;
    Tell("The player gets more shots", ShotsIncreasedWithFeature, value);
    return shown;
}

void BubbleLevelModel::UpdateTypeTotals(GridItemType type, int delta)
{
    // The ceiling isn't counted, and changes to it send no message.
    if (type == GridItemType::Ceiling)
        return;
    _typeTotals[type] += delta;
    Tell("The grid changes", [] { MessageDispatcher::SendMessage(BubbleEvents::BubbleTypesAmountChanged); });
}
}
