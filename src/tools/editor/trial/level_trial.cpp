#include "tools/editor/trial/level_trial.h"

#include "engine/base/log.h"

#include <filesystem>

namespace velmora
{
std::optional<int> LevelTrial::FindInCatalogue(const std::string& path) const
{
    auto name = std::filesystem::path(path).filename().string();
    for (auto& level : _levels.All())
        if (level.ConfigFilePath == name && _levels.FindLevelVoById(level.ID))
            return level.ID;
    return {};
}

// The maker's own, or the last one that there is.
int LevelTrial::LatestLevel() const
{
    int level = _user.UserLevel();
    while (level > 1 && !_levels.FindLevelVoById(level))
        level--;
    return level;
}

Task<> LevelTrial::PlayAsync(std::string levelJson, BubbleLevelVo level, std::string path, bool withBagOfBlasts)
{
    if (_conditions.IsTrial())
        co_return; // it is on its way
    // The catalogue says how the booster charges. A new level borrows that from another one.
    auto known = FindInCatalogue(path);
    _conditions.Begin(known, withBagOfBlasts);
    auto loading = _loader.LoadAsync(known.value_or(LatestLevel()), std::move(levelJson), level);
    // By now the record says what the catalogue does.
    _record.LevelConfigFilePath = path;
    _record.TeachOnlyWhatIsInTheFile();
    try
    {
        co_await loading;
        co_return;
    }
    catch (...)
    {
        LogError("The level can't be played: {}", Describe(std::current_exception()));
    }
    _conditions.End();
    if (SceneManager::ActiveName() != SceneNames::BubbleEditor)
        co_await _sceneLoader.ExecuteAsync(SceneNames::BubbleEditor);
}
}
