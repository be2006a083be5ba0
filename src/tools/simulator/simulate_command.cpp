/*
 * Simulates one level or all released ones in worker processes and writes a row of results for
 * each. Validate turns the argument into level ids, Plan cuts each level into parts with their own
 * seeds, and SimulateAsync starts workers and listens to them frame by frame. In a worker,
 * PlayAsync lets the bot play one part and sends every play as a line of text, which HearWorkers
 * parses into that part's place.
 */
#include "tools/simulator/simulate_command.h"

#include "engine/base/log.h"
#include "engine/text/numbers.h"
#include "engine/text/text.h"
#include "foundation/random/random_number_generator.h"
#include "services/service_switches.h"
#include "tools/simulator/worker.h"

#include <deque>
#include <memory>

namespace velmora
{
namespace
{
// Few enough that all cores have something to do until the end, and as many on every machine: a seeded simulation is
// the same everywhere.
constexpr int PlaysInPart = 25;
constexpr std::chrono::milliseconds AFrame{16};
}

std::vector<ScenarioProperty> SimulatorScenarioProperties::Properties()
{
    // At least one process is kept, so 0 or -3 becomes 1. With none, StartWorkers would start
    // nothing and SimulateAsync would wait forever for its parts.
    return {ScenarioProperty{"processes", [this] { return _settings.Processes; },
                             [this](auto& value) { _settings.Processes = std::max(std::get<int>(value), 1); }},
            ScenarioProperty{"retries", [this] { return static_cast<int>(_simulation.HasRetries); },
                             [this](auto& value) { _simulation.HasRetries = std::get<int>(value) != 0; }}};
}

// ---- In a copy of the game

void SimulatedTest::LeaveTheGame()
{
    // A worker begins as a copy of the game, so it is cut off from the save, the results, the
    // reports and the services before it plays anything.
    _saved.LeaveFile();
    if (_lab)
        _lab->LeaveResults();
    _reports.IsTrackingEnabled = false; // nobody has played
    for (auto* service : services::ServiceSwitches::All())
        service->isSilent = true;
}

Task<> SimulatedTest::PlayAsync(SimulatedPart part)
{
    LeaveTheGame();
    // Each play goes out as soon as it ends, so those already told are kept even if the worker
    // fails later.
    _simulation.Played.Add(this, [](const SimulatedPlay& play) { Worker::Tell(play.ToText()); });
    int broken = 0;
    _test.RunFinished.Add(this, [&broken](const std::string&, TestRunResult result)
                          { broken += result == TestRunResult::Exception || result == TestRunResult::Timeout; });
    // The handler holds a reference to the local count, so it has to be removed when this
    // coroutine ends, by an exception too.
    Disposable counting([this] { _test.RunFinished.Remove(this); });
    _simulation.IsOn = true;
    // Set before the first try is prepared and the level loaded, so that what they draw from this
    // generator follows from the part's seed.
    RandomNumberGeneratorProvider::Instance = MakeSystemRandom(part.Seed);
    _user.SetUserLevel(part.Level); // features are unlocked by it
    _firstTry.Prepare();
    _test.Repeats = part.Plays;
    _test.WinRepeats = part.Wins;
    _testMode.StartAutomatedTestLevel();
    co_await _loader.LoadAsync(part.Level);
    // The test ends itself. Having given up also ends it, so that is asked for right after.
    co_await WaitUntil([this] { return !_test.ShouldRunAutoTest(); });
    if (_test.HasGivenUp)
        throw std::runtime_error("The bot hardly ever wins, and gave up");
    // The good plays have been told by now and stay in the level's row; the exception marks the
    // worker as failed.
    if (broken > 0)
        throw std::runtime_error(fmt::format("{} plays had no end", broken));
}

// ---- In the game

struct SimulateCommand::Level
{
    int Id = 0;
    std::string Obstacle;
    // Parts that no worker has taken yet.
    std::deque<SimulatedPart> Open;
    // The plays are kept by part, so their order in the row doesn't depend on which worker is
    // quicker.
    std::vector<std::vector<SimulatedPlay>> Parts;
    std::size_t Finished = 0;

    // A level with an obstacle has no parts: 0 of 0 are finished, so its row can be written at
    // once.
    bool IsDone() const { return Finished == Parts.size(); }
    std::string Row() const
    {
        if (!Obstacle.empty())
            return fmt::format("{:>5} {}", Id, Obstacle);
        std::vector<SimulatedPlay> plays;
        for (auto& part : Parts)
            plays.insert(plays.end(), part.begin(), part.end());
        return Simulation::Row(Id, plays);
    }
};

namespace
{
struct PlayingPart
{
    // Points into the plan, which must not grow or move while the part is playing.
    SimulateCommand::Level* Level;
    std::size_t Index; // of its level's parts
    std::unique_ptr<velmora::Worker> Worker;
};

unsigned DrawSeed()
{
    // The seeds come from the game's current generator, so if that is seeded, the parts get the
    // same seeds again.
    return static_cast<unsigned>(RandomNumberGeneratorProvider::Instance->Next());
}

void StartWorkers(std::vector<SimulateCommand::Level>& plan, SimulatedTest& simulated, int most,
                  std::deque<PlayingPart>& playing)
{
    // Levels are served in the plan's order: a later one gets a worker only when those before it
    // have no open part left.
    for (auto& level : plan)
        while (!level.Open.empty() && std::ssize(playing) < most)
        {
            // This is the number of parts already started, read before the next is taken out: with
            // 4 parts and 3 open the index is 1.
            std::size_t index = level.Parts.size() - level.Open.size();
            auto part = level.Open.front();
            level.Open.pop_front();
            playing.emplace_back(&level, index,
                                 std::make_unique<Worker>([part, &simulated] { return simulated.PlayAsync(part); }));
        }
}

// Takes what they have played by now, and lets go of those that are done. How many of them have failed.
int HearWorkers(std::deque<PlayingPart>& playing)
{
    int failures = 0;
    auto patience = AFrame;
    for (auto& [level, index, worker] : playing)
    {
        // Only the first worker may be waited for; the exchange leaves no time for the others. So
        // eight workers cost a frame 16 ms of waiting at most, not 128.
        for (auto& line : worker->Read(std::exchange(patience, {})))
            level->Parts[index].push_back(SimulatedPlay::Parse(line));
        if (!worker->IsOver())
            continue;
        // A failed part counts as finished too, or the level's row would never be written and the
        // simulation would not end.
        level->Finished++;
        if (worker->Failure().empty())
            continue;
        failures++;
        LogError("A worker that played level {} has failed: {}", level->Id, worker->Failure());
    }
    std::erase_if(playing, [](auto& part) { return part.Worker->IsOver(); });
    return failures;
}
}

ICommand::Action SimulateCommand::Validate(const Arguments& arguments)
{
    // An empty action refuses the arguments.
    if (arguments.size() != 1)
        return {};
    // For "all", an id is compared only with the last one taken, so files of the same level have
    // to stand next to each other.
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

std::vector<SimulateCommand::Level> SimulateCommand::Plan(const std::vector<int>& levels) const
{
    std::vector<Level> plan;
    for (int id : levels)
    {
        // A level with an obstacle stays in the plan without parts, so that its row can name what
        // is in the way.
        auto& level = plan.emplace_back(id, Simulation::FindObstacle(_factory.ParseLevel(_levels.GetConfig(id))));
        if (!level.Obstacle.empty())
            continue;
        auto add = [&](std::optional<int> plays) { level.Open.push_back({id, plays, _test.WinRepeats, DrawSeed()}); };
        // A number of wins goes to a single worker in one part. Otherwise 60 plays make parts of
        // 25, 25 and 10, and no number, or 0, makes one play.
        if (_test.WinRepeats) // nobody knows how many plays that takes
            add(_test.Repeats);
        else
            for (int left = std::max(_test.Repeats.value_or(1), 1); left > 0; left -= PlaysInPart)
                add(std::min(left, PlaysInPart));
        // Sized only when all parts are known, since IsDone and the index in StartWorkers count by
        // it.
        level.Parts.resize(level.Open.size());
    }
    return plan;
}

Task<> SimulateCommand::SimulateAsync(std::vector<int> levels)
{
    // Plan reads the configs, so all of them must have arrived before it is made.
    for (int id : levels)
        co_await _loader.WaitConfigsDownloaded(id);
    co_await _loading.WaitLoadingFinishedAsync({});
    // Made before the repeats are put away below, because it reads both numbers.
    auto plan = Plan(levels);
    // Meanwhile the bot would play every level that is opened. The scenario's next simulation has as many again.
    Disposable restoring([this, runs = std::exchange(_test.Repeats, {}), wins = std::exchange(_test.WinRepeats, {})]
                         { _test.Repeats = runs, _test.WinRepeats = wins; });
    Write(Simulation::Heading());
    std::deque<PlayingPart> playing;
    int failures = 0;
    for (std::size_t written = 0; written < plan.size();)
    {
        // Every round gives up a frame first, so the game keeps running while the workers play.
        co_await FrameIsOver();
        StartWorkers(plan, _simulated, _settings.Processes, playing);
        failures += HearWorkers(playing);
        // A level that is done early waits for those before it: if the third is ready before the
        // second, neither is written until the second is done.
        for (; written < plan.size() && plan[written].IsDone(); written++)
            Write(plan[written].Row());
    }
    // Thrown only when all rows are written, so a failed worker doesn't cost the results of the
    // others.
    if (failures > 0)
        throw std::runtime_error(fmt::format("{} workers of the simulation failed", failures));
}

void SimulateCommand::Write(const std::string& line)
{
    LogInfo("{}", line);
    if (_lab)
        _lab->LogToResults(line);
}
}
