// What a frame of the lobby costs, next to one of a level in which somebody aims, for a player who has met every
// feature, on a day when all events are on: the icons tell which. Times are those of the game's own thread, the best of
// some rounds; the longest frame is that of the best round, too.
#include "engine/base/assets.h"
#include "engine/container/container.h"
#include "engine/drawing/painter.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/screens/ui_frame.h"
#include "engine/screens/window_layer.h"
#include "engine/time/clock.h"
#include "engine/visuals/scene_drawing.h"
#include "foundation/loading/loading_controller.h"
#include "foundation/scenes/i_lobby_scene_loader.h"
#include "program/program.h"
#include "side_by_side.h"
#include "tests/engine/temporary_folder.h"
#include "ui/canvas/camera_model.h"
#include "ui/parts/event_icon.h"

#include <fmt/format.h>

#include <cmath>
#include <ctime>

using namespace velmora;

namespace
{
constexpr int Rounds = 5;
constexpr int FramesOfARound = 120;

double Milliseconds()
{
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) * 1e-6;
}

template <class T>
T& Get()
{
    return Scene::Newest().GetContainer()->Resolve<T>();
}

bool IsThere(const char* scene)
{
    return SceneManager::ActiveName() == scene && Scene::Newest().GetContainer() &&
           !Get<LoadingController>().IsLoading();
}

// The popups that wait there are closed first.
void Settle()
{
    for (int second = 0; second < 5; second++)
    {
        Get<UIFrame>().CloseCurrentWindow(false);
        FrameLoop::Play(1);
    }
}
}

int main()
{
    DrawOffscreen();
    SetAssetsFolder(VELMORA_ASSETS);
    TemporaryFolder folder;
    Options options;
    options.data = folder.Path();
    options.agree = true;
    options.level = 60;
    Clock::Instance = std::make_shared<FrameClock>(DateTime(2026, 12, 24, 9));
    Window window("Velmora");
    Painter painter(window);
    double drawing = 0;
    FrameLoop::Drawing.Add(&painter,
                           [&]
                           {
                               double start = Milliseconds();
                               DrawScenes(painter);
                               drawing += Milliseconds() - start;
                           });
    Game game(options);
    auto measure = [&](const char* scene, const std::function<void(int frame)>& play)
    {
        while (!IsThere(scene))
            FrameLoop::Step();
        Settle();
        double best = 1e9, bestDrawing = 1e9, bestShowing = 1e9, bestLongest = 1e9;
        for (int round = 0; round < Rounds; round++)
        {
            double showing = drawing = 0, longest = 0;
            double start = Milliseconds();
            for (int frame = 0; frame < FramesOfARound; frame++)
            {
                double begin = Milliseconds();
                play(frame);
                FrameLoop::Step();
                double drawn = Milliseconds();
                window.Present();
                showing += Milliseconds() - drawn;
                longest = std::max(longest, Milliseconds() - begin);
            }
            best = std::min(best, (Milliseconds() - start) / FramesOfARound);
            bestDrawing = std::min(bestDrawing, drawing / FramesOfARound);
            bestShowing = std::min(bestShowing, showing / FramesOfARound);
            bestLongest = std::min(bestLongest, longest);
        }
        fmt::print("{}: {:.3f} ms a frame, of it {:.3f} to draw it and {:.3f} to show it; the longest {:.1f} ms\n",
                   scene, best, bestDrawing, bestShowing, bestLongest);
    };
    measure("Level",
            [](int frame)
            {
                auto place =
                    Get<CameraModel>().Main->WorldToScreen({5 * std::sin(0.07f * static_cast<float>(frame)), 0});
                frame == 0 ? Input::Press(place) : Input::Move(place);
            });
    Input::CancelTouches();
    Forget(Get<ILobbySceneLoader>().LoadAsync());
    measure("Lobby", [](int) {});
    for (auto* icon : Get<UIFrame>().Object().GetAllInChildren<EventIcon>())
        fmt::print("  {}\n", icon->Object().Name());
    FrameLoop::Drawing.Remove(&painter);
}
