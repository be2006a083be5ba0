#pragma once

#include "economy/lives/refill_lives_model.h"
#include "engine/container/lifecycle.h"
#include "foundation/time/scheduler.h"

namespace velmora
{
// Brings lives back as time passes, and those that came back while the game was away.
class RefillLivesController : public IInitializable
{
public:
    RefillLivesController(const ILivesConfig& config, ILivesModel& lives, IScheduler& scheduler,
                          IRefillLivesModel& refill)
        : _config(config)
        , _lives(lives)
        , _scheduler(scheduler)
        , _refill(refill)
    {
    }
    void Initialize() override;

private:
    void OnUserLivesChanged(int lives, int before);
    // What the clock has earned, and plans the rest. Whoever sets the clock sets it off.
    void RefillLives();

    const ILivesConfig& _config;
    ILivesModel& _lives;
    IScheduler& _scheduler;
    IRefillLivesModel& _refill;
    Disposable _nextRefill;
};
}
