/*
 * Tells whether the player has been idle long enough for a hint. The start of the wait is set and
 * cleared from outside; the model only measures from it.
 */
#pragma once

#include "foundation/time/date_time_provider.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/bubble_shooter_model.h"

#include <optional>

namespace velmora
{
class IHintModel
{
public:
    virtual ~IHintModel() = default;
    virtual bool ShowConditionReached() const = 0;
};

// For hints that come when the player has done nothing for a while.
class TimedBasedHintModel : public IHintModel
{
public:
    TimedBasedHintModel(const BubbleShooterInteractionModel& interaction, const IAimModel& aim)
        : _interaction(interaction)
        , _aim(aim)
    {
    }

    std::optional<DateTime> LastTime; // when the while began
    // True from the start, so a level without tutorial steps doesn't hold its hints back.
    bool IsLevelTutorialCompleted = true;

    bool AimingAllowed() const { return _interaction.AimingAllowed() && !_aim.IsAiming(); }

protected:
    bool HasWaited(double seconds) const
    {
        // Without a start the answer is false, whatever the wait. For 3.5 seconds, 3.4 is too
        // short and 3.5 is enough.
        return LastTime && (DateTimeProvider::Instance->Now() - *LastTime).TotalSeconds() >= seconds;
    }

private:
    const BubbleShooterInteractionModel& _interaction;
    const IAimModel& _aim;
};
}
