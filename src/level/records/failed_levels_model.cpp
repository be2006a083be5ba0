#include "level/records/failed_levels_model.h"

#include "level/records/completion_grades.h"

#include <algorithm>

namespace velmora
{
const std::vector<CompletionGrade>& FailedLevelsModel::CompletionGrades() const
{
    if (!_completionGrades)
        _completionGrades = CompletionGrades::Parse(_preferences.GetString(PrefsKey, ""));
    return *_completionGrades;
}

int FailedLevelsModel::HardFailsCount() const
{
    return static_cast<int>(std::ranges::count(CompletionGrades(), CompletionGrade::FailHard));
}

void FailedLevelsModel::AddLevelGrade(CompletionGrade grade)
{
    CompletionGrades();
    _completionGrades->push_back(grade);
    SaveGrades();
}

void FailedLevelsModel::ResetFails()
{
    _completionGrades.emplace();
    SaveGrades();
}

// With the frame, as all else that the end of a level changes: a kill in between would leave half of a win.
void FailedLevelsModel::SaveGrades()
{
    _preferences.SetString(PrefsKey, CompletionGrades::ToText(*_completionGrades));
}

float FailedLevelsModel::CalculateProbabilityForIteration(const MergeClustersVo& merge, int iteration) const
{
    float step = (merge.MaxCluster - merge.MinCluster) / std::max(merge.Complexity, 4.f);
    float value = merge.MinCluster;
    auto& grades = CompletionGrades();
    for (int i = 0; i < iteration; i++)
    {
        bool hard = i < FailsCount() && grades[i] == CompletionGrade::FailHard;
        value += step * static_cast<float>((hard ? 1 : 0) + (static_cast<float>(i) < merge.Complexity ? 0 : 1));
    }
    // No std::clamp: a level file may have them the wrong way round.
    if (value > merge.MaxCluster)
        value = merge.MaxCluster;
    if (value < merge.MinCluster)
        value = merge.MinCluster;
    _logger.Debug("Cluster is {}. Complexity {}, {} iterations. Min is {} max is {}", value, merge.Complexity,
                  iteration, merge.MinCluster, merge.MaxCluster);
    return value;
}
}
