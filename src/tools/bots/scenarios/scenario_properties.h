/*
 * Describes a setting as a name with two functions, so that a command can read and change it
 * without knowing the model behind it. The kind that Get returns tells how the text of a scenario
 * must be converted before Set receives it. The two classes that give out such settings keep
 * references to their models, which must therefore outlive them.
 */
#pragma once

#include "account/user_model.h"
#include "level/difficulty/luckiness_model.h"
#include "level/records/failed_levels_model.h"
#include "level/records/levels_model.h"
#include "tools/bots/automated_test_model.h"
#include "tools/game_restart.h"

#include <functional>
#include <variant>
#include <vector>

namespace velmora
{
// Something that a scenario sets before it plays, as in "set coins 500".
struct ScenarioProperty
{
    using Value = std::variant<int, float, std::string>;

    std::string Name;
    std::function<Value()> Get; // always of the same kind
    // Takes the kind that Get returns; the setters here unpack no other.
    std::function<void(const Value&)> Set;
};

class IScenarioProperties
{
public:
    virtual ~IScenarioProperties() = default;
    // The functions in the result point back to this object, so they must not be called after it
    // is gone.
    virtual std::vector<ScenarioProperty> Properties() = 0;
};

// Who plays, and how far they are.
class PlayerScenarioProperties : public IScenarioProperties
{
public:
    PlayerScenarioProperties(IUserModel& user, FailedLevelsModel& failed, LevelsModel& record,
                             IPlayerPrefsRepository& preferences, GameRestart& restart)
        : _user(user)
        , _failed(failed)
        , _record(record)
        , _preferences(preferences)
        , _restart(restart)
    {
    }
    std::vector<ScenarioProperty> Properties() override;

private:
    void SetLevel(int level);

    IUserModel& _user;
    FailedLevelsModel& _failed;
    LevelsModel& _record;
    IPlayerPrefsRepository& _preferences;
    GameRestart& _restart;
};

// How the next test is played.
class TestScenarioProperties : public IScenarioProperties
{
public:
    TestScenarioProperties(AutomatedTestModel& test, LuckinessModel& luckiness)
        : _test(test)
        , _luckiness(luckiness)
    {
    }
    std::vector<ScenarioProperty> Properties() override;

private:
    AutomatedTestModel& _test;
    LuckinessModel& _luckiness;
};
}
