/*
 * Holds the names of the rat's animations as read from settings, for RatCharacterView to pass to
 * the animated body. The gum names serve his usual moods and the cheese names form a sequence
 * around eating.
 */
#pragma once

#include "engine/scene/fields.h"
#include "game.h"

namespace velmora
{
// What the rat's animations are called, from assets/settings/level/rat_animations.json.
struct RatAnimationsConfig
{
    std::string GumIdleAnimationName;
    std::string GumBlowingAnimationName;
    std::string GumAngryAnimationName;
    // Played once, then followed by CheeseIdleAnimationName unless another mood has come
    // meanwhile.
    std::string CheeseStartAnimationName;
    // Played in a loop while he eats.
    std::string CheeseIdleAnimationName;
    std::string CheeseEndAnimationName;

    static void Describe(Fields<RatAnimationsConfig>& fields)
    {
        // The keys are shorter than the member names; the settings file must use the keys.
        fields("gumIdle", &RatAnimationsConfig::GumIdleAnimationName);
        fields("gumBlowing", &RatAnimationsConfig::GumBlowingAnimationName);
        fields("gumAngry", &RatAnimationsConfig::GumAngryAnimationName);
        fields("cheeseStart", &RatAnimationsConfig::CheeseStartAnimationName);
        fields("cheeseIdle", &RatAnimationsConfig::CheeseIdleAnimationName);
        fields("cheeseEnd", &RatAnimationsConfig::CheeseEndAnimationName);
    }
};
}
