/*
 * Ties the fields of a level record to named table columns and converts its tutorial steps to and
 * from the text of one cell.
 */
#include "level/records/level_vo.h"

namespace velmora
{
void ReadCell(std::string_view text, std::vector<TutorialStep>& steps)
{
    // Steps are appended to what the list already holds, in the order of the text. Pieces that
    // name no step are dropped without a message.
    for (auto piece : Split(text, ';'))
        if (auto step = ParseEnum<TutorialStep>(piece); step && IsNamed(*step))
            steps.push_back(*step);
}

std::string WriteCell(const std::vector<TutorialStep>& steps)
{
    std::string text;
    for (auto step : steps)
        text += (text.empty() ? "" : ";") + std::string(EnumName(step));
    return text;
}

std::string LevelVo::Name() const
{
    // "level_12.json" becomes "level_12"; a path without the ending stays as it is.
    return ReplaceAll(ConfigFilePath, ".json", "");
}

void LevelVo::Describe(Columns<LevelVo>& columns)
{
    columns.Required("order", &LevelVo::ID)
        .Optional("attempt", &LevelVo::Attempt)
        .Required("name", &LevelVo::ConfigFilePath)
        .Required("released", &LevelVo::Released)
        .Required("coins_reward", &LevelVo::CoinsReward)
        .Required("reward_per_shot", &LevelVo::RewardPerShot)
        .Required("chargeable_booster_max_charge", &LevelVo::ChargeableBoosterMaxCharge)
        .Required("tutorial", &LevelVo::TutorialSteps)
        .Required("level_difficulty", &LevelVo::LevelDifficulty)
        .Optional("used_for_extra_shots_analyse", &LevelVo::UsedForExtraShotsAnalyse)
        .Optional("min_extra_shots", &LevelVo::MinExtraShots)
        .Optional("max_extra_shots", &LevelVo::MaxExtraShots)
        .Of<AConfigPayload>();
}
}
