#pragma once

#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// Whose account the progress on this machine belongs to. While the player connects another account, this is still the
// old one, until it is settled what becomes of the progress.
class AuthModel
{
public:
    static constexpr const char* UserIdKey = "Auth.UserId";
    // In place of an account: the player has two saves of theirs.
    static constexpr const char* Unsettled = "unsettled";

    explicit AuthModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }
    std::optional<std::string> UserId() const { return _preferences.TryGetString(UserIdKey); }
    void SetUserId(const std::string& id)
    {
        if (UserId() != id)
            _preferences.SetString(UserIdKey, id);
    }

private:
    IPlayerPrefsRepository& _preferences;
};
}
