#pragma once

#include "ads/hourly_bonus/hourly_bonus_config.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// How far the player is with the hourly bonus, and when it comes again. Every day begins anew.
class HourlyBonusModel
{
public:
    explicit HourlyBonusModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    Event<> CooldownStarted;
    Event<> AttemptIncreased;

    HourlyBonusConfig ActiveConfiguration; // all that names no type is about this one
    HourlyBonusType ActiveType() const { return ActiveConfiguration.HourlyBonusType; }

    TimeSpan GetCooldownLeft(HourlyBonusType type);
    TimeSpan CooldownLeft() { return GetCooldownLeft(ActiveType()); }
    bool IsReady() { return CooldownLeft() == TimeSpan(); }

    // As it was saved last: what begins a new day is the question for the time that is left.
    int GetUsedAttemptsCount(HourlyBonusType type) const;
    int UsedAttemptsCount() const { return GetUsedAttemptsCount(ActiveType()); }
    int CurrentAttemptNumber() const;
    const GoodsPayloads& CurrentAttemptRewards() const;
    bool IsAllAttemptsFinished() const { return UsedAttemptsCount() == ActiveConfiguration.AttemptsAmount; }

    // The last step was taken, and what it leads to is still to be collected, also on another day.
    bool IsGiftWaiting() const;

    void IncreaseAttempt();
    // The wait for the next steps begins, unless midnight has brought them.
    void TakeGift();
    void StartCooldown();

private:
    DateTime GetLastCooldownEndDate(HourlyBonusType type);

    IPlayerPrefsRepository& _preferences;
};
}
