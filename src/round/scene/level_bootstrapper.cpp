#include "round/scene/level_bootstrapper.h"

#include "engine/base/log.h"

namespace velmora
{
Task<> LevelBootstrapper::InitializeAsync(CancellationToken token)
{
    CancellationSource either{token, _lifetimeToken};
    co_await _loading.WaitLoadingFinishedAsync(either.Token());
    if (_record.LevelJsonData.empty())
        LogWarning("Initiated level without bubble data");
    else
        Forget(_level.StartLevelAsync());
}
}
