// How long it takes to simulate a level a thousand times, on all cores. Behind it the time of all cores together, which
// other programs don't change:
//
//     bench_simulator 8                             // a level

#include "engine/base/assets.h"
#include "engine/container/container.h"
#include "engine/scene/scene_manager.h"
#include "foundation/environments/engine_cloud_build_info_config.h"
#include "program/program.h"

#include <fmt/format.h>

#include <sys/resource.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <filesystem>
#include <thread>

using namespace velmora;

namespace
{
double SecondsOf(int who)
{
    rusage used{};
    getrusage(who, &used);
    return static_cast<double>(used.ru_utime.tv_sec + used.ru_stime.tv_sec) +
           static_cast<double>(used.ru_utime.tv_usec + used.ru_stime.tv_usec) * 1e-6;
}
}

int main(int count, char** words)
{
    if (count != 2)
        return std::puts("bench_simulator LEVEL"), 1;
    constexpr int Plays = 1000;
    SetAssetsFolder(VELMORA_ASSETS);
    // The simulator is a tool for developers, and this build is as fast as players'.
    SceneManager::Installing.Add(&words,
                                 [](const std::string&, Container& container)
                                 {
                                     auto build = EngineCloudBuildInfoConfig::Current();
                                     build.IsDebug = true;
                                     if (!container.Parent())
                                         container.BindInstance(build);
                                 });
    Options options;
    options.agree = options.unseen = true;
    options.data = std::filesystem::temp_directory_path() / fmt::format("velmora_simulator_{}", getpid());
    options.scene = "Lobby";
    options.scenario = fmt::format("runs {}, simulate {}", Plays, words[1]);
    auto begin = std::chrono::steady_clock::now();
    int result = Play(options);
    std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - begin;
    std::filesystem::remove_all(options.data);
    if (result != 0)
        return std::puts("The level can't be simulated"), 1;
    fmt::print("{} plays of level {} on {} cores: {:.1f} s with the game's start, {:.1f} s of all cores\n", Plays,
               words[1], std::thread::hardware_concurrency(), seconds.count(),
               SecondsOf(RUSAGE_SELF) + SecondsOf(RUSAGE_CHILDREN));
}
