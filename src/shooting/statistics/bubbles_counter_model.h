#pragma once

#include "engine/base/ordered_map.h"
#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "grid/grid_item_type_set.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/i_bubble_pop_controller.h"

#include <vector>

namespace velmora
{
// What every shot of the level did: which bubble was fired, which popped and which fell. Shots are counted from 1;
// what pops before the first belongs to shot 0.
class BubblesCounterModel : public ILevelInitializable
{
public:
    using TypesByShot = OrderedMap<int, std::vector<GridItemType>>;

    explicit BubblesCounterModel(IBubblePopController& pops)
        : _pops(pops)
    {
    }

    int FiredBubblesCount = 0; // the number of the present shot

    const OrderedMap<int, GridItemType>& FiredBubbles() const { return _firedBubbles; }
    const TypesByShot& ShotsFallen() const { return _shotsFallen; }
    const TypesByShot& ShotsPopped() const { return _shotsPopped; }

    // Not before its flight has ended.
    bool IsLastBubbleFromShooterFired() const { return _firedBubbles.Contains(FiredBubblesCount); }
    int LastMoveBubblesPopped() const { return Count(_shotsPopped, FiredBubblesCount); }
    int LastMoveBubblesFell() const { return Count(_shotsFallen, FiredBubblesCount); }
    int TotalBubblesPopped() const { return CountAll(_shotsPopped); }
    int TotalBubblesFell() const { return CountAll(_shotsFallen); }
    int GetBubblesPopped(int shot, const GridItemTypeSet& types) const { return Count(_shotsPopped, shot, &types); }
    int GetBubblesFallen(int shot, const GridItemTypeSet& types) const { return Count(_shotsFallen, shot, &types); }

    void InitializeLevel() override;

private:
    static int Count(const TypesByShot& shots, int shot, const GridItemTypeSet* types = nullptr);
    static int CountAll(const TypesByShot& shots);
    void OnFiredBubble(const Message& message);
    void OnBubblePopped(IBubbleView& view, bool isForced);

    IBubblePopController& _pops;
    OrderedMap<int, GridItemType> _firedBubbles;
    TypesByShot _shotsFallen;
    TypesByShot _shotsPopped;
};
}
