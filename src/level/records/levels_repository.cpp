/*
 * Keeps the catalogue rows in the order they were added, picks the row that fits the attempt count
 * held by LevelsModel, and fetches the level's text by that row's path.
 */
#include "level/records/levels_repository.h"

#include "level/records/levels_model.h"

#include <stdexcept>

namespace velmora
{
void LevelsRepository::AddLevels(const std::vector<LevelVo>& levels)
{
    _levels.insert(_levels.end(), levels.begin(), levels.end());
    LevelsAdded();
}

// The row of the latest attempt that the player has come to; of equal ones the first.
std::optional<LevelVo> LevelsRepository::FindLevelVoById(int levelId) const
{
    // The count covers attempts already made: with 2 saved this is attempt 3, and of rows for
    // attempts 1, 3 and 5 the one for 3 is found.
    int attempt = _record.LevelIterationsCount() + 1;
    const LevelVo* found = nullptr;
    for (auto& level : _levels)
        if (level.ID == levelId && level.Attempt <= attempt && (!found || level.Attempt > found->Attempt))
            found = &level;
    return found ? std::optional(*found) : std::nullopt;
}

std::string LevelsRepository::GetConfig(int levelId) const
{
    // Comes before the lookup, so the trial file is returned even for an ID that the catalogue
    // lacks.
    if (_onTrial)
        return _onTrial->Json;
    auto level = FindLevelVoById(levelId);
    if (!level)
        throw std::out_of_range("Level doesn't exist in repository, levelID=\"" + std::to_string(levelId) + "\"");
    auto config = _configs.TryGetConfig(level->ConfigFilePath, true);
    if (!config)
        throw std::runtime_error("Level config file not found, levelID=\"" + std::to_string(levelId) + "\"");
    return *config;
}
}
