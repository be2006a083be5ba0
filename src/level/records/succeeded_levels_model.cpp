/*
 * Saves one record per won level in the preferences, under keys built from the level number, and
 * reads it back. The average of levels per day is worked out from the saved completion dates,
 * which are kept in memory once read. Initialize has to run for that memory to be emptied when the
 * preferences are deleted.
 */
#include "level/records/succeeded_levels_model.h"

#include "engine/text/numbers.h"
#include "foundation/time/date_time_provider.h"
#include "level/records/completion_grades.h"

#include <set>

namespace velmora
{
using Keys = SucceededLevelsModelPrefsKeys;

void SucceededLevelsModel::AddLevelData(int level, int retryCount, float complexity,
                                        const std::vector<CompletionGrade>& completionGrades)
{
    _preferences.SetInt(Keys::GetRetryCountLevelKey(level), retryCount);
    _preferences.SetFloat(Keys::GetComplexityKey(level), complexity);
    // Only the day is saved, without the time; the average relies on this to count days.
    _preferences.SetDateTime(Keys::GetCompletionDate(level), DateTimeProvider::Instance->Now().Date());
    _preferences.SetString(Keys::GetCompletionGrades(level), CompletionGrades::ToText(completionGrades));
}

int SucceededLevelsModel::GetRetryCount(int level) const
{
    return _preferences.GetInt(Keys::GetRetryCountLevelKey(level));
}

float SucceededLevelsModel::GetComplexity(int level) const
{
    return _preferences.GetFloat(Keys::GetComplexityKey(level), 0);
}

std::vector<CompletionGrade> SucceededLevelsModel::GetCompletionGrades(int level) const
{
    return CompletionGrades::Parse(_preferences.GetString(Keys::GetCompletionGrades(level), ""));
}

float SucceededLevelsModel::GetAverageLevelsPerDay(DateTime to, float daysCount, int level)
{
    // For the 10th at 15:00 and 3 days this is the 7th at midnight, so wins from the 7th through
    // the 10th fit.
    DateTime from = to.Date() - TimeSpan::FromDays(daysCount);
    // Stops at a level that is already loaded, because the call that loaded it went on downwards
    // from there. Repeated calls thus read only the newer levels.
    for (; level >= FirstCountedLevel && !_loadedCompletionDate.contains(level); level--)
    {
        auto date = _preferences.TryGetDateTime(Keys::GetCompletionDate(level));
        if (!date || date->Date() >= to || date->Date() < from)
            break;
        _loadedCompletionDate[level] = *date;
    }
    if (_loadedCompletionDate.empty())
        return 0;
    // Equal dates fall together in the set: 5 levels won on 2 days give 5 / 2 = 2.5.
    std::set<DateTime> days;
    for (auto& [won, date] : _loadedCompletionDate)
        days.insert(date);
    float average = static_cast<float>(_loadedCompletionDate.size()) / static_cast<float>(days.size());
    return static_cast<float>(RoundAwayFromZero(average, 1));
}
}
