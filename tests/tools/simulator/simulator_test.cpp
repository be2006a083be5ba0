#include "actions/bubble_actions_analyzer.h"
#include "engine/events/message_dispatcher.h"
#include "engine/scene/scene_manager.h"
#include "foundation/random/random_number_generator.h"
#include "foundation/scenes/scene_loader.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_events.h"
#include "grid/bubble_grid_utils.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_spawner.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/animations/bubble_level_container_controller.h"
#include "tests/engine/log_notes.h"
#include "tests/play/player.h"
#include "tools/bots/scenarios/automated_test_scenario_runner.h"
#include "tools/simulator/simulation.h"
#include "tools/simulator/worker.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <csignal>
#include <map>
#include <sstream>

namespace velmora
{
namespace
{
struct ByCell
{
    bool operator()(Vec2Int a, Vec2Int b) const { return std::pair(a.y, a.x) < std::pair(b.y, b.x); }
};

// A draw among cells depends on their order, which tells when each was last empty. Here it is that of the picture.
struct CellsInOrder : IGameFieldSource
{
    explicit CellsInOrder(IGameFieldSource& source)
        : source(source)
    {
    }
    BubblesGameFieldRepository CreateGameField() const override
    {
        auto field = source.CreateGameField();
        std::map<Vec2Int, GridItemStack, ByCell> sorted;
        for (auto& [cell, items] : field.GridItemsPerCoordinateStorage())
            sorted[cell] = items;
        BubblesGameFieldRepository::Cells cells;
        for (auto& [cell, items] : sorted)
            cells[cell] = items;
        return BubblesGameFieldRepository(std::move(cells), field.CellingRow(), field.BubbleViewRepositoryVersion());
    }

    IGameFieldSource& source;
};

// Somebody whose shots arrive at the same places with the same luck, in the game and in the simulator.
class Twin
{
public:
    Twin(int level, const std::filesystem::path& file, bool isSimulated)
    {
        SceneManager::Installing.Add(this,
                                     [=](const std::string& scene, Container& container)
                                     {
                                         if (scene == SceneNames::Init)
                                             container.Resolve<Simulation>().IsOn = isSimulated;
                                         if (scene == SceneNames::Level || scene == Simulation::SceneName)
                                             container.Decorate<IGameFieldSource, CellsInOrder>();
                                     });
        player.emplace(level, 7, std::filesystem::path(), file);
        player->WaitForTurn();
        MessageDispatcher::AddListener(BubbleEvents::ReactionsFinished, this, &Twin::OnReactionsFinished);
        player->Get<IBubbleLevelController>().LevelSucceeding.Add(this, [this](auto&) { isWon = true; });
    }
    ~Twin()
    {
        MessageDispatcher::RemoveListener(BubbleEvents::ReactionsFinished, this, &Twin::OnReactionsFinished);
        SceneManager::Installing.Remove(this);
    }

    // What hangs after each shot, and how many shots there are.
    std::vector<std::string> Play(int shots)
    {
        std::vector<std::string> grids{Describe()};
        for (int shot = 0; shot < shots; shot++)
        {
            RandomNumberGeneratorProvider::Instance = MakeSystemRandom(static_cast<unsigned>(shot));
            auto places = Places();
            if (places.empty())
                break;
            auto [cell, color] = places[static_cast<std::size_t>(shot * 7) % places.size()];
            auto& bubble = player->Get<BubbleSpawner>().CreateAndPlaceBubble(cell, color);
            isOver = false;
            MessageDispatcher::SendMessageData(BubbleEvents::SnappedBubble,
                                               SnappedBubbleMessagePayload{bubble.Id(), cell, color});
            player->WaitFor([this] { return isOver; });
            player->Wait(0.05);
            player->WaitFor([this] { return !player->Get<IBubbleLevelContainerController>().IsAnimating(); });
            if (isWon) // what is left is celebrated
                break;
            grids.push_back(fmt::format("{} at {},{}: {}", EnumName(color), cell.x, cell.y, Describe()));
        }
        return grids;
    }

    std::optional<Player> player;

private:
    void OnReactionsFinished() { isOver = true; }

    std::map<Vec2Int, BubbleViewsRepository::Views, ByCell> Cells()
    {
        std::map<Vec2Int, BubbleViewsRepository::Views, ByCell> cells;
        for (auto& cell : player->Get<BubbleViewsRepository>().GlobalStorage())
            cells[cell.Coordinate] = cell.Views;
        return cells;
    }
    std::string Describe()
    {
        auto text = fmt::format("{} shots", player->Get<BubbleLevelModel>().ShotsLeft());
        for (auto& [cell, views] : Cells())
        {
            text += fmt::format(" {},{}", cell.x, cell.y);
            for (auto* view : views)
                text += fmt::format("+{}", EnumName(view->Type()));
        }
        return text;
    }
    // The free cells with the colour that most of their neighbours have; only the best of them.
    std::vector<std::pair<Vec2Int, GridItemType>> Places()
    {
        std::map<Vec2Int, std::map<GridItemType, int>, ByCell> neighbours;
        auto cells = Cells();
        auto& positions = player->Get<IBubbleDynamicUtils>();
        for (auto& [cell, views] : cells)
            for (auto place : BubbleGridUtils::NeighborsGridCoordinates(cell))
                if (place.y >= 0 && !cells.contains(place) && positions.IsGridCoordinate(place))
                    if (auto type = views.back()->Type(); GridItemTypes::Colors.Contains(type))
                        neighbours[place][type]++;
        int most = 0;
        std::vector<std::pair<Vec2Int, GridItemType>> places;
        for (auto& [place, colors] : neighbours)
            for (auto& [color, count] : colors)
            {
                if (count > most)
                    most = count, places.clear();
                if (count == most)
                    places.emplace_back(place, color);
            }
        return places;
    }

    bool isOver = false;
    bool isWon = false;
};

class SimulatedLevel : public testing::TestWithParam<int>
{
};

TEST_P(SimulatedLevel, HasTheGamesGridAfterEachShot)
{
    constexpr int Shots = 20;
    auto inGame = Twin(GetParam(), {}, false).Play(Shots);
    auto simulated = Twin(GetParam(), {}, true).Play(Shots);
    EXPECT_GT(inGame.size(), 3u);
    for (std::size_t shot = 0; shot < std::min(inGame.size(), simulated.size()); shot++)
        ASSERT_EQ(inGame[shot], simulated[shot]) << "after shot " << shot;
    EXPECT_EQ(inGame.size(), simulated.size());
}
// Each has another kind of item; a new kind belongs here with its first level. 29 has shots to win.
INSTANTIATE_TEST_SUITE_P(Special, SimulatedLevel, testing::Values(11, 14, 16, 18, 21, 27, 28, 29, 32, 35, 36, 39, 41));

// Plays a scenario to its end. The lines of the table, when it writes one.
std::vector<std::string> RunScenario(Player& player, const std::string& scenario)
{
    std::vector<std::string> lines;
    auto listener = NoteLog(lines, Severity::Info);
    auto test = player.Get<AutomatedTestScenarioRunner>().RunAsync({scenario});
    player.WaitFor([&] { return test.IsDone(); }, 10000);
    EXPECT_TRUE(test.IsSuccessful());
    auto heading = std::ranges::find(lines, Simulation::Heading());
    return {heading == lines.end() ? heading : heading + 1, lines.end()};
}

TEST(Simulator, WinsAsOftenAsTheGame)
{
    Player player(8);
    player.WaitForTurn();
    int wins = 0;
    player.Get<AutomatedTestModel>().RunFinished.Add(this, [&](const std::string&, TestRunResult result)
                                                     { wins += result == TestRunResult::Complete; });
    auto table = RunScenario(player, "runs 100, retries 1, simulate 83");
    ASSERT_EQ(table.size(), 1u);
    int level = 0, plays = 0;
    float simulated = 0;
    std::istringstream(table[0]) >> level >> plays >> simulated;
    EXPECT_EQ(std::pair(level, plays), std::pair(83, 100));
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 8) << "the player hasn't played";
    // Three times as far apart as chance usually brings them.
    RunScenario(player, "runs 100, speed 10, play 83");
    EXPECT_NEAR(simulated, wins, 20);
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Simulator, IsTheSameAgainWithTheSameSeed)
{
    auto simulate = [](const char* processes)
    {
        Player player(8, 5);
        player.WaitForTurn();
        RandomNumberGeneratorProvider::Instance = MakeSystemRandom(5);
        return RunScenario(player, fmt::format("{}, runs 30, simulate 24", processes));
    };
    EXPECT_EQ(simulate("processes 1"), simulate("processes 3"));
}

TEST(Worker, TellsWhatItDoesAndWhyItFails)
{
    std::vector<std::string> log;
    auto listener = NoteLog(log);
    auto run = [](Task<> (*work)())
    {
        Worker worker(work);
        std::vector<std::string> told;
        while (!worker.IsOver())
            for (auto& line : worker.Read(std::chrono::milliseconds(100)))
                told.push_back(line);
        return std::pair(told, worker.Failure());
    };
    auto well = run(
        []
        {
            Worker::Tell("one");
            Worker::Tell("two");
            return DoneTask();
        });
    EXPECT_THAT(well.first, testing::ElementsAre("one", "two"));
    EXPECT_EQ(well.second, "");
    EXPECT_THAT(log, testing::ElementsAre());

    auto faulty = run([]() -> Task<> { throw std::runtime_error("No bubbles"); });
    EXPECT_THAT(faulty.second, testing::HasSubstr("ended with 1"));
    EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("No bubbles")));

    auto killed = run(
        []
        {
            LogInfo("The last that was heard");
            std::raise(SIGKILL);
            return DoneTask();
        });
    EXPECT_THAT(killed.second, testing::AllOf(testing::HasSubstr("signal 9"), testing::HasSubstr("last that was")));
}

TEST(Simulator, WritesARowForEachLevel)
{
    using enum CompletionGrade;
    EXPECT_EQ(Simulation::Heading(), "level  plays    won shots left  Regular  NearWin NearFail  WinEasy FailHard");
    EXPECT_EQ(Simulation::Row(24, {{true, Regular, 4}, {true, WinEasy, 9}, {false, FailHard, 0}, {false, NearWin, 0}}),
              "   24      4  50.0%        6.5        1        1        0        1        1");
    EXPECT_EQ(Simulation::Row(3, {}), "    3      0   0.0%          -        0        0        0        0        0");
}

TEST(Simulator, RefusesWhatItDoesNotKnow)
{
    BubbleLevelVo level;
    EXPECT_EQ(Simulation::FindObstacle(level), "");
    level.FailConditions = {{LevelFailConditionType::OutOfShots}};
    EXPECT_EQ(Simulation::FindObstacle(level), "");
    level.FailConditions->push_back({LevelFailConditionType::SinkLevel});
    EXPECT_EQ(Simulation::FindObstacle(level),
              "Fail condition is not supported LevelFailConditionType = \"SinkLevel\"");
    level.FailConditions.reset();
    level.CharacterIds = {"Reze"};
    EXPECT_THAT(Simulation::FindObstacle(level), testing::HasSubstr("Reze"));
}
}
}
