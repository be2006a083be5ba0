#pragma once

#include "config/common/common_remote_config.h"
#include "level/records/levels_repository.h"
#include "level/records/succeeded_levels_model.h"

namespace velmora
{
// Who had a hard time with the levels before gets a few shots more, who had it easy a few less.
class LevelExtraShotsCalculator
{
public:
    LevelExtraShotsCalculator(SucceededLevelsModel& succeeded, ILevelsRepository& levels, ICommonRemoteConfig& settings)
        : _succeeded(succeeded)
        , _levels(levels)
        , _settings(settings)
    {
    }

    int Calculate(int levelId) const;

private:
    float Accuracy(int levelId) const;

    SucceededLevelsModel& _succeeded;
    ILevelsRepository& _levels;
    ICommonRemoteConfig& _settings;
};
}
