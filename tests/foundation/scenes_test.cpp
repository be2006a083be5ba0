#include "analytics/scene_loader_analytics_reporter.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/tweens/tweens.h"
#include "foundation/scenes/scene_loader_controller.h"
#include "tests/analytics/heard_events.h"
#include "tests/engine/test_assets.h"
#include "tests/foundation/hand_clock.h"

#include <gmock/gmock.h>

using namespace velmora;
using testing::ElementsAre;

namespace
{
class Scenes : public Clocks
{
protected:
    TestAssets assets;
    std::shared_ptr<Container> container = Container::Create("Project");

    Scenes()
    {
        for (std::string name : {"Init", "Lobby"})
            assets.Write("scenes/" + name + ".json", "{}");
        container->Bind<SceneLoader>().As<ISceneLoader>();
        container->Bind<SceneLoaderHistory>().As<ISceneLoaderHistory>();
        container->Bind<PreviousSceneModel>();
        container->Bind<SavePreviousSceneController>();
        container->Bind<SceneLoaderController>();
        container->Bind<SceneLoaderAnalyticsReporter>();
        container->Bind<HeardEvents>().As<ISendAnalyticsController>().AsSelf();
        container->Run();
    }
    ~Scenes() override
    {
        container->Dispose();
        SceneManager::CloseAll();
        Waits::CancelAll();
        DestroyWaitingTasks();
    }
    ISceneLoader& Loader() { return container->Resolve<ISceneLoader>(); }
    void Load(const std::string& name)
    {
        auto loaded = Loader().ExecuteAsync(name);
        for (int i = 0; i < 10 && !loaded.IsDone(); i++)
            FrameLoop::Step();
        loaded.Result();
    }
};

TEST_F(Scenes, TheWayIsRememberedAndReported)
{
    Load("Init");
    AnalyticsRecord report;
    container->Resolve<HeardEvents>().Tracked.Add(this, [&](auto, auto& record) { report = record; });
    auto loaded = Loader().ExecuteAsync("Lobby");
    EXPECT_TRUE(Loader().IsLoading());
    EXPECT_EQ(Loader().SceneName(), "Lobby");
    clock->Pass(1.5);
    while (!loaded.IsDone())
        FrameLoop::Step();
    EXPECT_EQ(SceneManager::ActiveName(), "Lobby");
    EXPECT_FALSE(Loader().LoadingProgress01());
    EXPECT_EQ(report["prev_scene_name"], "Init");
    EXPECT_EQ(report["duration"], 1500);
    EXPECT_EQ(container->Resolve<PreviousSceneModel>().PrevSceneName, "Init");
    EXPECT_THAT(container->Resolve<ISceneLoaderHistory>().PreviousSceneNames(), ElementsAre("", "Init"));
}

TEST_F(Scenes, NothingMovesOnWhileTheNextOneLoads)
{
    Load("Init");
    Move(SceneObject::Create("Bubble", Scene::Newest()), {1, 1}, 10);
    auto loaded = Loader().ExecuteAsync("Lobby");
    EXPECT_EQ(Tweens::Count(), 0);
    while (!loaded.IsDone())
        FrameLoop::Step();
}

TEST_F(Scenes, OneThatIsNotThereFailsAtOnceAndTheNextCanCome)
{
    Load("Init");
    EXPECT_ANY_THROW(Load("Nowhere"));
    EXPECT_FALSE(Loader().IsLoading());
    auto first = Loader().ExecuteAsync("Lobby");
    auto second = Loader().ExecuteAsync("Init");
    while (!second.IsDone())
        FrameLoop::Step();
    EXPECT_TRUE(first.IsSuccessful());
    EXPECT_EQ(SceneManager::ActiveName(), "Init");
}
}
