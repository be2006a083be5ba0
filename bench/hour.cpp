// What an hour of play leaves in memory: lobby, level, lobby, with every event on. It is measured in the lobby, every
// few minutes of play: what the program asked for and hasn't given back, and what the machine sees of it. After the
// first minutes it should stay the same. Nothing is drawn, so that the hour takes a minute or two: what pictures take
// has a limit of its own (Textures). From the project's folder, as the tests:
//
//     SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=dummy build/bench/bench_hour [MINUTES]

#include "engine/loop/frame_loop.h"
#include "engine/tasks/time.h"
#include "round/level_intro/level_intro_presenter.h"
#include "round/scene/level_scene_loader.h"
#include "tests/play/player.h"
#include "windows.h"

#include <fmt/format.h>

#include <malloc.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>

using namespace velmora;

namespace
{
constexpr int FirstLevel = 20, Levels = 60; // all features have come by then
constexpr double Minute = 60;
constexpr double BetweenLooks = 5 * Minute;

double Megabytes(std::size_t bytes)
{
    return static_cast<double>(bytes) / (1 << 20);
}

// As the machine sees it, textures included where they lie in memory.
std::size_t ResidentBytes()
{
    std::size_t all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return resident * static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
}

void PlayLevel(Player& player, int level)
{
    Forget(player.Get<LevelIntroPresenter>().TryShowPopupAsync(level));
    CloseWindows(player.Get<UIFrame>());
    Forget(player.Get<ILevelSceneLoader>().LoadAsync(level));
    player.WaitFor([&] { return player.IsInLevel(); });
    // To think each shot through takes most of the time, so few levels are played to be won.
    constexpr int LevelsPerGoodOne = 4;
    float x = 0;
    player.PlayUntilTheEnd(
        [&]
        {
            if (level % LevelsPerGoodOne == 0)
                return player.ShootWell();
            x = x > 4 ? -5 : x + 1.5f;
            player.Shoot({x, 0});
        });
    player.Wait(3);
}
}

int main(int count, char** words)
{
    double minutes = count > 1 ? std::atof(words[1]) : 60;
    using enum FeatureType;
    Player::Events = {RaceEvent, CollectionEvent, PersonalOffer, AlbumCollections, PiggyBank};
    Player player(FirstLevel);
    player.WaitFor([&] { return player.IsInLevel(); });
    double begin = Time::RealNow, next = begin;
    for (int level = 0; Time::RealNow < begin + minutes * Minute + BetweenLooks; level++)
    {
        player.GoHome();
        CloseWindows(player.Get<UIFrame>());
        if (Time::RealNow >= next)
        {
            next += BetweenLooks;
            fmt::print("{:3.0f} minutes, {:2} levels: {:.1f} MB in use, {:.0f} MB of the machine\n",
                       (Time::RealNow - begin) / Minute, level, Megabytes(mallinfo2().uordblks + mallinfo2().hblkhd),
                       Megabytes(ResidentBytes()));
            std::fflush(stdout);
        }
        PlayLevel(player, FirstLevel + level % Levels);
    }
    for (auto& error : player.errors)
        fmt::print("{}\n", error);
}
