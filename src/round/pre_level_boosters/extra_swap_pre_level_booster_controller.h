/*
 * Declares the booster that adds a bubble to the shooter's first ones and stages its entrance.
 */
#pragma once

#include "round/layout/bubble_replacer.h"
#include "round/pre_level_boosters/i_pre_level_booster_controller.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// The shooter holds one bubble more to choose from.
class ExtraSwapPreLevelBoosterController : public IPreLevelBoosterController
{
public:
    explicit ExtraSwapPreLevelBoosterController(IBubbleShooterController& shooter)
        : _shooter(shooter)
    {
    }

    void OnLevelStart() override;
    PreLevelBooster BoosterType() const override { return PreLevelBooster::ExtraSwap; }

private:
    // Subscribed from OnLevelStart until the last of the first bubbles is created.
    void OnBubbleCreated(int index, IBubbleView& bubble);
    // Takes a Ref, as the bubble may be destroyed during the waits.
    Task<> AppearAsync(Ref<SceneObject> bubble);

    IBubbleShooterController& _shooter;
    Template<BubbleLevelIntroSpawnEffect> _spawnEffect{"BubbleLevelIntroSpawnEffect"};
};
}
