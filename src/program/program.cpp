#include "program/program.h"

#include "engine/container/container.h"
#include "engine/drawing/window.h"
#include "engine/loop/application.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/files.h"
#include "engine/outside/saved_values.h"
#include "engine/scene/scene_manager.h"
#include "engine/tasks/waits.h"
#include "engine/time/clock.h"
#include "foundation/random/random_number_generator.h"
#include "startup/init/initial_scene_loader.h"

#include <cstdlib>

namespace velmora
{
namespace
{
constexpr auto FirstScene = "Init";

void PlayUnseen()
{
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Clock::Instance = std::make_shared<FrameClock>(Clock::Instance->UtcNow());
}

// Without its first scene there is no game.
Task<> OpenFirstScene()
{
    auto load = SceneManager::LoadScene(FirstScene);
    try
    {
        co_await load.Done();
    }
    catch (...)
    {
        Application::Quit();
        throw;
    }
}
}

void Play(const Options& options)
{
    if (options.headless)
        PlayUnseen();
    if (options.seed)
        RandomNumberGeneratorProvider::Instance = MakeSystemRandom(*options.seed);

    SetDataFolder(options.data);
    SavedValues saved(options.data / "saved.db");
    FrameLoop::Ended.Add(&saved, [&] { saved.Save(); });
    SceneManager::Installing.Add(&saved,
                                 [&](const std::string&, Container& container)
                                 {
                                     if (container.Parent())
                                         return;
                                     container.BindInstance(std::ref(saved));
                                     if (options.level)
                                         container.BindInstance(RequestedLevel{*options.level});
                                 });

    Window window("Velmora");
    SceneManager::OpenProject();
    auto opened = OpenFirstScene();
    Application::Run(window, {options.seconds, options.headless, options.screenshot});

    SceneManager::CloseAll();
    Waits::CancelAll();
    DestroyWaitingTasks();
    saved.Save();
    if (opened.IsFaulted())
        std::rethrow_exception(opened.Error());
}
}
