// How long a player waits for the lobby, from the program's first line, and how long the title stands still meanwhile.
// The first start on a machine reads everything from the disk, so start it twice.

#include "engine/base/assets.h"
#include "engine/container/container.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/window.h"
#include "engine/loop/frame_loop.h"
#include "engine/outside/saved_values.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/visuals/scene_drawing.h"
#include "foundation/loading/loading_controller.h"
#include "program/program.h"
#include "startup/init/init_model.h"
#include "tests/engine/temporary_folder.h"

#include <chrono>
#include <cstdio>

using namespace velmora;

namespace
{
double Now()
{
    static auto start = std::chrono::steady_clock::now();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void Start(const std::filesystem::path& data, Window& window, Painter& painter, const char* name)
{
    constexpr double StandsStill = 0.05;
    double start = Now(), last = start, longest = 0;
    Options options;
    options.data = data;
    Game game(options);
    std::printf("%s: the project is there after %.2f s\n", name, Now() - start);
    bool isOver = false;
    for (int frame = 0; !isOver; frame++)
    {
        double now = Now(), seconds = now - std::exchange(last, now);
        if (seconds > StandsStill)
            std::printf("  frame %d took %.3f s\n", frame, seconds);
        longest = std::max(longest, seconds);
        FrameLoop::Step(seconds);
        window.Present();
        auto* container = Scene::Newest().GetContainer();
        isOver = container && SceneManager::ActiveName() != "Init" && SceneManager::ActiveName() != "" &&
                 !container->Resolve<LoadingController>().IsLoading();
    }
    std::printf("  %s after %.2f s, the longest frame took %.3f s\n", SceneManager::ActiveName().c_str(), Now() - start,
                longest);
}
}

int main()
{
    SetAssetsFolder(VELMORA_ASSETS);
    TemporaryFolder data;
    {
        SavedValues saved(data.Path() / "saved.db");
        saved.Set(InitModel::TermsAndConditionsAgreedPlayerPrefsKey, 1);
    }
    Window window("Velmora");
    Painter painter(window);
    FrameLoop::Drawing.Add(&painter, [&] { DrawScenes(painter); });
    Start(data.Path(), window, painter, "First start");
    SavedValues(data.Path() / "saved.db").Set("UserLevel", 5);
    Start(data.Path(), window, painter, "Next start");
    Start(data.Path(), window, painter, "Once more");
    FrameLoop::Drawing.Remove(&painter);
}
