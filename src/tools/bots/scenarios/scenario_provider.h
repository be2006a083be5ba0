/*
 * Supplies the game's own scenarios, from which a session picks one by its number. The hardcoded
 * provider asks for the player's group at each call and gives one scenario or none.
 */
#pragma once

#include "account/user_model.h"

#include <string>
#include <vector>

namespace velmora
{
class IAutomatedTestScenarioProvider
{
public:
    virtual ~IAutomatedTestScenarioProvider() = default;
    virtual std::vector<std::string> GetScenarios() const = 0;
};

// One for each group of players.
class AutomatedTestHardcodeScenarioProvider : public IAutomatedTestScenarioProvider
{
public:
    explicit AutomatedTestHardcodeScenarioProvider(const IUserModel& user)
        : _user(user)
    {
    }
    std::vector<std::string> GetScenarios() const override
    {
        auto group = _user.UserABGroup();
        // The settings come before play because they must hold when the test starts. An unset
        // group equals none of these letters.
        if (group == "a")
            return {"set level 24, set speed 10, set runs 50, extrabubbles -9, play 24"};
        if (group == "b")
            return {"set level 27, set speed 10, set runs 50, extrabubbles -2, play 27"};
        if (group == "c")
            return {"set level 46, set speed 10, set runs 50, extrabubbles -5, play 46"};
        return {};
    }

private:
    const IUserModel& _user;
};
}
