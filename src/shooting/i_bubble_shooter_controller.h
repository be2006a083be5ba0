#pragma once

#include "engine/events/event.h"
#include "engine/tasks/task.h"
#include "foundation/invocation/deferred_invocation.h"
#include "grid/grid_item.h"
#include "shooting/aiming_mode.h"
#include "shooting/i_bubble_shooter_view.h"

#include <optional>

namespace velmora
{
// Who has put a bubble of its own in front of the shooter's, such as a booster.
class IShooterAdditionalBubbleProvider
{
public:
    virtual ~IShooterAdditionalBubbleProvider() = default;
    virtual void OnShooterAdditionalBubbleTaken() = 0;  // it has left the queue
    virtual void OnShooterAdditionalBubbleFiring() = 0; // it is about to be fired
};

// What tells the shooter that the player shoots.
class IBubbleShootTrigger
{
public:
    virtual ~IBubbleShootTrigger() = default;
    Event<> ShootTriggered;
};

// A component of a bubble that has a way of its own to appear in the shooter.
class IShooterAsyncInitialize
{
public:
    virtual ~IShooterAsyncInitialize() = default;
    virtual Task<> Initialize() = 0;
};

// Where the level's shots come from: a short queue of bubbles, of which the front one is fired next.
class IBubbleShooterController
{
public:
    static constexpr int DefaultActiveBubblesCount = 2;

    virtual ~IBubbleShooterController() = default;

    Event<GridItemType> ShooterReceivedAdditionalBubble;
    Event<> ShootTriggered;
    Event<GridItemType> BubbleTaking;       // the front bubble leaves the queue
    Event<GridItemType> BubbleFiring;       // it is about to fly
    Event<GridItemType> BubbleSwapping;     // to this one in front
    Event<int, IBubbleView&> BubbleCreated; // its place in the queue
    Event<> InitialBubblesCreated;

    virtual IBubbleShooterView& View() const = 0;
    // Nothing when the view is gone.
    virtual std::optional<Vec2> FrontBubblePosition() const = 0;
    // As the front bubble wants it.
    virtual velmora::AimingMode AimingMode() const = 0;

    // How many bubbles the queue gets when the level's introduction ends.
    virtual int InitialBubblesCount() const = 0;
    virtual void SetInitialBubblesCount(int count) = 0;

    // After a shot that left the level open: colours that are gone from the grid leave the queue, and it is filled up.
    virtual Task<> TryClearInactiveTypesAndUpdateQueueAsync() = 0;
    // Drops the front bubble. The answer is the new one, if there is one.
    virtual Task<std::optional<GridItem>> NextFromQueueAsync() = 0;
    // Puts a bubble in front that costs no shot.
    virtual Task<> AddBubbleAsync(GridItem gridItem, IShooterAdditionalBubbleProvider& provider) = 0;
    // Whether it may be swapped is the caller's affair.
    virtual Task<> SwapBubblesInQueueAsync() = 0;
    // One shot, until the bubble has found its place.
    virtual Task<> OnShootTriggeredAsync() = 0;
    // Shoots whenever the input says so, until the handle is disposed.
    [[nodiscard]] virtual DisposableAction RegisterShootInput(IBubbleShootTrigger& shootTrigger) = 0;
    // Takes the front bubble out. Null when it is in flight.
    virtual IBubbleView* Take() = 0;
    // Shows the queue as it is now.
    virtual Task<> AdjustBubblesAsync() = 0;
};
}
