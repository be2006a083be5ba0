/*
 * Gives each explanation a level can show a fixed 32-bit number. The values run from 0 to 41
 * without a gap and are all written out, so moving a line changes nothing, while a new entry can
 * take 42 without shifting the others.
 */
#pragma once

#include "game.h"

#include <cstdint>

namespace velmora
{
// What a level may explain while it is played. The levels catalogue names them.
enum class TutorialStep : std::int32_t
{
    // Zero, so a value-initialized step means none.
    None = 0,
    Shoot = 1,
    Bounce = 2,
    CircleBlast = 3,
    RockBlocker = 4,
    RowBlast = 5,
    Butterfly = 6,
    CloudBlocker = 7,
    LeadUp = 8,
    ReleaseCreature = 9,
    TwoColorsBubbles = 10,
    CollectFruits = 11,
    DiscoBall = 12,
    ShooterBubblesSwitch = 13,
    ChargeableBooster = 14,
    ChargeableBoosterChargingByTap = 15,
    // The entries named Interactive are 16, 29 to 37, 40 and 41, so no single range check picks
    // them out.
    ShootInteractive = 16,
    Snowflake = 17,
    Golem = 18,
    Chains = 19,
    Rocket = 20,
    HatInTheBox = 21,
    Clone = 22,
    Ice = 23,
    Cannon = 24,
    Paint = 25,
    Poison = 26,
    FreezingBottles = 27,
    SinkBottles = 28,
    BounceInteractive = 29,
    CreateMatchInteractive = 30,
    LevelGoalInteractive = 31,
    ShootsLeftInteractive = 32,
    SwapShooterBubblesInteractive = 33,
    MatchToChargeBoosterInteractive = 34,
    ShootTheChargeBoosterInteractive = 35,
    TapToChargeBoosterInteractive = 36,
    MuteSoundsInteractive = 37,
    Highlight = 38,
    TapToChargeBoosterLevelLoad = 39,
    LeadUpMoveUpInteractive = 40,
    LeadUpMovementBlockedInteractive = 41
};
}
