#include "tools/editor/trial/level_trial.h"

#include "engine/base/log.h"

#include <filesystem>

namespace velmora
{
// The catalogue has what the level pays and how the booster charges there. A new level borrows it from the maker's own.
int LevelTrial::FindLevelId(const std::string& path) const
{
    auto name = std::filesystem::path(path).filename().string();
    for (auto& level : _levels.All())
        if (level.ConfigFilePath == name && _levels.FindLevelVoById(level.ID))
            return level.ID;
    return _user.UserLevel();
}

Task<> LevelTrial::PlayAsync(std::string levelJson, BubbleLevelVo level, std::string path, bool withBagOfBlasts)
{
    _conditions.Begin(withBagOfBlasts);
    auto loading = _loader.LoadAsync(FindLevelId(path), std::move(levelJson), level);
    // By now the record says what the catalogue does.
    _record.LevelConfigFilePath = path;
    _record.TutorialSteps.clear();
    if (level.Tutorial)
        _record.TutorialSteps = {TutorialStep::Highlight};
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
