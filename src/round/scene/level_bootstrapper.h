#pragma once

#include "engine/container/async_initializable.h"
#include "foundation/loading/loading_controller.h"
#include "level/records/levels_model.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// Begins the level when the loading is over.
class LevelBootstrapper : public IAsyncInitializable
{
public:
    LevelBootstrapper(IBubbleLevelController& level, LevelsModel& record, LoadingController& loading,
                      CancellationToken lifetimeToken)
        : _level(level)
        , _record(record)
        , _loading(loading)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    Task<> InitializeAsync(CancellationToken token) override;

private:
    IBubbleLevelController& _level;
    LevelsModel& _record;
    LoadingController& _loading;
    CancellationToken _lifetimeToken;
};
}
