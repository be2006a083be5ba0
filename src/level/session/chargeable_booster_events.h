#pragma once

#include "game.h"

namespace velmora
{
// What happens with the player's own booster, for everybody in the game to hear.
struct ChargeableBoosterEvents
{
    static constexpr const char* ShooterBubbleConsuming =
        "Bubbles.Boosters.ChargeableBooster.ChargeableBoosterEvents:ShooterBubbleConsuming";
    static constexpr const char* ShooterBubbleConsumed =
        "Bubbles.Boosters.ChargeableBooster.ChargeableBoosterEvents:ShooterBubbleConsumed";
    static constexpr const char* BoosterAddedToShooter =
        "Bubbles.Boosters.ChargeableBooster.ChargeableBoosterEvents:BoosterAddedToShooter";
};
}
