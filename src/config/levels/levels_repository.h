#pragma once

#include "config/remote/remote_config_provider.h"
#include "config/targeting/config_payload.h"
#include "engine/events/event.h"
#include "tutorials/tutorial_step.h"

#include <optional>
#include <string>
#include <vector>

namespace velmora
{
enum class LevelDifficulty : std::int32_t
{
    Regular = 0,
    Hard = 1,
    SuperHard = 2
};

// Steps between semicolons; one that nobody knows is left out.
void ReadCell(std::string_view text, std::vector<TutorialStep>& steps);
std::string WriteCell(const std::vector<TutorialStep>& steps);

// One row of the levels catalogue: which file is played as this level, from which attempt on, and what it pays.
struct LevelVo : AConfigPayload
{
    int ID = 0;
    int Attempt = 1;
    std::string ConfigFilePath;
    bool Released = false;
    int CoinsReward = 0;
    int RewardPerShot = 0;
    int ChargeableBoosterMaxCharge = 0;
    std::vector<TutorialStep> TutorialSteps;
    velmora::LevelDifficulty LevelDifficulty = velmora::LevelDifficulty::Regular;
    bool UsedForExtraShotsAnalyse = false;
    int MinExtraShots = 0;
    int MaxExtraShots = 0;

    // The file's name without ".json".
    std::string Name() const;

    static void Describe(Columns<LevelVo>& columns);
};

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

class LevelsRepository : public ILevelsRepository
{
public:
    LevelsRepository(IRemoteConfigProvider& configs, LevelsModel& record)
        : _configs(configs)
        , _record(record)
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
    std::vector<LevelVo> _levels;
};
}
