// How long a player waits for their first level, and with the second start for the lobby, and from there for the first
// shot; and how long the picture stands still meanwhile. The times are those of the game's own thread, so that other
// programs don't count, and behind them those of the clock, where frames come no faster than on a screen:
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
#include "engine/tasks/time.h"
#include "engine/visuals/scene_drawing.h"
#include "foundation/loading/loading_controller.h"
#include "program/program.h"
#include "round/scene/level_scene_loader.h"
#include "shooting/bubble_shooter_model.h"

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

template <class T>
T* Find()
{
    auto* container = Scene::Newest().GetContainer();
    return container ? container->TryResolve<T>() : nullptr;
}

bool IsLoaded()
{
    auto scene = SceneManager::ActiveName();
    auto* loading = Find<LoadingController>();
    return !scene.empty() && scene != "Init" && loading && !loading->IsLoading();
}
bool CanShoot()
{
    auto* shooter = Find<BubbleShooterInteractionModel>();
    return shooter && shooter->AimingAllowed();
}

// What the player sees, at the pace of a screen.
class Watch
{
public:
    explicit Watch(Window& window)
        : _window(window)
        , _painter(window)
    {
        FrameLoop::Drawing.Add(this,
                               [this]
                               {
                                   double start = Now();
                                   DrawScenes(_painter);
                                   _drawing = Now() - start;
                               });
    }
    ~Watch() { FrameLoop::Drawing.Remove(this); }

    void ShowFrame()
    {
        FrameLoop::Step();
        _window.Present();
    }

    // Tells how long it took since then, on this thread and by the clock.
    void Until(const char* what, const std::function<bool()>& isThere, double begin, double beginByClock)
    {
        constexpr double StandsStill = 0.03;
        double longest = 0, longestByClock = 0;
        for (int frame = 0; !isThere(); frame++)
        {
            double start = Now(), startByClock = Clock();
            ShowFrame();
            double seconds = Now() - start, secondsByClock = Clock() - startByClock;
            longest = std::max(longest, seconds);
            longestByClock = std::max(longestByClock, secondsByClock);
            if (seconds > StandsStill)
                std::printf("  frame %d of %s took %.3f s, %.3f s to draw it\n", frame,
                            SceneManager::ActiveName().c_str(), seconds, _drawing);
            std::this_thread::sleep_for(std::chrono::duration<double>(FrameLoop::UsualFrame - secondsByClock));
        }
        std::printf("%s after %.2f s, the longest frame took %.3f s; by the clock %.2f s and %.3f s\n", what,
                    Now() - begin, longest, Clock() - beginByClock, longestByClock);
    }

private:
    Window& _window;
    Painter _painter;
    double _drawing = 0;
};
}

int main(int count, char** words)
{
    if (count != 2)
        return std::puts("bench_start FOLDER"), 1;
    double begin = Clock();
    SetAssetsFolder(VELMORA_ASSETS);
    Options options;
    options.data = words[1];
    options.agree = true;
    Window window("Velmora");
    Watch watch(window);
    Game game(options);
    while (!game.Opened().IsDone())
        FrameLoop::Step();
    watch.ShowFrame();
    std::printf("The title is there after %.2f s; by the clock %.2f s\n", Now(), Clock() - begin);
    watch.Until("What comes next is there", IsLoaded, 0, begin);
    if (SceneManager::ActiveName() == "Lobby")
    {
        for (double settled = Time::Now + 3; Time::Now < settled;)
            watch.ShowFrame();
        double play = Now(), playByClock = Clock();
        Forget(Find<ILevelSceneLoader>()->LoadAsync(Find<IUserModel>()->UserLevel()));
        watch.Until(
            "From \"Play\" on, the level is there", [] { return SceneManager::ActiveName() == "Level" && IsLoaded(); },
            play, playByClock);
        watch.Until("The first shot is possible", CanShoot, play, playByClock);
    }
    // Who comes back has won something.
    Find<IUserModel>()->SetUserLevel(30);
}
