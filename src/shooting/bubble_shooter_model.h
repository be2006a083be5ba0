#pragma once

#include "engine/base/math.h"
#include "engine/events/message_dispatcher.h"
#include "foundation/values/locker.h"
#include "grid/bubble_events.h"
#include "level/session/bubble_level_interaction_model.h"

#include <vector>

namespace velmora
{
// What the shooter is doing, for all who have to mind it.
class BubbleShooterModel
{
public:
    std::vector<Vec2> LastShotAimPoints; // the way that the latest shot was to take

    bool IsInitialized() const { return _isInitialized; }
    void Initialize() { _isInitialized = true; }

    // While anybody holds it, the player can't swap the bubbles.
    bool IsRotationLocked() const { return _rotationLocker.IsInteractionLocked(); }
    [[nodiscard]] Disposable LockRotation() { return _rotationLocker.Lock(); }

    // Bubbles are on their way from place to place.
    bool IsBubblesSwitching() const { return _isBubblesSwitching; }
    void SetIsBubblesSwitching(bool isSwitching)
    {
        if (_isBubblesSwitching == isSwitching)
            return;
        _isBubblesSwitching = isSwitching;
        if (isSwitching)
            Tell("The shooter's bubbles change",
                 [] { MessageDispatcher::SendMessage(BubbleEvents::ChangingShooterBubble); });
    }

private:
    Locker<BubbleShooterModel> _rotationLocker;
    bool _isBubblesSwitching = false;
    bool _isInitialized = false;
};

// Whether the player may aim at the moment.
class BubbleShooterInteractionModel
{
public:
    BubbleShooterInteractionModel(const BubbleLevelInteractionModel& level, const BubbleShooterModel& shooter)
        : _level(level)
        , _shooter(shooter)
    {
    }
    bool AimingAllowed() const { return !_level.IsInteractionLocked() && _shooter.IsInitialized(); }

private:
    const BubbleLevelInteractionModel& _level;
    const BubbleShooterModel& _shooter;
};
}
