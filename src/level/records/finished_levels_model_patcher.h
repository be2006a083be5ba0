#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Removes what older versions of the game saved about finished levels.
class FinishedLevelsModelPatcher : public IInitializable
{
public:
    FinishedLevelsModelPatcher(IPlayerPrefsRepository& preferences, IUserModel& user)
        : _preferences(preferences)
        , _user(user)
    {
    }
    void Initialize() override;

private:
    void DeleteIfPresent(const std::string& key);
    IPlayerPrefsRepository& _preferences;
    IUserModel& _user;
};
}
