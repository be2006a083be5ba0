/*
 * Turns how the player fared in earlier levels into shots to add or take away. Calculate walks
 * back from the level before, averages the accuracy of the levels marked for it and scales the
 * mean by the level's own limit.
 */
#include "level/session/level_extra_shots_calculator.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace velmora
{
int LevelExtraShotsCalculator::Calculate(int levelId) const
{
    auto level = levelId < 0 ? std::nullopt : _levels.FindLevelVoById(levelId);
    if (!level || (level->MinExtraShots == 0 && level->MaxExtraShots == 0))
        return 0;

    int wanted = _settings.GetValue("ExtraShots.AnalyzeLevelsCount", 30);
    int count = 0;
    float sum = 0;
    // Ids that are unknown or not marked take no place in the count, so the walk can reach further
    // back than the wanted number.
    for (int id = levelId - 1; id >= 1 && count < wanted; id--)
        if (auto earlier = _levels.FindLevelVoById(id); earlier && earlier->UsedForExtraShotsAnalyse)
        {
            sum += Accuracy(id);
            count++;
        }
    if (count == 0)
        return 0;

    float mean = sum / static_cast<float>(count);
    // The sign comes from the mean alone, so a limit written as a negative number loses its own.
    int most = std::abs(mean > 0 ? level->MaxExtraShots : level->MinExtraShots);
    // Rounds down, not toward zero: with a limit of 3, a mean of 0.5 gives 1 shot, and -0.5 gives
    // -2.
    return static_cast<int>(std::floor(mean * static_cast<float>(most)));
}

// From -1 for one that was too easy to 1 for one that was too hard.
float LevelExtraShotsCalculator::Accuracy(int levelId) const
{
    auto grades = _succeeded.GetCompletionGrades(levelId);
    auto times = [&](CompletionGrade grade) { return static_cast<float>(std::ranges::count(grades, grade)); };
    // With the defaults, 9 retries at a complexity of 3 give 6 / 15 = 0.4, and one easy win brings
    // that down to -0.6.
    float accuracy = (static_cast<float>(_succeeded.GetRetryCount(levelId)) - _succeeded.GetComplexity(levelId)) /
                     _settings.GetValue("ExtraShots.AccuracyRange", 15.f);
    accuracy += _settings.GetValue("ExtraShots.WinEasyWeight", -1.f) * times(CompletionGrade::WinEasy);
    accuracy += _settings.GetValue("ExtraShots.FailHardWeight", 0.25f) * times(CompletionGrade::FailHard);
    // A range of nothing gives no number.
    return std::isnan(accuracy) ? 0 : std::clamp(accuracy, -1.f, 1.f);
}
}
