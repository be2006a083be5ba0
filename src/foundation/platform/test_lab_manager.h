#pragma once

#include "game.h"

namespace velmora
{
// Knows whether a machine plays, to test the game, and not a person. There is none where that never happens.
class TestLabManager
{
public:
    virtual ~TestLabManager() = default;
    virtual bool IsTestLabSession() const = 0;
};
}
