/*
 * Sets up a real level whose bubbles come from a picture instead of the level file, and pops them
 * without aiming. The constructor listens for the Level scene being installed and puts its own
 * parts into the container; the first Hang then lets that level begin. After that, Shoot gives
 * back a running task, and Wait runs the frames until it is done.
 */
#include "tests/play/play_field.h"

#include "engine/scene/scene_manager.h"
#include "foundation/scenes/scene_loader.h"
#include "level/session/i_collect_bubbles_level_goal_presenter.h"
#include "tests/actions/game_rules.h"
#include "tests/grid/picture.h"

namespace velmora
{
namespace
{
// Counts what was collected as it arrives.
struct CountedGoal : ICollectBubblesLevelGoalPresenter
{
    explicit CountedGoal(ICollectBubblesLevelGoalPresenter& goal)
        : goal(goal)
    {
    }
    Vec2 StatusPosition() const override { return goal.StatusPosition(); }
    void UpdateState() override
    {
        arrived++;
        goal.UpdateState();
    }

    ICollectBubblesLevelGoalPresenter& goal;
    int arrived = 0;
};

// What the level begins with, in place of what its file says.
struct HungGrid : IInitializable
{
    HungGrid(BubbleLevelInitialGridItems& items, std::string picture)
        : items(items)
        , picture(std::move(picture))
    {
    }
    void Initialize() override { items.Repository = Picture(picture).Field; }

    BubbleLevelInitialGridItems& items;
    std::string picture;
};
}

// The gallery has one of everything, so that all rules are there.
PlayField::PlayField(const std::filesystem::path& levelFile)
    : player(1, 7, {}, levelFile)
{
    SceneManager::Installing.Add(this,
                                 [this](const std::string& scene, Container& container)
                                 {
                                     if (scene != SceneNames::Level)
                                         return;
                                     container.Bind<AlwaysLucky>().As<IOptionSelector>();
                                     container.Decorate<ICollectBubblesLevelGoalPresenter, CountedGoal>();
                                     container.Decorate<IColumnBoosterHelper, StraightUp>();
                                     container.Bind<HungGrid>().With(_initialGrid).Order(-1000);
                                 });
}

PlayField::~PlayField()
{
    // The handler holds this and would otherwise be called on a field that is gone.
    SceneManager::Installing.Remove(this);
}

void PlayField::Hang(std::string_view picture)
{
    // An empty _initialGrid marks the first call. It has to be filled before the frames run,
    // because the installer hands it to HungGrid. Later pictures are added to what still hangs,
    // without clearing it.
    if (_initialGrid.empty())
    {
        _initialGrid = picture;
        return player.WaitForTurn();
    }
    for (auto& [cell, items] : Picture(picture).Field.GridItemsPerCoordinateStorage())
        for (auto& item : items)
            Get<BubbleSpawner>().CreateAndPlaceBubble(cell, item.Type);
    Get<BubbleLevelInitialBubblesPlacer>().CreateAndPlaceCeilingBubbles();
    FrameLoop::Step();
}

void PlayField::Clear()
{
    for (auto& cell : Get<BubbleViewsRepository>().GlobalStorage())
        for (auto* view : cell.Views)
            view->Object().Destroy();
    FrameLoop::Step();
}

int PlayField::ArrivedAtGoal()
{
    // The cast holds because the installer wraps the goal in a CountedGoal.
    return dynamic_cast<CountedGoal&>(Get<ICollectBubblesLevelGoalPresenter>()).arrived;
}

Task<> PlayField::Shoot(Vec2Int cell, GridItemType type)
{
    // Swaps in a fresh source first and then cancels the old one, which tells the shot before to
    // stop and leaves the new token alone.
    std::exchange(shot, CancellationSource()).Cancel();
    auto& bubble = Get<BubbleSpawner>().CreateAndPlaceBubble(cell, type);
    auto actions = Get<BubbleActionsAnalyzer>().Analyze(bubble.Id());
    return Get<IBubbleActionsExecutor>().ExecuteAsync(actions, {}, shot.Token());
}

double PlayField::Wait(const Task<>& run, double longest)
{
    // The limit keeps a task that never finishes from holding the test for ever.
    double start = Time::Now;
    while (!run.IsDone() && Time::Now - start < longest)
        FrameLoop::Step();
    EXPECT_TRUE(run.IsSuccessful());
    return Time::Now - start;
}
}
