/*
 * Gives the level's coin reward by asking the level record at each call, so a later change to
 * LevelCoinsReward shows at once.
 */
#pragma once

#include "level/records/levels_model.h"

namespace velmora
{
// What the player gets for the level.
class ILevelCompleteCoinsModel
{
public:
    virtual ~ILevelCompleteCoinsModel() = default;
    virtual int OverAllReward() const = 0;
};

class LevelCompleteCoinsModel : public ILevelCompleteCoinsModel
{
public:
    explicit LevelCompleteCoinsModel(LevelsModel& record)
        : _record(record)
    {
    }
    int OverAllReward() const override { return _record.LevelCoinsReward; }

private:
    // Not owned: the record must outlive this model.
    LevelsModel& _record;
};
}
