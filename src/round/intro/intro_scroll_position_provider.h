#pragma once

#include "game.h"

namespace velmora
{
// How many rows further than the last one the view goes when a level begins.
class IIntroScrollPositionProvider
{
public:
    virtual ~IIntroScrollPositionProvider() = default;
    virtual float GetThreshold() const = 0;
};

// To where the grid hangs while it is played.
class DefaultIntroScrollPositionProvider : public IIntroScrollPositionProvider
{
public:
    float GetThreshold() const override { return 1; }
};

// There is room for a character below the last row.
class LeadUpIntroScrollPositionProvider : public IIntroScrollPositionProvider
{
public:
    float GetThreshold() const override { return 2; }
};
}
