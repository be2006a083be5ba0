#include "tools/simulator/simulate_command.h"

#include "engine/base/disposable.h"
#include "engine/base/log.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"

namespace velmora
{
namespace
{
constexpr float UsualSpeed = 20; // nobody watches; more takes longer, since frames have more steps then
}

ICommand::Action SimulateCommand::Validate(const Arguments& arguments)
{
    if (arguments.size() != 1)
        return {};
    std::vector<int> levels;
    if (auto level = ParseNumber<int>(arguments[0]))
        levels.push_back(*level);
    else if (!EqualIgnoringCase(arguments[0], "all"))
        return {};
    else
        for (auto& level : _levels.All())
            if (level.Released && (levels.empty() || levels.back() != level.ID)) // one may have a file for each attempt
                levels.push_back(level.ID);
    return [this, levels] { return SimulateAsync(levels); };
}

Task<> SimulateCommand::SimulateAsync(std::vector<int> levels)
{
    auto [repeats, winRepeats] = std::pair(_test.Repeats, _test.WinRepeats); // a test forgets them when it ends
    Write(Simulation::Heading());
    for (int level : levels)
    {
        _test.Repeats = repeats;
        _test.WinRepeats = winRepeats;
        Write(co_await SimulateAsync(level));
    }
}

Task<std::string> SimulateCommand::SimulateAsync(int level)
{
    if (!_levels.FindLevelVoById(level))
        throw std::out_of_range(fmt::format("There is no level {}", level));
    if (auto obstacle = Simulation::FindObstacle(_factory.ParseLevel(_levels.GetConfig(level))); !obstacle.empty())
        co_return fmt::format("{:>5} {}", level, obstacle);
    _simulation.IsOn = true;
    _simulation.Plays.clear();
    Disposable ending(
        [this, speed = _test.Speed, reports = _reports.IsTrackingEnabled]
        {
            _reports.IsTrackingEnabled = reports;
            _simulation.IsOn = false;
            _test.Speed = speed;
        });
    _reports.IsTrackingEnabled = false; // nobody has played
    if (_test.Speed == AutomatedTestModel().Speed)
        _test.Speed = UsualSpeed;
    co_await _levelTest.PlayAsync(level);
    co_return Simulation::Row(level, _simulation.Plays);
}

void SimulateCommand::Write(const std::string& line)
{
    LogInfo("{}", line);
    if (_lab)
        _lab->LogToResults(line);
}
}
