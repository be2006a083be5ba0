// What it costs to go from level to level without drawing, as programs do that play thousands of them.
#include "engine/base/assets.h"
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/scene/scene_manager.h"
#include "engine/time/clock.h"
#include "program/program.h"
#include "tests/engine/temporary_folder.h"

#include <chrono>

using namespace velmora;

namespace
{
constexpr int Changes = 100;
constexpr int Frames = 600;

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
}

int main()
{
    SetAssetsFolder(VELMORA_ASSETS);
    TemporaryFolder folder;
    Clock::Instance = std::make_shared<FrameClock>(Clock::Instance->UtcNow());
    Options options;
    options.data = folder.Path();
    options.seed = 7;
    options.level = 12;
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
    double frames = Milliseconds([] { FrameLoop::Play(Frames * FrameLoop::UsualFrame); });
    fmt::print("A frame of it, not drawn: {:.3f} ms\n", frames / Frames);
}
