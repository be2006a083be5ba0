// What a frame of the lobby costs, next to one of a level in which somebody aims, for a player who has met every
// feature, on a day when all events are on: the icons tell which. Times are those of the game's own thread, the best of
// some rounds; the longest frame is that of the best round, too. From the project's folder, as the tests:
//
//     build/bench/bench_frames

#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/time/clock.h"
#include "side_by_side.h"
#include "tests/engine/test_window.h"
#include "tests/play/player.h"
#include "ui/canvas/camera_model.h"
#include "ui/parts/event_icon.h"
#include "windows.h"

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
}

int main()
{
    DrawOffscreen();
    SetAssetsFolder(VELMORA_ASSETS);
    Clock::Instance = std::make_shared<FrameClock>(DateTime(2026, 12, 24, 9));
    using enum FeatureType;
    Player::Events = {RaceEvent, CollectionEvent, PersonalOffer, AlbumCollections};
    Player player(LevelFrom("features", "RateUs")); // the last that comes
    double drawing = 0;
    FrameLoop::Drawing.Add(&drawing,
                           [&]
                           {
                               double start = Milliseconds();
                               DrawScenes(GamePainter());
                               drawing += Milliseconds() - start;
                           });
    auto measure = [&](const char* scene, const std::function<void(int frame)>& play)
    {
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
                GameWindow().Present();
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
    player.WaitForTurn();
    measure("Level",
            [&](int frame)
            {
                auto place =
                    player.Get<CameraModel>().Main->WorldToScreen({5 * std::sin(0.07f * static_cast<float>(frame)), 0});
                frame == 0 ? Input::Press(place) : Input::Move(place);
            });
    Input::CancelTouches();
    player.GoHome();
    CloseWindows(player.Get<UIFrame>());
    measure("Lobby", [](int) {});
    for (auto* icon : player.Get<UIFrame>().Object().GetAllInChildren<EventIcon>())
        fmt::print("  {}\n", icon->Object().Name());
    FrameLoop::Drawing.Remove(&drawing);
}
