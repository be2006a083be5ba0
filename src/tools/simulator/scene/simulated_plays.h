#pragma once

#include "engine/container/lifecycle.h"
#include "level/difficulty/luckiness_model.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"
#include "tools/bots/runs/automated_test_level_logger.h"
#include "tools/simulator/simulation.h"

namespace velmora::BubbleSimulator
{
// Tells how a play ended, and lets the next one begin with the same record.
class SimulatedPlays : public IInitializable, public IDisposable
{
public:
    SimulatedPlays(Simulation& simulation, AutomatedTestModel& test, LevelsModel& record, FailedLevelsModel& failed,
                   LuckinessModel& luckiness, const AutomatedTestLevelLogger& log)
        : _simulation(simulation)
        , _test(test)
        , _record(record)
        , _failed(failed)
        , _luckiness(luckiness)
        , _log(log)
    {
    }
    void Initialize() override { _test.RunFinished.Add(this, &SimulatedPlays::OnRunFinished); }
    void Dispose() override
    {
        _test.RunFinished.Remove(this);
        if (!_luckiness.IsOverwritten)
            _luckiness.SetLuckiness(0);
        bool isNextTry = _simulation.HasRetries && !_isWon;
        _record.SetLevelIterationsCount(isNextTry ? _record.LevelIterationsCount() + 1 : 0);
        if (!isNextTry)
            _failed.ResetFails();
    }

private:
    void OnRunFinished(const std::string&, TestRunResult result)
    {
        _isWon = result == TestRunResult::Complete;
        if (_isWon || result == TestRunResult::Failed)
            _simulation.Played({_isWon, _log.Grade(result), _record.ShotsLeft});
    }

    Simulation& _simulation;
    AutomatedTestModel& _test;
    LevelsModel& _record;
    FailedLevelsModel& _failed;
    LuckinessModel& _luckiness;
    const AutomatedTestLevelLogger& _log;
    bool _isWon = false;
};
}
