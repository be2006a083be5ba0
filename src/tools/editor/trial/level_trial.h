#pragma once

#include "account/user_model.h"
#include "round/scene/level_scene_loader.h"
#include "tools/editor/trial/trial_conditions.h"

namespace velmora
{
// Plays the level that is being edited, as it is, and leads back to the editor. Nothing of it counts.
class LevelTrial
{
public:
    LevelTrial(ILevelSceneLoader& loader, ISceneLoader& sceneLoader, LevelsModel& record,
               const ILevelsRepository& levels, const IUserModel& user, TrialConditions& conditions)
        : _loader(loader)
        , _sceneLoader(sceneLoader)
        , _record(record)
        , _levels(levels)
        , _user(user)
        , _conditions(conditions)
    {
    }
    Task<> PlayAsync(std::string levelJson, BubbleLevelVo level, std::string path, bool withBagOfBlasts);

private:
    std::optional<int> FindInCatalogue(const std::string& path) const;
    int LatestLevel() const;

    ILevelSceneLoader& _loader;
    ISceneLoader& _sceneLoader;
    LevelsModel& _record;
    const ILevelsRepository& _levels;
    const IUserModel& _user;
    TrialConditions& _conditions;
};
}
