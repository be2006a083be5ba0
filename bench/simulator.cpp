// How long it takes to simulate a level a thousand times, with a process for each core: chance, the items' ids and
// messages are one for a whole process. Behind it the time of all cores together, which other programs don't change:
//
//     bench_simulator 8                             // a level

#include "engine/base/assets.h"
#include "program/program.h"

#include <fmt/format.h>

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <thread>

using namespace velmora;

namespace
{
int Simulate(const std::filesystem::path& folder, unsigned seed, int plays, const char* level)
{
    if (!std::freopen("/dev/null", "w", stdout) || !std::freopen("/dev/null", "w", stderr))
        return 1;
    Options options;
    options.agree = options.unseen = true;
    options.data = folder;
    options.seed = seed;
    options.scene = "Lobby";
    options.scenario = fmt::format("runs {}, simulate {}", plays, level);
    return Play(options);
}
}

int main(int count, char** words)
{
    if (count != 2)
        return std::puts("bench_simulator LEVEL"), 1;
    constexpr int Plays = 1000;
    SetAssetsFolder(VELMORA_ASSETS);
    auto folder = std::filesystem::temp_directory_path() / fmt::format("velmora_simulator_{}", getpid());
    int cores = static_cast<int>(std::max(std::thread::hardware_concurrency(), 1u));
    auto begin = std::chrono::steady_clock::now();
    for (int core = 0; core < cores; core++)
        if (fork() == 0)
            _exit(Simulate(folder / std::to_string(core), static_cast<unsigned>(core),
                           Plays * (core + 1) / cores - Plays * core / cores, words[1]));
    bool isWell = true;
    for (int status; wait(&status) > 0;)
        isWell &= status == 0;
    std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - begin;
    std::filesystem::remove_all(folder);
    rusage used{};
    getrusage(RUSAGE_CHILDREN, &used);
    if (!isWell)
        return std::puts("The level can't be simulated"), 1;
    fmt::print("{} plays of level {} on {} cores: {:.1f} s, {:.1f} s of all cores\n", Plays, words[1], cores,
               seconds.count(),
               static_cast<double>(used.ru_utime.tv_sec + used.ru_stime.tv_sec) +
                   static_cast<double>(used.ru_utime.tv_usec + used.ru_stime.tv_usec) * 1e-6);
}
