/*
 * Opens, runs, changes and closes scenes: a Project that stays and a Current that gets replaced. A
 * scene file goes through ReadSceneFile and Build to RunScene, which lets the installers fill a
 * container before the objects are injected from it and woken. LoadScene only queues a load;
 * ChangeScene, called again and again, works on the front one. CloseAll ends Current before
 * Project, whose container is the parent of Current's.
 */
#include "engine/scene/scene_manager.h"

#include "engine/base/assets.h"
#include "engine/base/errors.h"
#include "engine/container/container.h"
#include "engine/scene/object_builder.h"
#include "engine/scene/scene.h"
#include "engine/tasks/waits.h"

#include <fmt/format.h>

#include <deque>
#include <optional>

namespace engine
{
namespace
{
constexpr double LeaksAreReportedAfter = 5;

struct SceneFile
{
    std::vector<std::string> installers;
    bool runs = true;
    std::shared_ptr<const Blueprint> root; // its children are the scene's objects
};

struct OpenScene
{
    explicit OpenScene(const std::string& name)
        : scene(name)
    {
    }
    // Members go in reverse order, so the scene outlasts the container and the installers.
    Scene scene;
    std::vector<std::string> installers;
    std::vector<std::shared_ptr<IInstaller>> namedInstallers; // what they bound may still need them
    std::shared_ptr<Container> container;
};

std::unique_ptr<OpenScene> Project;
std::unique_ptr<OpenScene> Current;
std::deque<SceneManager::Load> Loads;
std::optional<SceneFile> LoadedFile; // of the first load

SceneFile ReadSceneFile(const std::string& name)
{
    auto file = "scenes/" + name + ".json";
    auto text = ReadAsset(file);
    if (!text)
        throw ContentError(fmt::format("There is no scene \"{}\"", name));
    file = "assets/" + file;
    auto json = Json::Parse(*text, file);
    try
    {
        // The list is wrapped as the children of one made-up root, so that the blueprint reader
        // can take it whole; Fill later builds only those children.
        auto objects = Json::Object({{"children", json.Get("objects", Json::Array())}});
        return {json.Get("installers", std::vector<std::string>()), json.Get("runs", true),
                std::make_shared<const Blueprint>(BlueprintReader(file).Read(objects, name))};
    }
    catch (const JsonError& error)
    {
        throw ContentError(file + ": " + error.what());
    }
}

std::unique_ptr<OpenScene> Build(const std::string& name, SceneFile file)
{
    auto built = std::make_unique<OpenScene>(name);
    built->installers = std::move(file.installers);
    ObjectBuilder::Fill(built->scene, file.root);
    return built;
}

void Install(const std::string& installer, OpenScene& open)
{
    auto& container = *open.container;
    // "/Setup/Audio" means the installers on that object of the scene; a name without the slash is
    // a class to be made by the container.
    if (!installer.starts_with('/'))
    {
        open.namedInstallers.push_back(container.InstantiateByName<IInstaller>(installer));
        return open.namedInstallers.back()->InstallBindings(container);
    }
    auto* object = open.scene.Find(installer.substr(1));
    if (!object || !object->Get<IInstaller>())
        throw ContentError(fmt::format("There are no installers at \"{}\"", installer));
    for (auto components = object->Components(); auto& component : components)
        if (auto* one = dynamic_cast<IInstaller*>(component.get()))
        {
            // The scene's own injection comes only after all installers, so this one gets what it
            // needs now, from what was bound before it.
            component->Inject(container, Arguments());
            one->InstallBindings(container);
        }
}

void RunScene(OpenScene& open)
{
    // The container doubles as the mark that this scene was run already; a second call does
    // nothing.
    if (open.container)
        return;
    auto& name = open.scene.Name();
    // While the project itself is run its container is still null, so it gets no parent; later
    // scenes get the project's.
    open.container = Container::Create(name, Project ? Project->container : nullptr);
    try
    {
        open.container->BindInstance(std::ref(open.scene));
        SceneManager::Installing.Raise(name, *open.container);
        for (auto& installer : open.installers)
            Install(installer, open);
    }
    catch (...)
    {
        throw std::runtime_error(fmt::format("Installing \"{}\": {}", name, Describe(std::current_exception())));
    }
    // Components are injected and awake by the time the container starts running.
    open.scene.Run(open.container.get());
    open.container->Run();
}

Task<> ReportLeaksLater()
{
    co_await Delay(LeaksAreReportedAfter, {}, TimeKind::Real);
    ReportLeakedTasks();
}

// The services hear of the end while the objects are still there.
void Close(std::unique_ptr<OpenScene>& open)
{
    if (!open)
        return;
    if (open->container)
        open->container->Dispose();
    // Cleared before the reset, so that objects which ask for ActiveName as they end still find
    // their scene.
    open->scene.Clear();
    open.reset();
    Forget(ReportLeaksLater());
}
}

void SceneManager::OpenProject(const std::string& name)
{
    Project = Build(name, ReadSceneFile(name));
    RunScene(*Project);
}

SceneManager::Load SceneManager::LoadScene(std::string name)
{
    Load load;
    load._state->name = std::move(name);
    // The queue's copy and the caller's share one state, through which the caller sees progress
    // and the end.
    Loads.push_back(load);
    return load;
}

bool SceneManager::IsChanging()
{
    return !Loads.empty();
}

void SceneManager::Run()
{
    if (Current)
        RunScene(*Current);
}

std::string SceneManager::ActiveName()
{
    return Current ? Current->scene.Name() : "";
}

void SceneManager::CloseAll()
{
    LoadedFile.reset();
    // The queue is emptied before anyone is told, so IsChanging is already false for those who
    // hear of it.
    for (auto& load : std::exchange(Loads, {}))
        load._state->done.SetCancelled();
    Close(Current);
    Close(Project);
}

void SceneManager::Tick()
{
    for (auto* open : {Project.get(), Current.get()})
        if (open && open->container)
            open->container->Tick();
}

// One frame reads the file, the next changes over, so that a loading screen keeps moving.
void SceneManager::ChangeScene()
{
    if (Loads.empty())
        return;
    // A copy, because the names below refer into its state and must outlive pop_front.
    Load load = Loads.front();
    auto& [name, progress, done] = *load._state;
    std::exception_ptr error;
    try
    {
        // The first call for a load ends in here, at progress 0.5, and leaves it at the front; the
        // next call finds the file and goes on.
        if (!LoadedFile)
        {
            LoadedFile = ReadSceneFile(name);
            progress = 0.5f;
            return;
        }
        bool runs = LoadedFile->runs;
        // Taking the file out leaves LoadedFile empty for the next load. The new scene is built in
        // full before the old one closes, so if building throws, Current stays as it was.
        auto next = Build(name, *std::exchange(LoadedFile, {}));
        Close(Current);
        Current = std::move(next);
        // A file with "runs" false leaves its scene asleep until SceneManager::Run is called.
        if (runs)
            Run();
        progress = 1;
    }
    catch (...)
    {
        error = std::current_exception();
        LoadedFile.reset();
    }
    // A failed load leaves the queue too, or it would be tried again and hold up those behind it.
    // It goes before done is set, so whoever waited no longer finds it there.
    Loads.pop_front();
    if (error)
        done.SetError(error);
    else
        done.SetResult();
}
}
