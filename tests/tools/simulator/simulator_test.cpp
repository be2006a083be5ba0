/*
 * Checks that the simulator does to a level what the game does, and that simulated runs are
 * counted and reported well. Some tests fire the same shots with the same luck in both and compare
 * the grids as text, in levels picked by their characters or items. Others step through one
 * simulated level, run scenarios through the bots' runner, or start workers, which are copies of
 * the process and tell their lines back. Which world a player gets is decided while the Init scene
 * is installed, so the handler for that is added before the player is made.
 */
#include "actions/bubble_actions_analyzer.h"
#include "engine/events/message_dispatcher.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene_manager.h"
#include "engine/sound/voice.h"
#include "foundation/random/random_number_generator.h"
#include "foundation/scenes/scene_loader.h"
#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_events.h"
#include "grid/bubble_grid_utils.h"
#include "grid/bubble_level.h"
#include "grid/bubbles_utils.h"
#include "grid/grid_item_types.h"
#include "grid/views/bubble_spawner.h"
#include "level/file/bubble_level_vo_factory.h"
#include "level/initial_grid/bubble_level_initial_grid_items.h"
#include "level/records/levels_repository.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/chargeable_booster/chargeable_booster_controller.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/queue/grid_item_type_queue.h"
#include "tests/engine/log_notes.h"
#include "tests/play/player.h"
#include "tools/bots/scenarios/automated_test_scenario_runner.h"
#include "tools/simulator/simulate_command.h"
#include "tools/simulator/worker.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <csignal>
#include <map>
#include <set>
#include <sstream>
#include <thread>

namespace velmora
{
namespace
{
// Row by row, and from left to right within a row: 3,0 comes before 0,1.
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
        // Filled one by one from the sorted map, because the order in which cells are put in is
        // what later draws depend on. The celling row and the version are passed on unchanged.
        BubblesGameFieldRepository::Cells cells;
        for (auto& [cell, items] : sorted)
            cells[cell] = items;
        return BubblesGameFieldRepository(std::move(cells), field.CellingRow(), field.BubbleViewRepositoryVersion());
    }

    // Not owned, so the source has to outlive this.
    IGameFieldSource& source;
};

// Somebody whose shots arrive at the same places with the same luck, in the game and in the simulator.
class Twin
{
public:
    Twin(int level, const std::filesystem::path& file, bool isSimulated)
    {
        // Added before the player exists, because making the player already installs the Init
        // scene. That is why the player is an optional that is filled only afterwards.
        SceneManager::Installing.Add(this,
                                     [=](const std::string& scene, Container& container)
                                     {
                                         if (scene == SceneNames::Init)
                                             container.Resolve<Simulation>().IsOn = isSimulated;
                                         // Both worlds get their cells in the same order.
                                         // Otherwise equal seeds could pick different cells, and
                                         // the grids would differ without a difference in the
                                         // rules.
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
        // Both lists are static and hold this twin, so it has to leave them before it is gone, or
        // the next player's scenes and messages would reach a dead object.
        MessageDispatcher::RemoveListener(BubbleEvents::ReactionsFinished, this, &Twin::OnReactionsFinished);
        SceneManager::Installing.Remove(this);
    }

    // What hangs after each shot, and how many shots there are.
    std::vector<std::string> Play(int shots, double pause)
    {
        constexpr int ShotsToCharge = 5;
        // The grid before the first shot is entry 0, so entry 1 is what hangs after the shot with
        // index 0.
        std::vector<std::string> grids{Describe()};
        for (int shot = 0; shot < shots; shot++)
        {
            // Seeded anew for each shot, so that a draw more or less in one of the worlds doesn't
            // change the luck of all the shots after it.
            RandomNumberGeneratorProvider::Instance = MakeSystemRandom(static_cast<unsigned>(shot));
            auto places = Places();
            if (places.empty())
                break;
            auto before = Items();
            // The step of 7 spreads the shots over the places. With 5 places, shot 3 takes number
            // 21 % 5 = 1. As long as the grids agree, both worlds list the same places and pick
            // the same one.
            auto [cell, color] = places[static_cast<std::size_t>(shot * 7) % places.size()];
            // Shots 4, 9, 14 and 19 are boosters instead of coloured bubbles.
            if (shot % ShotsToCharge == ShotsToCharge - 1)
                color = GridItemType::ChargeableBooster;
            auto& bubble = player->Get<BubbleSpawner>().CreateAndPlaceBubble(cell, color);
            // Reset before the message is sent: reactions may finish while it is being sent, and a
            // reset after that would wipe out their end and leave the wait below without one.
            isOver = false;
            MessageDispatcher::SendMessageData(BubbleEvents::SnappedBubble,
                                               SnappedBubbleMessagePayload{bubble.Id(), cell, color});
            player->WaitFor([this] { return isOver; });
            // The reactions can be over while something still flies or the grid still moves, so
            // the grid is read only after the pause and the container's animation.
            player->Wait(pause);
            player->WaitFor([this] { return !player->Get<IBubbleLevelContainerController>().IsAnimating(); });
            auto after = Items();
            // An item counts as gone when its id has vanished or stands for another type now.
            // Items that have only come since aren't looked at.
            for (auto& [id, type] : before)
                if (auto item = after.find(id); item == after.end() || item->second != type)
                    gone.insert(type);
            // The grid after the winning shot isn't written down, so a won game is one entry
            // shorter than its number of shots would suggest.
            if (isWon) // what is left is celebrated
                break;
            grids.push_back(fmt::format("{} at {},{}: {}", EnumName(color), cell.x, cell.y, Describe()));
        }
        return grids;
    }

    std::optional<Player> player;
    std::set<GridItemType> gone; // of what hung there, or has become something else

private:
    // By id instead of by cell, so that an item which has only moved still counts as there.
    std::map<GridItemId, GridItemType> Items()
    {
        std::map<GridItemId, GridItemType> items;
        for (auto& [cell, views] : Cells())
            for (auto* view : views)
                items[view->Id()] = view->Type();
        return items;
    }
    void OnReactionsFinished() { isOver = true; }

    // Sorted by cell, because texts and places are compared between two worlds whose storages need
    // not have the same order.
    std::map<Vec2Int, BubbleViewsRepository::Views, ByCell> Cells()
    {
        std::map<Vec2Int, BubbleViewsRepository::Views, ByCell> cells;
        for (auto& cell : player->Get<BubbleViewsRepository>().GlobalStorage())
            cells[cell.Coordinate] = cell.Views;
        return cells;
    }
    std::string Describe()
    {
        // The shots come first and then each cell with its stack from the bottom up, such as "20
        // shots 0,0+Red 1,0+Red+IceHalf".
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
        // Counts for each free cell how many neighbours of each colour it has. Only the last view
        // of a neighbour's stack counts, so a colour with something else over it adds nothing.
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
                // A higher count throws away what was collected before. Counts of 1, 2, 2 and 1
                // leave the two places with 2. One place can be listed twice when two of its
                // colours are equally frequent.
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

// The game's levels that can be simulated.
std::map<int, BubbleLevelVo> FindLevels()
{
    // This player is here only for its repository and factory. The levels are moved into the map,
    // which outlives it.
    Player player(1);
    player.WaitForTurn();
    std::map<int, BubbleLevelVo> levels;
    auto& repository = player.Get<ILevelsRepository>();
    // The level is parsed within the condition so that it can be asked for obstacles and then
    // moved. The map sorts by id, so later choices among the levels are the same in each run.
    for (auto& entry : repository.All())
        if (auto level = player.Get<BubbleLevelVoFactory>().ParseLevel(repository.GetConfig(entry.ID));
            entry.Released && Simulation::FindObstacle(level).empty())
            levels.emplace(entry.ID, std::move(level));
    return levels;
}

// What each level begins with, beside plain bubbles.
std::map<int, std::set<GridItemType>> FindSpecialItems(std::set<int>& withCharacters)
{
    std::map<int, std::set<GridItemType>> items;
    for (auto& [id, level] : FindLevels())
    {
        if (!level.CharacterIds.empty())
            withCharacters.insert(id);
        // An id gets an entry only when something special is found, so levels of plain bubbles
        // don't appear in the result at all.
        for (auto type : BubbleLevelInitialGridItems(BubblesUtils::CreateGameField(level.Bubbles)).Types)
            if (!GridItemTypes::Colors.Contains(type))
                items[id].insert(type);
    }
    return items;
}

// What has gone meanwhile.
std::set<GridItemType> Compare(int level, bool hasCharacters)
{
    constexpr int Shots = 20;
    const double pause = hasCharacters ? 2 : 0.05; // what is thrown at them has to get there
    SCOPED_TRACE(fmt::format("level {}", level));
    Twin game(level, {}, false);
    auto inGame = game.Play(Shots, pause);
    auto gone = game.gone;
    // Scenes go through a static manager, so the first player ends before the second one begins.
    game.player.reset();
    auto simulated = Twin(level, {}, true).Play(Shots, pause);
    // The start and at least three shots; two games that end at once would agree without showing
    // anything.
    EXPECT_GT(inGame.size(), 3u);
    // Stops at the first difference, because the grids after it only follow from that one. The
    // texts of both worlds are printed.
    for (std::size_t shot = 0; shot < std::min(inGame.size(), simulated.size()); shot++)
        if (inGame[shot] != simulated[shot])
        {
            ADD_FAILURE() << "after shot " << shot << "\n" << inGame[shot] << "\n" << simulated[shot];
            return gone;
        }
    // Reached when all that both have is equal; it finds the case that one of them has ended
    // sooner.
    EXPECT_EQ(inGame.size(), simulated.size());
    return gone;
}

class SimulatedCharacter : public testing::TestWithParam<const char*>
{
};

TEST_P(SimulatedCharacter, DoesToTheGridWhatItDoesInTheGame)
{
    constexpr int MostLevels = 2;
    int compared = 0;
    // The count goes up for each level that has the character, but only the first two are
    // compared. With five such levels it ends at 5, and at 0 the test fails below.
    for (auto& [id, level] : FindLevels())
        if (std::ranges::count(level.CharacterIds, GetParam()) > 0 && compared++ < MostLevels)
            Compare(id, true);
    EXPECT_GT(compared, 0);
}
INSTANTIATE_TEST_SUITE_P(Named, SimulatedCharacter, testing::Values("Vodid", "Reze", "Diz"));

// The game's levels are compared by themselves: whoever makes a new item sees here whether the simulator knows what it
// does to the grid. Each kind is tried until one has gone, in a few levels at most.
class SimulatedItems : public testing::TestWithParam<int>
{
public:
    static constexpr int Parts = 4; // so that several cores can do it
};

TEST_P(SimulatedItems, DoToTheGridWhatTheyDoInTheGame)
{
    constexpr int MostTries = 3;
    std::set<int> withCharacters;
    auto levels = FindSpecialItems(withCharacters);
    std::map<GridItemType, int> tries; // of those that are open
    int number = 0;
    std::set<GridItemType> all;
    for (auto& [level, types] : levels)
        all.insert(types.begin(), types.end());
    // Deals the kinds out in turn: with 4 parts, part 1 gets the kinds 1, 5, 9 and so on. Each
    // kind thus belongs to exactly one part, and all parts have to build the same set in the same
    // order.
    for (auto type : all)
        if (number++ % Parts == GetParam())
            tries[type] = MostTries;
    ASSERT_FALSE(tries.empty());
    // How many kinds a level has that still have to be tried in this part.
    auto countOpen = [&](auto& level)
    { return std::ranges::count_if(level.second, [&](auto type) { return tries.contains(type); }); };
    while (!tries.empty())
    {
        // Takes the level that settles the most open kinds at once, the lowest id among equals.
        // This keeps the number of slow comparisons small.
        auto best = std::ranges::max_element(levels, {}, countOpen);
        // The end is checked first, since there is nothing to count once the levels have run out.
        // Kinds may stay open then.
        if (best == levels.end() || countOpen(*best) == 0)
            break;
        // A copy, because the entry is erased in the next line. Erasing it also makes sure that no
        // level is played twice and that the loop ends.
        auto [level, types] = *best;
        levels.erase(best);
        auto gone = Compare(level, withCharacters.contains(level));
        // A kind is closed once it has gone. Otherwise it loses one try, from 3 to 2, 1 and 0, and
        // is closed at 0. The count isn't touched for a kind that has gone.
        for (auto type : types)
            if (auto open = tries.find(type); open != tries.end() && (gone.contains(type) || --open->second == 0))
                tries.erase(open);
    }
}
INSTANTIATE_TEST_SUITE_P(Part, SimulatedItems, testing::Range(0, SimulatedItems::Parts));

// Somebody in a level of the simulator's own scene.
struct SimulatedPlayer
{
    explicit SimulatedPlayer(int level)
    {
        // Added before the player is made, as for the twins, so that the first level is already a
        // simulated one.
        SceneManager::Installing.Add(this,
                                     [](const std::string& scene, Container& container)
                                     {
                                         if (scene == SceneNames::Init)
                                             container.Resolve<Simulation>().IsOn = true;
                                     });
        player.emplace(level, 7);
        player->WaitForTurn();
        EXPECT_EQ(SceneManager::ActiveName(), Simulation::SceneName);
    }
    ~SimulatedPlayer() { SceneManager::Installing.Remove(this); }
    // Leads straight to the player, so that tests can write player->Get as with a plain pointer.
    Player* operator->() { return &*player; }

    std::optional<Player> player;
};

TEST(SimulatedShooter, CountsShotsAsTheGameDoes)
{
    SimulatedPlayer player(24);
    auto& level = player->Get<BubbleLevelModel>();
    auto& queue = player->Get<GridItemTypeQueue>();
    auto& charge = player->Get<IChargeableBoosterModel>();
    int shots = level.ShotsLeft();

    // A bubble that is given up for the booster is gone, and costs a shot.
    auto given = queue.First()->Id;
    auto giving = player->Get<IChargeableBoosterController>().ConsumeShooterBubbleAsync();
    // Done alone isn't enough: the queue may still be empty in front until the next bubble has
    // moved up.
    player->WaitFor([&] { return giving.IsDone() && queue.First(); });
    EXPECT_EQ(level.ShotsLeft(), shots - 1);
    EXPECT_EQ(charge.ChargeValue(), 25);
    EXPECT_FALSE(queue.Any([&](auto& slot) { return slot && slot->Id == given; }));

    // The booster itself costs none.
    charge.Charge(charge.MaxCharge());
    // The booster takes the front place some frames after the charge is full.
    player->WaitFor([&] { return queue.First() && queue.First()->Type == GridItemType::ChargeableBooster; });
    EXPECT_FALSE(player->Get<IChargeableBoosterController>().CanConsumeShooterBubble());
    player->Get<IBubbleShooterController>().Take();
    EXPECT_EQ(level.ShotsLeft(), shots - 1);
    EXPECT_THAT(player->errors, testing::ElementsAre());
}

TEST(SimulatedShooter, GoesOnWithABoosterThatTheLastShotHasFilled)
{
    SimulatedPlayer player(24);
    auto& level = player->Get<BubbleLevelModel>();
    auto& charge = player->Get<IChargeableBoosterModel>();
    // Counted down without shooting, so the grid and the charge stay as they were.
    while (level.ShotsLeft() > 1)
        level.DecrementShotsLeft();
    // One short of full, so that the bubble given up next is what fills it.
    charge.Charge(charge.MaxCharge() - 1);
    Forget(player->Get<IChargeableBoosterController>().ConsumeShooterBubbleAsync());
    // Time enough for the level to end, if it were to, before the checks below.
    player->Wait(1);
    EXPECT_EQ(player->Get<GridItemTypeQueue>().First()->Type, GridItemType::ChargeableBooster);
    // The bubble given up costs the last shot, yet one is expected here: the filled booster is
    // still to be fired, and the level mustn't count as failed.
    EXPECT_EQ(level.ShotsLeft(), 1);
    EXPECT_EQ(player->Get<FailedLevelsModel>().FailsCount(), 0);
    EXPECT_THAT(player->errors, testing::ElementsAre());
}

TEST(SimulatedShooter, KeepsABubbleThatHasNoTarget)
{
    SimulatedPlayer player(24);
    auto front = player->Get<GridItemTypeQueue>().First();
    int shots = player->Get<BubbleLevelModel>().ShotsLeft();
    player->Get<IAimModel>().SetAimTargetPosition({});
    auto shot = player->Get<IBubbleShooterController>().OnShootTriggeredAsync();
    player->Wait(0.5);
    // The task has to end by itself. One that waited for a target would hold up the whole
    // simulated level.
    EXPECT_TRUE(shot.IsDone());
    EXPECT_EQ(player->Get<GridItemTypeQueue>().First(), front);
    EXPECT_EQ(player->Get<BubbleLevelModel>().ShotsLeft(), shots);
    EXPECT_THAT(player->errors, testing::ElementsAre("A simulated shot needs a target"));
}

TEST(SimulatedLevels, HangAsLowAsInTheGame)
{
    auto levels = FindLevels();
    auto withBar = std::ranges::find_if(levels, [](auto& level) { return !level.second.ScoreStarCosts.empty(); });
    ASSERT_NE(withBar, levels.end());
    // Each call makes a twin of its own, which lives until the height has been read, so the two
    // worlds aren't open together.
    auto height = [&](bool isSimulated)
    { return Twin(withBar->first, {}, isSimulated).player->Get<BubbleLevel>().BubbleRoot().Position().y; };
    EXPECT_NEAR(height(true), height(false), 0.01f);
}

TEST(SimulatedLevels, EndOnce)
{
    SimulatedPlayer player(24);
    auto& level = player->Get<BubbleLevelModel>();
    int results = 0;
    MessageDispatcher::AddListener(BubbleEvents::LevelResult, &player, [&](const Message&) { results++; });
    while (level.ShotsLeft() > 0)
        level.DecrementShotsLeft();
    auto& controller = player->Get<IBubbleLevelController>();
    // Three calls in a row before a frame has passed, and one more after the level has ended:
    // neither overlapping nor late calls may give a second result or a second fail.
    for (int i = 0; i < 3; i++)
        Forget(controller.InvalidateStateAsync());
    player->Wait(1);
    Forget(controller.InvalidateStateAsync());
    player->Wait(1);
    EXPECT_EQ(results, 1);
    EXPECT_EQ(player->Get<FailedLevelsModel>().FailsCount(), 1);
    EXPECT_THAT(player->errors, testing::ElementsAre());
}

TEST(SimulatedLevels, LeadHomeWithoutALevel)
{
    SimulatedPlayer player(24);
    // The scene is loaded again with nothing to read; it has to report that and go to the lobby.
    player->Get<LevelsModel>().LevelJsonData.clear();
    Forget(player->Get<ISceneLoader>().ExecuteAsync(Simulation::SceneName));
    player->WaitForLobby();
    EXPECT_THAT(player->errors, testing::Contains(testing::HasSubstr("There is no level to simulate")));
}

// Plays a scenario to its end. The lines of the table, when it writes one.
std::vector<std::string> RunScenario(Player& player, const std::string& scenario)
{
    std::vector<std::string> lines;
    auto listener = NoteLog(lines, Severity::Info);
    auto test = player.Get<AutomatedTestScenarioRunner>().RunAsync({scenario});
    player.WaitFor([&] { return test.IsDone(); }, 10000);
    EXPECT_TRUE(test.IsSuccessful());
    // What was logged up to the heading is dropped, and the heading too. Without one both ends are
    // the same, and the table is empty.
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
    auto table = RunScenario(player, "processes 1, runs 100, retries 1, simulate 83");
    ASSERT_EQ(table.size(), 1u);
    int level = 0, plays = 0;
    float simulated = 0;
    // A row such as "83 100 47.0%" gives 83, 100 and 47; reading stops before the percent sign. As
    // 100 games are played, the percentage and the number of wins can be compared directly.
    std::istringstream(table[0]) >> level >> plays >> simulated;
    EXPECT_EQ(std::pair(level, plays), std::pair(83, 100));
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 8) << "the player hasn't played";
    EXPECT_FALSE(player.Get<AutomatedTestModel>().ShouldRunAutoTest());
    // Three times as far apart as chance usually brings them.
    RunScenario(player, "runs 100, speed 10, play 83");
    // At a chance of one half, the difference between two counts of 100 games has a deviation of
    // about 7, the root of 50; three times that is about 20.
    EXPECT_NEAR(simulated, wins, 20);
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Simulator, PlaysEachLevelOfAScenarioAsOften)
{
    Player player(8);
    player.WaitForTurn();
    auto table = RunScenario(player, "runs 3, simulate 8, simulate 9");
    // One row for each of the two levels and a line between them, which isn't looked at.
    ASSERT_EQ(table.size(), 3u);
    EXPECT_THAT(table[0], testing::StartsWith("    8     3 "));
    EXPECT_THAT(table[2], testing::StartsWith("    9     3 "));
    EXPECT_FALSE(player.Get<AutomatedTestModel>().ShouldRunAutoTest()) << "no bot in the next level";
}

TEST(Simulator, IsTheSameAgainWithTheSameSeed)
{
    auto simulate = [](const char* processes)
    {
        Player player(8, 5);
        player.WaitForTurn();
        // Seeded again after the first turn, so that it doesn't matter how much luck the start has
        // used up.
        RandomNumberGeneratorProvider::Instance = MakeSystemRandom(5);
        return RunScenario(player, fmt::format("{}, runs 30, simulate 24", processes));
    };
    // How the 30 plays are shared out among processes mustn't change their results.
    EXPECT_EQ(simulate("processes 1"), simulate("processes 3"));
}

TEST(Simulator, BeginsAsIfThePlayerHadNeverLost)
{
    Player player(24);
    player.WaitForTurn();
    player.Get<LevelsModel>().SetLevelIterationsCount(9);
    player.Get<FailedLevelsModel>().AddLevelGrade(CompletionGrade::FailHard);
    SceneManager::Installing.Add(
        this,
        [](const std::string& scene, Container& container)
        {
            // Runs in the worker's copy when its scene is installed, and tells what the simulated
            // level finds there instead of the 9 tries and the loss set above.
            if (scene == Simulation::SceneName)
                Worker::Tell(fmt::format("{} tries, {} losses", container.Resolve<LevelsModel>().LevelIterationsCount(),
                                         container.Resolve<FailedLevelsModel>().FailsCount()));
        });
    Worker worker([&] { return player.Get<SimulatedTest>().PlayAsync({.Level = 24, .Plays = 1}); });
    // The worker has taken its copy by now, handler included, so removing it here changes nothing
    // for the worker.
    SceneManager::Installing.Remove(this);
    std::vector<std::string> told;
    while (!worker.IsOver())
        std::ranges::move(worker.Read(std::chrono::milliseconds(100)), std::back_inserter(told));
    // The second line is the result of the one play, which may be anything.
    EXPECT_THAT(told, testing::ElementsAre("0 tries, 0 losses", testing::_)) << worker.Failure();
}

TEST(Worker, TellsWhatItDoesAndWhyItFails)
{
    std::vector<std::string> log;
    auto listener = NoteLog(log);
    // Takes a plain function, so the work can't capture anything of the test.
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

    // An exception ends the worker with code 1, and its text arrives in the log of this process.
    auto faulty = run([]() -> Task<> { throw std::runtime_error("No bubbles"); });
    EXPECT_THAT(faulty.second, testing::HasSubstr("ended with 1"));
    EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("No bubbles")));

    auto killed = run(
        []
        {
            LogInfo("The last that was heard");
            // This signal can't be caught, so the worker has no chance to explain itself. The
            // failure has to be put together from the signal and the last line it logged.
            std::raise(SIGKILL);
            return DoneTask();
        });
    EXPECT_THAT(killed.second, testing::AllOf(testing::HasSubstr("signal 9"), testing::HasSubstr("last that was")));
}

TEST(Worker, LeavesTheGameAlone)
{
    Voice::AreHeard = true;
    // Looped, so that it doesn't end by itself while the workers come and go.
    auto voice = Voice::Begin(AudioClip("bubble_fall"), {.loops = true});
    {
        // Whatever the speaker does just then, a copy may end its sounds.
        std::jthread speaker(
            [](const std::stop_token& stop)
            {
                // Large buffers keep the speaker busy mixing nearly all the time, so that a copy
                // is likely to be made in the middle of it. A copy has only the thread that made
                // it, and a lock held by the speaker would stay locked there.
                for (std::vector<AudioFrame> frames(100'000); !stop.stop_requested();)
                    Voice::MixAll(frames);
            });
        int saved = 0;
        // A worker that ran the handlers of the game on its way out would tell this line, and the
        // list of lines below wouldn't be empty.
        FrameLoop::Ended.Add(&saved, [] { Worker::Tell("The game is saved"); });
        Disposable saving([&] { FrameLoop::Ended.Remove(&saved); });
        // Whether a copy meets the speaker at a bad moment is chance, hence several tries.
        for (int i = 0; i < 10; i++)
        {
            Worker worker(
                [voice]() -> Task<>
                {
                    // Ends the sound in the copy alone; the voice of this process goes on until
                    // the end of the test.
                    voice->End();
                    return Delay(0.1);
                });
            std::vector<std::string> told;
            // At most 100 reads of 100 milliseconds, about ten seconds, so a worker that hangs
            // fails the test instead of blocking it.
            for (int tries = 0; !worker.IsOver() && tries < 100; tries++)
                std::ranges::move(worker.Read(std::chrono::milliseconds(100)), std::back_inserter(told));
            ASSERT_TRUE(worker.IsOver());
            EXPECT_EQ(worker.Failure(), "");
            EXPECT_THAT(told, testing::ElementsAre());
        }
    }
    // The speaker was stopped and joined at the end of the block above, so nothing mixes while the
    // voice ends and the switch is turned back.
    voice->End();
    Voice::AreHeard = false;
}

TEST(Simulator, WritesARowForEachLevel)
{
    using enum CompletionGrade;
    EXPECT_EQ(Simulation::Heading(), "level plays    won shots left Regular NearWin NearFail WinEasy FailHard");
    // Two of four are won, so 50.0%. The shots left are averaged over the won ones, (4 + 9) / 2 =
    // 6.5, while the grades count won and lost plays alike.
    EXPECT_EQ(Simulation::Row(24, {{true, Regular, 4}, {true, WinEasy, 9}, {false, FailHard, 0}, {false, NearWin, 0}}),
              "   24     4  50.0%        6.5       1       1        0       1        1");
    // Without a won play there is nothing to divide by, so a dash stands for the average.
    EXPECT_EQ(Simulation::Row(3, {}), "    3     0   0.0%          -       0       0        0       0        0");
}

TEST(Simulator, RefusesWhatItDoesNotKnow)
{
    BubbleLevelVo level;
    EXPECT_EQ(Simulation::FindObstacle(level), "");
    level.FailConditions = {{LevelFailConditionType::OutOfShots}};
    EXPECT_EQ(Simulation::FindObstacle(level), "");
    // Put after a condition that is supported, so looking at the first one alone wouldn't find it.
    level.FailConditions->push_back({LevelFailConditionType::SinkLevel});
    EXPECT_EQ(Simulation::FindObstacle(level),
              "Fail condition is not supported LevelFailConditionType = \"SinkLevel\"");
    // Taken away again, so that the new rows are the only obstacle left to name.
    level.FailConditions.reset();
    level.GenerateRowsConfig.emplace();
    EXPECT_EQ(Simulation::FindObstacle(level), "New rows are not supported");
}
}
}
