#pragma once

#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "round/win_streak/win_streak_butterflies.h"
#include "round/win_streak/win_streak_pot_arrival.h"

namespace velmora
{
// Begins a level with what the player's win streak has put into the pot. What can't be shown is given all the same.
class WinStreakRewardsController : public IInitializable
{
public:
    WinStreakRewardsController(WinStreakPotArrival& arrival, IBubbleShooterController& shooter, BubbleLevelModel& level,
                               BubbleLevelInteractionModel& interaction, WinStreakButterflies& butterflies,
                               IChargeableBoosterController* chargeableBooster, CancellationToken lifetimeToken)
        : _arrival(arrival)
        , _shooter(shooter)
        , _level(level)
        , _interaction(interaction)
        , _butterflies(butterflies)
        , _chargeableBooster(chargeableBooster)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    // The pot is empty: whoever else gives something to begin with may do so now.
    Event<> AnimationFinished;
    bool AnimationEnded() const { return _animationEnded; }

    void Initialize() override;

private:
    void OnInitialBubblesCreated() { Forget(GiveRewardsAsync()); }
    Task<> GiveRewardsAsync();
    Task<> GiveChargeAsync(Ref<WinStreakPotRewardAnimation> pot);
    Task<> GiveShotsAsync(Ref<WinStreakPotRewardAnimation> pot);
    Task<> LeaveAsync(Ref<WinStreakPotRewardAnimation> pot) const;
    void ShowShooterBubbles(bool areShown);

    WinStreakPotArrival& _arrival;
    IBubbleShooterController& _shooter;
    BubbleLevelModel& _level;
    BubbleLevelInteractionModel& _interaction;
    WinStreakButterflies& _butterflies;
    IChargeableBoosterController* _chargeableBooster;
    CancellationToken _lifetimeToken;
    bool _animationEnded = false;
};
}
