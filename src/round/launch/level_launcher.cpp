/*
 * Loads the wanted level, or the nearest lower one that will load. Both public methods share one
 * loop and differ in the loader call they hand to it.
 */
#include "round/launch/level_launcher.h"

#include "engine/base/log.h"

#include <set>

namespace velmora
{
Task<> LevelLauncher::LoadAsync(int level)
{
    return LoadNearestAsync(level, [this](int id) { return _loader.LoadAsync(id); });
}

Task<> LevelLauncher::LoadWithoutPreloaderAsync(int level)
{
    return LoadNearestAsync(level, [this](int id) { return _loader.LoadWithoutPreloaderAsync(id); });
}

// The callable is taken by value, so it lives as long as the coroutine that calls it between
// waits.
Task<> LevelLauncher::LoadNearestAsync(int level, Load load)
{
    for (int id : LevelsFrom(level))
        try
        {
            co_await load(id);
            if (id != level)
                Forget(_comingSoon.TryInstantiateAndOpenWindowAsync());
            co_return;
        }
        catch (const OperationCancelled&)
        {
            // Cancelling isn't a refusal, so no lower level is tried.
            throw;
        }
        catch (...)
        {
            LogError("Level {} is refused: {}", id, Describe(std::current_exception()));
        }
    _networkIssues.ShowMessage();
    throw std::runtime_error(fmt::format("There is no level to play, neither {} nor one before it", level));
}

std::vector<int> LevelLauncher::LevelsFrom(int level) const
{
    // Sorted downwards and without duplicates. With levels 1, 2, 3 and 5, asking for 4 gives 3, 2,
    // 1.
    std::set<int, std::greater<>> ids;
    for (auto& one : _levels.All())
        if (one.ID <= level && _levels.FindLevelVoById(one.ID))
            ids.insert(one.ID);
    return {ids.begin(), ids.end()};
}
}
