// What levels cost that nobody looks at: the change to one, and one played to its end with all its movements, as
// programs do that play thousands of them. And what aiming costs, which asks the rules about each cell it comes to.
#include "engine/base/assets.h"
#include "engine/container/container.h"
#include "engine/input/input.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/time/clock.h"
#include "program/program.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "round/result/level_finished_controller.h"
#include "shooting/aim/i_aim_model.h"
#include "shooting/bubble_shooter_model.h"
#include "startup/init/init_model.h"
#include "tests/engine/temporary_folder.h"
#include "ui/canvas/camera_model.h"

#include <fmt/format.h>

#include <chrono>
#include <cmath>

using namespace velmora;

namespace
{
constexpr int Changes = 100;
constexpr int Levels = 20;
constexpr int AimedFrames = 600;

double Milliseconds(const std::function<void()>& work)
{
    auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

void ChangeToLevel()
{
    auto load = SceneManager::LoadScene("Level");
    while (!load.Done().IsDone())
        FrameLoop::Step();
}

template <class T>
T& Get()
{
    return Scene::Newest().GetContainer()->Resolve<T>();
}

// Shots here and there, until a window tells how it ended. The frames that it took.
int PlayLevel()
{
    auto isOver = []
    {
        return Get<LevelCompletedPresenter>().IsWindowOpen() || Get<LevelFailedWindowController>().IsWindowOpen() ||
               Get<OutOfMovesWindowPresenter>().IsWindowOpen();
    };
    int frames = 0;
    auto step = [&] { FrameLoop::Step(), frames++; };
    for (int shot = 0; !isOver(); step())
        if (Get<BubbleShooterInteractionModel>().AimingAllowed())
        {
            Input::Press(Get<CameraModel>().Main->WorldToScreen({static_cast<float>(shot++ * 7 % 11 - 5), 0}));
            for (int i = 0; i < 12; i++)
                step();
            Input::Release();
            step();
        }
    return frames;
}

// The frames of a finger that sweeps to and fro over a full grid, the slowest last.
std::vector<double> Aim()
{
    auto screen = [](int frame)
    { return Get<CameraModel>().Main->WorldToScreen({5 * std::sin(0.07f * static_cast<float>(frame)), 0}); };
    std::vector<double> frames;
    Input::Press(screen(0));
    for (int i = 0; i < AimedFrames; i++)
    {
        Input::Move(screen(i));
        frames.push_back(Milliseconds([] { FrameLoop::Step(); }));
    }
    if (!Get<IAimModel>().IsAiming())
        throw std::runtime_error("Nobody aimed");
    Input::CancelTouches();
    FrameLoop::Step();
    std::ranges::sort(frames);
    return frames;
}
}

int main()
{
    SetAssetsFolder(VELMORA_ASSETS);
    TemporaryFolder folder;
    Clock::Instance = std::make_shared<FrameClock>(Clock::Instance->UtcNow());
    Options options;
    options.data = folder.Path();
    SavedValues(options.data / "saved.db").Set(InitModel::TermsAndConditionsAgreedPlayerPrefsKey, 1);
    options.seed = 7;
    options.level = 12;
    options.agree = true;
    Game game(options);
    while (SceneManager::ActiveName() != "Level")
        FrameLoop::Step();
    FrameLoop::Play(5);

    std::vector<double> changes;
    for (int i = 0; i < Changes; i++)
        changes.push_back(Milliseconds(ChangeToLevel));
    std::ranges::sort(changes);
    fmt::print("A change to a level: {:.1f} ms, the fastest {:.1f} ms\n", changes[Changes / 2], changes.front());

    FrameLoop::Play(5);
    auto aimed = Aim();
    fmt::print("A frame while the player aims: {:.2f} ms, one of a hundred takes {:.1f} ms\n", aimed[AimedFrames / 2],
               aimed[AimedFrames * 99 / 100]);

    int frames = 0;
    double played = Milliseconds(
        [&]
        {
            for (int i = 0; i < Levels; i++)
            {
                ChangeToLevel();
                frames += PlayLevel();
            }
        });
    fmt::print("A level played: {:.0f} ms for {} frames, {:.3f} ms each\n", played / Levels, frames / Levels,
               played / frames);
}
