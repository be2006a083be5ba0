/*
 * Plays SceneManager through whole frames and checks what happens to scenes, and in which order.
 * Scenes are written as JSON into the test assets; the installers, services and views they name
 * add lines to one shared diary. A test asks for a scene, steps or plays FrameLoop so that the
 * load can move on, then takes the lines with Written() and compares them. Scenes and waits are
 * global, so the fixture closes and cancels them after each test.
 */
#include "engine/loop/frame_loop.h"
#include "engine/scene/component_type.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/waits.h"
#include "tests/engine/test_assets.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace engine
{
namespace
{
using testing::ElementsAre;

// Shared by Service, View and ServiceInstaller, so that one list shows the order of events across
// them.
std::vector<std::string> Diary;

std::vector<std::string> Written()
{
    // Taking the lines also empties the diary, so each expectation sees just what came since the
    // last call. A bare Written() throws away lines that don't matter.
    return std::exchange(Diary, {});
}

// The installers pass With() a name and nothing else, so the token has to come from the container.
// The destructor writes too, which tells being disposed from being freed.
struct Service : IInitializable, ITickable, IDisposable
{
    explicit Service(std::string name, CancellationToken token)
        : name(std::move(name))
        , token(token)
    {
    }
    ~Service() override { Diary.push_back(name + " freed"); }
    void Initialize() override { Diary.push_back(name + " initialized"); }
    void Tick() override { Diary.push_back(name + " ticked"); }
    void Dispose() override
    {
        // Notes the state of the scene at this very moment: whether the token is cancelled already
        // and whether the object "View" can still be found. "first disposed after its token with
        // its view" means yes to both.
        Diary.push_back(name + " disposed" + (token.IsCancelled() ? " after its token" : "") +
                        (Scene::Newest().Find("View") ? " with its view" : ""));
    }
    std::string name;
    CancellationToken token;
};

struct View : Component
{
    std::string name;
    // Stays null until Construct is given a service. Awake copes with null, but WorkAsync reads
    // the name without asking and needs a service.
    Service* service = nullptr;

    static void Describe(Fields<View>& fields) { fields("name", &View::name); }
    void Construct(Service* given) { service = given; }
    void Awake() override { Diary.push_back(name + " awake" + (service ? " with " + service->name : "")); }
    void Start() override { Diary.push_back(name + " started"); }
    void OnDestroy() override { Diary.push_back(name + " destroyed"); }
    // Stands for work still under way when its scene goes. The cancelled delay comes back as a
    // result instead of ending the task, so the last line is written during the teardown. It reads
    // the service there, so the service must be freed later than that.
    Task<> WorkAsync()
    {
        co_await EndOfFrame();
        co_await WasCancelled(Delay(1, Token()));
        Diary.push_back("its work ends with " + service->name);
    }
};
const RegisterComponent<View> RegisteredView;

struct ServiceInstaller : Component, IInstaller
{
    std::string service;
    std::string greeting;

    static void Describe(Fields<ServiceInstaller>& fields) { fields("service", &ServiceInstaller::service); }
    // The greeting tells whether a string was bound by the time this component was constructed:
    // "words" if WordInstaller came first, "nobody" if the pointer is null.
    void Construct(std::string* word) { greeting = word ? *word : "nobody"; }
    void InstallBindings(Container& container) override
    {
        Diary.push_back("installing after " + greeting);
        // The service name doubles as a switch: "broken" makes installing fail after the scene
        // file itself was read without complaint.
        if (service == "broken")
            throw std::runtime_error("out of order");
        // IfFree gives way to a Service that is bound already, be it by the project or by a
        // handler of SceneManager::Installing.
        container.Bind<Service>().With(service).IfFree();
    }
};
const RegisterComponent<ServiceInstaller> RegisteredInstaller;

struct WordInstaller : IInstaller
{
    void InstallBindings(Container& container) override { container.BindInstance(std::string("words")); }
};
// Registered by name and not as a component, so a scene lists it as "WordInstaller", while
// "/Installers" in the same list points to an object of the scene.
const RegisterNamed<IInstaller, WordInstaller> RegisteredWords;

class SceneManagers : public testing::Test
{
protected:
    SceneManagers()
    {
        WriteScene("First", "first");
        WriteScene("Second", "second");
        // The diary outlives the fixture, and closing the scenes of the test before may have
        // written into it.
        Diary.clear();
    }
    ~SceneManagers() override
    {
        SceneManager::CloseAll();
        Waits::CancelAll();
    }
    // The text in "more" goes unchanged between two members of the JSON object, so it must be
    // empty or whole members with a comma at the end, such as "runs": false, here. Doubled braces
    // are how fmt writes single ones.
    void WriteScene(const std::string& name, const std::string& service, const std::string& more = {})
    {
        assets.Write("scenes/" + name + ".json", fmt::format(R"({{"installers": ["WordInstaller", "/Installers"], {}
            "objects": [{{"name": "Installers", "ServiceInstaller": {{"service": "{}"}}}},
                        {{"name": "View", "View": {{"name": "view"}}}}]}})",
                                                             more, service));
    }
    static std::string ErrorOf(const SceneManager::Load& load)
    {
        return load.Done().IsFaulted() ? load.Done().ErrorMessage() : "none";
    }

    TestAssets assets;
};

TEST_F(SceneManagers, TearOneSceneDownBeforeTheNextIsInstalled)
{
    auto first = SceneManager::LoadScene("First");
    EXPECT_EQ(first.Progress(), 0);
    FrameLoop::Step();
    // One step brings the load halfway with nothing installed yet; the second step installs, wakes
    // and initializes within the same frame. Ticks and Start follow in the frame after.
    EXPECT_EQ(first.Progress(), 0.5f);
    EXPECT_THAT(Written(), ElementsAre());
    FrameLoop::Step();
    EXPECT_TRUE(first.Done().IsSuccessful());
    EXPECT_EQ(SceneManager::ActiveName(), "First");
    EXPECT_THAT(Written(), ElementsAre("installing after words", "view awake with first", "first initialized"));
    FrameLoop::Step();
    EXPECT_THAT(Written(), ElementsAre("first ticked", "view started"));

    // Left waiting on purpose of the scene change: its delay is cut short when the view is
    // destroyed.
    auto work = Scene::Newest().FindFirst<View>()->WorkAsync();
    auto second = SceneManager::LoadScene("Second");
    FrameLoop::Step();
    Written();
    FrameLoop::Step();
    // The old scene still ticks in this frame. Then its service is disposed while the view exists,
    // the view is destroyed, the waiting task ends, and the service is freed last. Only then does
    // the new scene install anything.
    EXPECT_THAT(Written(), ElementsAre("first ticked", "first disposed after its token with its view", "view destroyed",
                                       "its work ends with first", "first freed", "installing after words",
                                       "view awake with second", "second initialized"));
    EXPECT_TRUE(work.IsSuccessful());
}

TEST_F(SceneManagers, LoadingAndRunningAreTwoSteps)
{
    WriteScene("First", "first", R"("runs": false,)");
    auto load = SceneManager::LoadScene("First");
    FrameLoop::Play(0.1);
    EXPECT_TRUE(load.Done().IsSuccessful());
    EXPECT_EQ(SceneManager::ActiveName(), "First");
    EXPECT_THAT(Written(), ElementsAre());
    SceneManager::Run();
    // The second call must add nothing; otherwise the three lines below would come twice.
    SceneManager::Run();
    EXPECT_THAT(Written(), ElementsAre("installing after words", "view awake with first", "first initialized"));
}

TEST_F(SceneManagers, TheProjectOutlivesTheOthers)
{
    assets.Write("scenes/Project.json", R"({"installers": ["/Installers"], "objects": [
        {"name": "Installers", "ServiceInstaller": {"service": "project"}}, {"name": "Root"}]})");
    SceneManager::OpenProject();
    SceneManager::LoadScene("First");
    FrameLoop::Play(0.1);
    auto& view = *Scene::Newest().FindFirst<View>();
    EXPECT_EQ(view.service->name, "project") << "the scene binds its own only when there is none";
    // Scene::All()[0] is the project, opened first. Under its "Root" the view belongs to the
    // project's tree and is no longer torn down with "First".
    view.Object().SetParent(Scene::All()[0]->Find("Root"));
    SceneManager::LoadScene("Second");
    Written();
    FrameLoop::Play(0.1);
    EXPECT_THAT(Written(), testing::Not(testing::Contains("view destroyed")));
    SceneManager::CloseAll();
    // Closing everything writes other lines as well, so this asks for these two among them and
    // leaves their order open.
    EXPECT_THAT(Written(), testing::IsSupersetOf({"view destroyed", "project disposed after its token"}));
}

TEST_F(SceneManagers, WhatIsBoundBeforehandWins)
{
    // The handler runs ahead of the scene's own installers, so their IfFree finds the place taken.
    // Installing is static, and the handler is keyed by this fixture, so it has to be removed
    // before the fixture goes.
    SceneManager::Installing.Add(this, [](const std::string& scene, Container& container)
                                 { container.Bind<Service>().With("test's own for " + scene); });
    SceneManager::LoadScene("First");
    FrameLoop::Play(0.1);
    SceneManager::Installing.Remove(this);
    EXPECT_EQ(Scene::Newest().FindFirst<View>()->service->name, "test's own for First");
}

TEST_F(SceneManagers, ASceneThatCannotBeLoadedLeavesTheOldOne)
{
    SceneManager::LoadScene("First");
    FrameLoop::Play(0.1);
    Written();
    assets.Write("scenes/Wrong.json",
                 R"({"objects": [{"name": "A", "children": [{"name": "B", "View": {"nam": 1}}]}]})");
    assets.Write("scenes/Worse.json", R"({"objects": [{"name": "A", "View": {"name": 1}}]})");
    // All three are asked for before a frame is played, and each must end with its own error: no
    // such scene, an unknown field, and a number where a text belongs.
    auto lost = SceneManager::LoadScene("Lost");
    auto wrong = SceneManager::LoadScene("Wrong");
    auto worse = SceneManager::LoadScene("Worse");
    FrameLoop::Play(0.1);
    EXPECT_EQ(ErrorOf(lost), "There is no scene \"Lost\"");
    EXPECT_EQ(ErrorOf(wrong), "assets/scenes/Wrong.json: \"Wrong/A/B\": View.nam: there is no such field");
    EXPECT_EQ(ErrorOf(worse), "assets/scenes/Worse.json: \"A\": View.name: expected a text, found 1");
    EXPECT_EQ(SceneManager::ActiveName(), "First");
    // Any line but a tick would show that "First" was disposed or installed again on account of a
    // failed load.
    EXPECT_THAT(Written(), testing::Each("first ticked"));

    // This file is well formed and fails only in InstallBindings, so the error names the
    // installing and not a file.
    WriteScene("Broken", "broken");
    auto broken = SceneManager::LoadScene("Broken");
    FrameLoop::Play(0.1);
    EXPECT_EQ(ErrorOf(broken), "Installing \"Broken\": out of order");
}
}
}
