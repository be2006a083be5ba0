/*
 * Works out the coins for a won level with models that can be stacked behind one interface. The
 * plain model returns the reward from the record, and the decorator adds the reward per shot for
 * the shots that the keeper has noted. The keeper copies their number when LevelSucceeding fires,
 * and until then it is 0 and adds nothing. Only that number is stored; the rewards are read from
 * the record at each call.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/values/balance.h"
#include "level/records/levels_model.h"
#include "level/session/i_bubble_level_controller.h"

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
    LevelsModel& _record;
};

// Remembers the shots that were left when the level was won: the celebration uses them up.
class LevelCompleteShotsKeeper : public IInitializable
{
public:
    LevelCompleteShotsKeeper(IBubbleLevelController& level, LevelsModel& record)
        : _level(level)
        , _record(record)
    {
    }
    int ShotsLeft() const { return _shotsLeft; }
    // Has to run before the level is won, or the number of shots stays 0.
    void Initialize() override { _level.LevelSucceeding.Add(this, &LevelCompleteShotsKeeper::OnLevelSucceeding); }

private:
    void OnLevelSucceeding() { _shotsLeft = _record.ShotsLeft; }

    IBubbleLevelController& _level;
    LevelsModel& _record;
    int _shotsLeft = 0;
};

// Every shot that is left is worth coins as well.
class LevelCompleteDynamicCoinsModelDecorator : public ILevelCompleteCoinsModel
{
public:
    LevelCompleteDynamicCoinsModelDecorator(ILevelCompleteCoinsModel& inner, LevelCompleteShotsKeeper& shots,
                                            LevelsModel& record)
        : _inner(inner)
        , _shots(shots)
        , _record(record)
    {
    }
    int OverAllReward() const override
    {
        // Multiplies and adds in 64 bits before AsBalance makes an int of it. A reward of 50 with
        // 4 shots at 10 each gives 90.
        return AsBalance(_inner.OverAllReward() + std::int64_t{_shots.ShotsLeft()} * _record.RewardPerShot);
    }

private:
    ILevelCompleteCoinsModel& _inner;
    LevelCompleteShotsKeeper& _shots;
    LevelsModel& _record;
};
}
