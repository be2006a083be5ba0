#pragma once

#include "game.h"

namespace velmora
{
// The pauses that let a failure or a win sink in, in seconds.
class ILevelExtraDelay
{
public:
    virtual ~ILevelExtraDelay() = default;
    virtual float AfterFailDelay() const = 0;
    virtual float LevelCompleteAnimationDelay() const = 0;
};

class RegularLevelExtraDelay : public ILevelExtraDelay
{
public:
    float AfterFailDelay() const override { return 1.5f; }
    float LevelCompleteAnimationDelay() const override { return 1.5f; }
};

// Time is short in a tournament.
class TournamentLevelExtraDelay : public ILevelExtraDelay
{
public:
    float AfterFailDelay() const override { return 0.33f; }
    float LevelCompleteAnimationDelay() const override { return 0.67f; }
};

class TestLevelExtraDelay : public ILevelExtraDelay
{
public:
    float AfterFailDelay() const override { return 0; }
    float LevelCompleteAnimationDelay() const override { return 0; }
};
}
