/*
 * Passes the result of each play to the simulation and prepares the record for the next.
 * OnRunFinished remembers whether the play was won, and Dispose chooses by that between another
 * attempt and a fresh first one.
 */
#pragma once

#include "engine/container/lifecycle.h"
#include "tools/bots/runs/automated_test_level_logger.h"
#include "tools/simulator/first_try.h"
#include "tools/simulator/simulation.h"

namespace velmora::BubbleSimulator
{
// Tells how a play ended, and lets the next one begin as the simulation has it.
class SimulatedPlays : public IInitializable, public IDisposable
{
public:
    SimulatedPlays(Simulation& simulation, AutomatedTestModel& test, LevelsModel& record, FirstTry& firstTry,
                   const AutomatedTestLevelLogger& log)
        : _simulation(simulation)
        , _test(test)
        , _record(record)
        , _firstTry(firstTry)
        , _log(log)
    {
    }
    void Initialize() override { _test.RunFinished.Add(this, &SimulatedPlays::OnRunFinished); }
    void Dispose() override
    {
        _test.RunFinished.Remove(this);
        // With retries on, a play that wasn't won raises the count, say from 2 to 3. After a win,
        // or without retries, the first try is prepared again.
        if (_simulation.HasRetries && !_isWon)
            _record.SetLevelIterationsCount(_record.LevelIterationsCount() + 1);
        else
            _firstTry.Prepare();
    }

private:
    void OnRunFinished(const std::string&, TestRunResult result)
    {
        _isWon = result == TestRunResult::Complete;
        // Runs that end by an exception or a timeout aren't reported as plays; SimulatedTest
        // counts those as broken.
        if (_isWon || result == TestRunResult::Failed)
            _simulation.Played({_isWon, _log.Grade(result), _record.ShotsLeft});
    }

    Simulation& _simulation;
    AutomatedTestModel& _test;
    LevelsModel& _record;
    FirstTry& _firstTry;
    const AutomatedTestLevelLogger& _log;
    bool _isWon = false;
};
}
