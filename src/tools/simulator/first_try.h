/*
 * Clears what earlier tries leave in the records, the fails and the luckiness; Prepare has to run
 * before the level reads them.
 */
#pragma once

#include "level/difficulty/luckiness_model.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"

namespace velmora
{
// Who begins a level with it has never tried it before.
class FirstTry
{
public:
    FirstTry(LevelsModel& record, FailedLevelsModel& failed, LuckinessModel& luckiness)
        : _record(record)
        , _failed(failed)
        , _luckiness(luckiness)
    {
    }
    void Prepare()
    {
        _record.SetLevelIterationsCount(0);
        _failed.ResetFails();
        // A luckiness that is overwritten stays as it is, even for a first try.
        if (!_luckiness.IsOverwritten)
            _luckiness.SetLuckiness(0);
    }

private:
    LevelsModel& _record;
    FailedLevelsModel& _failed;
    LuckinessModel& _luckiness;
};
}
