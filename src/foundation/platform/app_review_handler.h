#pragma once

#include "engine/base/log.h"
#include "game.h"

namespace velmora
{
// Asks the player to rate the game where they got it.
class IAppReviewHandler
{
public:
    virtual ~IAppReviewHandler() = default;
    virtual void RequestAppReview() = 0;
};

// Where games aren't rated.
class FallbackAppReviewHandler : public IAppReviewHandler
{
public:
    void RequestAppReview() override { LogInfo("FallbackAppReviewHandler : App Review Requested"); }
};
}
