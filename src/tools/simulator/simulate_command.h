#pragma once

#include "analytics/send_analytics_controller.h"
#include "tools/bots/scenarios/commands.h"
#include "tools/bots/session/command_line_test_lab_manager.h"
#include "tools/simulator/simulation.h"

namespace velmora
{
// "simulate 24", or "simulate all": lets the bot play as "play" does, without waiting for what is only to be seen, and
// writes a table of how it went.
class SimulateCommand : public ICommand
{
public:
    SimulateCommand(Simulation& simulation, AutomatedTestModel& test, LevelTest& levelTest,
                    const ILevelsRepository& levels, const BubbleLevelVoFactory& factory,
                    ISendAnalyticsController& reports, CommandLineTestLabManager* lab)
        : _simulation(simulation)
        , _test(test)
        , _levelTest(levelTest)
        , _levels(levels)
        , _factory(factory)
        , _reports(reports)
        , _lab(lab)
    {
    }
    std::string_view Name() const override { return "simulate"; }
    Action Validate(const Arguments& arguments) override;

private:
    Task<> SimulateAsync(std::vector<int> levels);
    Task<std::string> SimulateAsync(int level);
    void Write(const std::string& line);

    Simulation& _simulation;
    AutomatedTestModel& _test;
    LevelTest& _levelTest;
    const ILevelsRepository& _levels;
    const BubbleLevelVoFactory& _factory;
    ISendAnalyticsController& _reports;
    CommandLineTestLabManager* _lab; // only when the game was started to play a scenario
};
}
