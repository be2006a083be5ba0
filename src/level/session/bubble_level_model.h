#pragma once

#include "engine/base/ordered_map.h"
#include "engine/events/event.h"
#include "foundation/invocation/deferred_invocation.h"
#include "grid/grid_item_type.h"

#include <memory>
#include <vector>

namespace velmora
{
// The running level in numbers: the shots left, and how many items of each type are on the grid.
class BubbleLevelModel
{
public:
    Event<int, int> ShotsLeftChanged;     // the new number and the one before
    Event<int> ShotsIncreasedWithFeature; // so many were added
    Event<int> ShotsLeftChangeUnlocked;   // added shots may be shown now: so many are left

    int InitialBubbleCount = 0;

    int ShotsLeft() const { return _shotsLeft; }
    int InitialShotsCount() const { return _initialShotsCount; }
    int ExtraShotsCount() const { return _extraShotsCount; }
    const OrderedMap<GridItemType, int>& TypeTotals() const { return _typeTotals; }
    int TotalOf(GridItemType type) const;

    void Init(int configShotsCount, int extraShotsCount, const std::vector<GridItemType>& gridItemTypes);
    void IncrementShotsLeft() { ChangeShotsLeft(ShotsLeft() + 1); }
    void DecrementShotsLeft() { ChangeShotsLeft(ShotsLeft() - 1); }
    // The shots are there at once. They are shown when the caller, whose fly-in animation ends then, releases this.
    std::shared_ptr<DeferredInvocation> AddMovesWithLock(int value);
    void UpdateTypeTotals(GridItemType type, int delta);

    // From then on added shots are no longer shown, until the level goes on after all.
    void LevelComplete() { _levelCompleted = true; }
    void LevelRestore() { _levelCompleted = false; }

private:
    void ChangeShotsLeft(int value);

    int _shotsLeft = 0;
    bool _levelCompleted = false;
    int _initialShotsCount = 0;
    int _extraShotsCount = 0;
    OrderedMap<GridItemType, int> _typeTotals;
};
}
