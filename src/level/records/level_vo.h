#pragma once

#include "config/targeting/config_payload.h"
#include "tutorials/tutorial_step.h"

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
}
