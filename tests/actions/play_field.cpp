/*
 * Sets up a playing field on a scene, where tests fire a bubble and watch its actions play out
 * over frames. An installer binds the game's own action and item rules next to a level that does
 * nothing and a goal that counts arrivals. The constructor loads the scene, Hang fills it from a
 * picture and starts the level's parts, Shoot returns the task of a run, and Wait steps frames
 * until that task ends.
 */
#include "tests/actions/play_field.h"

#include "actions/bubble_action_installer.h"
#include "engine/events/signal_bus.h"
#include "engine/outside/saved_values.h"
#include "engine/scene/settings.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"
#include "foundation/sound/sound_signals.h"
#include "grid/bubbles_utils.h"
#include "grid/views/bubble_fall_animation.h"
#include "items/grid_items_installer.h"
#include "level/session/bubble_level_model.h"
#include "level/session/i_collect_bubbles_level_goal_presenter.h"
#include "round/reactions/bubble_pop_controller.h"
#include "shooting/i_bubble_shooter_view.h"
#include "tests/actions/game_rules.h"
#include "tests/engine/temporary_folder.h"
#include "tests/grid/picture.h"

namespace velmora
{
namespace
{
// Its tasks are done as soon as they are given, so nothing has to wait for the level.
struct QuietLevel : IBubbleLevelController
{
    bool IsInitialized() const override { return true; }
    Task<> StartLevelAsync() override { return DoneTask(); }
    Task<> InvalidateStateAsync() override { return DoneTask(); }
    void LockInteraction() override {}
    void UnlockInteraction() override {}
};

// Added shots and collected items fly there.
struct Goal : IBubbleShooterView, ICollectBubblesLevelGoalPresenter
{
    SceneObject& Object() const override { return place; }
    // This field has no canvas, so asking for one ends the program on the spot.
    Canvas& GetCanvas() const override { std::abort(); }
    const OrderedMap<GridItemId, Ref<IBubbleView>>& BubbleViews() const override { return bubbles; }
    SceneObject& AimHelperContainer() const override { return place; }
    const std::vector<Ref<SceneObject>>& BubbleLocationTransforms() const override { return places; }
    void SetActive(bool) override {}
    Task<> SetBubbleAsync(IBubbleView&, int, CancellationToken) override { return DoneTask(); }
    Task<> ChangeIndexAsync(SceneObject&, int, CancellationToken) override { return DoneTask(); }
    void Destroy(GridItemId) override {}
    IBubbleView& Get(GridItemId id) const override { return **bubbles.Find(id); }
    IBubbleView& Take(GridItemId id) override { return **bubbles.Find(id); }
    Task<> HideAsync() override { return DoneTask(); }

    Vec2 StatusPosition() const override { return place.Position(); }
    void UpdateState() override { arrived++; }

    // Declared before places, which is filled with it.
    SceneObject& place = SceneObject::Create("Goal");
    std::vector<Ref<SceneObject>> places{place};
    OrderedMap<GridItemId, Ref<IBubbleView>> bubbles;
    int arrived = 0;
};

// One of everything, so that all rules are there.
BubblesGameFieldRepository AllItems()
{
    BubblesGameFieldRepository grid;
    // The number of the type doubles as the id, so different types never share one.
    for (auto type : GridItemTypes::All)
        grid.Add({}, {static_cast<std::uint64_t>(type)}, type);
    return grid;
}

struct PlayFieldInstaller : IInstaller
{
    void InstallBindings(Container& container) override
    {
        container.BindInstance(TestLevel()).As<IBubbleLevelVo, IDynamicBubbleGameSettings>();
        container.BindInstance(FindSettings<BubbleGameSettings>("level/bubble_game")).As<IBubbleGameSettings>();
        // Looks in the newest scene, so the scene that uses this installer must contain a
        // BubbleLevel.
        container.BindInstance(Ref(Scene::Newest().FindFirst<BubbleLevel>(true))).As<IBubbleContainer>().AsSelf();
        container.Bind<BubbleDynamicUtils>().As<IBubbleDynamicUtils>();
        container.Bind<BubbleViewsRepository>();
        container.Bind<BubblePopController>().As<IBubblePopController>().AsSelf();
        container.Bind<QuietLevel>().As<IBubbleLevelController>();
        container.Bind<SignalBus>();
        container.Resolve<SignalBus>().Declare<SoundTriggeredSignal>();
        container.Bind<BubbleViewsContainerPresenter>();
        container.Bind<BubbleSpawner>();
        container.Bind<PopEffectConfig>();
        container.Bind<PopEffectFactory>();
        container.Bind<PopEffectPool>();
        container.Bind<BubbleView::Factory>();
        container.Bind<CustomBubbleCreator>().As<IBubbleCreator>();
        container.Bind<BubbleDropEffectView::Pool>().With(BubbleDropEffectView::TenReady());
        container.Bind<BubbleFallAnimation>().As<IBubbleFallAnimation>();

        // The same choices as in GameRules: the best option is taken and a column blast goes
        // straight up, so these two leave nothing to chance.
        container.Bind<AlwaysLucky>().As<IOptionSelector>();
        container.Bind<StraightUp>().As<IColumnBoosterHelper>();
        container.Bind<ColumnBoosterMatcher>().As<IBoosterMatcher>().AsSelf();
        container.Bind<BubbleShooterModel>();
        container.Bind<BubbleLevelModel>();
        container.Bind<Goal>().As<IBubbleShooterView, ICollectBubblesLevelGoalPresenter>();
        container.Bind<FallingBubblesChecker>();
        container.BindInstance(BubbleLevelInitialGridItems(AllItems()));
        container.Bind<SavedValues>().With(_folder.Path() / "saved.db");
        BubbleActionInstaller().InstallBindings(container);
        GridItemsInstaller().InstallBindings(container);
    }
    // Holds saved.db, which keeps the values of a field apart from those saved elsewhere. It lives
    // as long as the installer.
    TemporaryFolder _folder;
};
const RegisterNamed<IInstaller, PlayFieldInstaller> Registered;
}

PlayField::PlayField()
{
    // Both folders, the game's and then the tests' own, have to be known before the scene is
    // loaded.
    SetAssetsFolder(VELMORA_ASSETS);
    AddAssetsFolder(VELMORA_TESTS "/actions/assets");
    GridItemIdFactory::Init();
    auto load = SceneManager::LoadScene("PlayField");
    // Loading needs frames to finish. Two are given, and the expectation fails if the load isn't
    // done by then or went wrong; the error message is asked for only when the load has faulted.
    FrameLoop::Step();
    FrameLoop::Step();
    EXPECT_TRUE(load.Done().IsSuccessful()) << (load.Done().IsFaulted() ? load.Done().ErrorMessage() : "");
    Get<BubblePopController>().InitializeLevel();
}

PlayField::~PlayField()
{
    // The scene goes first, then the waits are cancelled and the tasks still waiting are
    // destroyed, so they don't reach into the next test. The assets folder is set back to the one
    // the constructor began with.
    SceneManager::CloseAll();
    Waits::CancelAll();
    DestroyWaitingTasks();
    SetAssetsFolder(VELMORA_ASSETS);
}

void PlayField::Hang(std::string_view picture)
{
    for (auto& [cell, items] : Picture(picture).Field.GridItemsPerCoordinateStorage())
        for (auto& item : items)
            Get<BubbleSpawner>().CreateAndPlaceBubble(cell, item.Type);
    // Thirteen ceiling cells in row -1, just above the picture's top row, give the bubbles
    // something to hang on.
    for (int x = -1; x <= 11; x++)
        Get<BubbleSpawner>().CreateAndPlaceBubble({x, -1}, GridItemType::Ceiling);
    // _isBegun turns true at the first call, so the level's parts are initialized once, with the
    // first bubbles already in place. Later pictures are hung into a level that has begun.
    if (!std::exchange(_isBegun, true))
        for (auto* part : Scene::Newest().GetContainer()->ResolveAll<ILevelInitializable>())
            part->InitializeLevel();
    FrameLoop::Step();
}

void PlayField::Clear()
{
    for (auto& cell : Get<BubbleViewsRepository>().GlobalStorage())
        for (auto* view : cell.Views)
            view->Object().Destroy();
    FrameLoop::Step();
}

int PlayField::CountBubbles()
{
    // The field is built from the views at this moment, so the count tells what is on the scene
    // and not what an analysis foretold.
    auto field = BubblesUtils::CreateGameField(Get<BubbleViewsRepository>(), false, false);
    return field.GetGridItems().size();
}

int PlayField::ArrivedAtGoal()
{
    // The container knows the goal by its interface; the cast leads back to the counter and throws
    // std::bad_cast if another goal is bound.
    return dynamic_cast<Goal&>(Get<ICollectBubblesLevelGoalPresenter>()).arrived;
}

Task<> PlayField::Shoot(Vec2Int cell, GridItemType type)
{
    // Puts a fresh source in place and cancels the old one, so what the last shot still plays
    // unawaited is cut short while the new run gets a live token.
    std::exchange(shot, CancellationSource()).Cancel();
    // The bubble doesn't fly: it is placed straight in its cell, and this comes before the
    // analysis, which starts from its id.
    auto& bubble = Get<BubbleSpawner>().CreateAndPlaceBubble(cell, type);
    auto actions = Get<BubbleActionsAnalyzer>().Analyze(bubble.Id());
    return Get<IBubbleActionsExecutor>().ExecuteAsync(actions, {}, shot.Token());
}

double PlayField::Wait(const Task<>& run, double longest)
{
    // Measured in game time, not in real time. If longest runs out, the task isn't successful yet
    // and the expectation below fails.
    double start = Time::Now;
    while (!run.IsDone() && Time::Now - start < longest)
        FrameLoop::Step();
    EXPECT_TRUE(run.IsSuccessful());
    return Time::Now - start;
}
}
