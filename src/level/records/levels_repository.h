#pragma once

#include "config/remote/remote_config_provider.h"
#include "engine/events/event.h"
#include "level/records/level_vo.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
// The order of the levels, and their files' texts.
class ILevelsRepository
{
public:
    virtual ~ILevelsRepository() = default;

    Event<> LevelsAdded;

    virtual const std::vector<LevelVo>& All() const = 0;
    virtual void AddLevels(const std::vector<LevelVo>& levels) = 0;
    virtual void ClearLevels() = 0;
    // For the player's current attempt. Throws when there is no such level or no such file.
    virtual std::string GetConfig(int levelId) const = 0;
    virtual std::optional<LevelVo> FindLevelVoById(int levelId) const = 0;
};

class LevelsModel;

// The file of a level that its maker tries: it is played in place of every other one.
struct LevelOnTrial
{
    std::string Json;
};

class LevelsRepository : public ILevelsRepository
{
public:
    LevelsRepository(IRemoteConfigProvider& configs, LevelsModel& record, const LevelOnTrial* onTrial)
        : _configs(configs)
        , _record(record)
        , _onTrial(onTrial)
    {
    }

    const std::vector<LevelVo>& All() const override { return _levels; }
    void AddLevels(const std::vector<LevelVo>& levels) override;
    void ClearLevels() override { _levels.clear(); }
    std::string GetConfig(int levelId) const override;
    std::optional<LevelVo> FindLevelVoById(int levelId) const override;

private:
    IRemoteConfigProvider& _configs;
    LevelsModel& _record;
    const LevelOnTrial* _onTrial;
    std::vector<LevelVo> _levels;
};
}
