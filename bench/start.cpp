// How long a player waits for their first level, and with the second start for the lobby; and how long the picture
// stands still meanwhile. The times are those of the game's own thread, so that other programs don't count, and behind
// them those of the clock, where frames come no faster than on a screen:
//
//     bench_start FOLDER; bench_start FOLDER        // where the saved state lives

#include "account/user_model.h"
#include "engine/base/assets.h"
#include "engine/container/container.h"
#include "engine/drawing/painter.h"
#include "engine/drawing/window.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/visuals/scene_drawing.h"
#include "foundation/loading/loading_controller.h"
#include "program/program.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <thread>

using namespace velmora;

namespace
{
double Read(clockid_t clock)
{
    timespec now{};
    clock_gettime(clock, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}
double Now()
{
    return Read(CLOCK_THREAD_CPUTIME_ID);
}
double Clock()
{
    return Read(CLOCK_MONOTONIC);
}

bool IsThere()
{
    auto* container = Scene::Newest().GetContainer();
    auto scene = SceneManager::ActiveName();
    return container && !scene.empty() && scene != "Init" && !container->Resolve<LoadingController>().IsLoading();
}
}

int main(int count, char** words)
{
    constexpr double StandsStill = 0.05;
    if (count != 2)
        return std::puts("bench_start FOLDER"), 1;
    double begin = Clock();
    SetAssetsFolder(VELMORA_ASSETS);
    Options options;
    options.data = words[1];
    options.agree = true;
    Window window("Velmora");
    Painter painter(window);
    double drawing = 0;
    FrameLoop::Drawing.Add(&painter,
                           [&]
                           {
                               double start = Now();
                               DrawScenes(painter);
                               drawing = Now() - start;
                           });
    Game game(options);
    while (!game.Opened().IsDone())
        FrameLoop::Step();
    auto showFrame = [&]
    {
        FrameLoop::Step();
        window.Present();
    };
    showFrame();
    std::printf("The title is there after %.2f s; by the clock %.2f s\n", Now(), Clock() - begin);
    double longest = 0, longestByClock = 0;
    for (int frame = 0; !IsThere(); frame++)
    {
        double start = Now(), startByClock = Clock();
        showFrame();
        double seconds = Now() - start;
        longest = std::max(longest, seconds);
        if (seconds > StandsStill)
            std::printf("  frame %d of %s took %.3f s, %.3f s to draw it\n", frame, SceneManager::ActiveName().c_str(),
                        seconds, drawing);
        double secondsByClock = Clock() - startByClock;
        longestByClock = std::max(longestByClock, secondsByClock);
        std::this_thread::sleep_for(std::chrono::duration<double>(FrameLoop::UsualFrame - secondsByClock));
    }
    std::printf("%s after %.2f s, the longest frame took %.3f s; by the clock %.2f s and %.3f s\n",
                SceneManager::ActiveName().c_str(), Now(), longest, Clock() - begin, longestByClock);
    // Who comes back has won something.
    Scene::Newest().GetContainer()->Resolve<IUserModel>().SetUserLevel(5);
    FrameLoop::Drawing.Remove(&painter);
}
