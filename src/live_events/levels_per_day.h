#pragma once

#include "account/user_model.h"
#include "config/common/segmentation_days_count_config.h"
#include "level/records/succeeded_levels_model.h"

namespace velmora
{
// How many levels the player wins on a day of play. Events are as long as suits it, and keep to what was measured when
// the player joined. Developers can set another under "Debug.AverageLevelsPerDay".
class LevelsPerDay
{
public:
    LevelsPerDay(std::string key, IPlayerPrefsRepository& preferences, IUserModel& user,
                 SucceededLevelsModel& succeeded, SegmentationDaysCountConfig& days)
        : _key(std::move(key))
        , _preferences(preferences)
        , _user(user)
        , _succeeded(succeeded)
        , _days(days)
    {
    }

    std::optional<float> Override() const;
    // What was measured for an event holds as long as the player has joined it.
    bool IsKnown(bool hasJoined) const { return Override() || (Value() != 0 && hasJoined); }
    // 0 when none was measured.
    float Value() const { return Override().value_or(_preferences.GetFloat(_key, 0)); }
    // Anew, over the last weeks; it is saved.
    float Measure() const;
    void Forget() const { _preferences.DeleteKey(_key); }

private:
    std::string _key;
    IPlayerPrefsRepository& _preferences;
    IUserModel& _user;
    SucceededLevelsModel& _succeeded;
    SegmentationDaysCountConfig& _days;
};
}
