/*
 * Declares the options that move a level's completion date, for a chosen level or the player's
 * own.
 */
#pragma once

#include "account/user_model.h"
#include "foundation/debug/base_debug_options_model.h"

namespace velmora
{
// Changes when a level was won.
class SucceededLevelsModelDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    SucceededLevelsModelDebugOptionsModel(IPlayerPrefsRepository& preferences, const IUserModel& user)
        : _preferences(preferences)
        , _user(user)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    // Levels count from 1 here, so 0 or less means the player's level, asked anew each time and
    // thus following the player's progress.
    int Level() const { return _level < 1 ? _user.UserLevel() : _level; }
    DateTime CompletionDate() const;
    void Shift(TimeSpan step);

    IPlayerPrefsRepository& _preferences;
    const IUserModel& _user;
    int _level = 0; // the player's own
};
}
