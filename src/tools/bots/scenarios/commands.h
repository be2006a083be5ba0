#pragma once

#include "tools/bots/runs/level_test.h"
#include "tools/bots/scenarios/automated_test_parser.h"
#include "tools/bots/scenarios/scenario_properties.h"

namespace velmora
{
// A word with which a scenario's statement begins.
class ICommand
{
public:
    using Arguments = std::vector<std::string>;
    using Action = std::function<Task<>()>;

    virtual ~ICommand() = default;
    virtual std::string_view Name() const = 0;
    // What it is to do, nothing when the arguments don't suit it. It changes nothing yet.
    virtual Action Validate(const Arguments& arguments) = 0;
};

// "play 24", or "play" for the player's own level: the whole test, until its last run is over.
class PlayCommand : public ICommand
{
public:
    PlayCommand(LevelTest& test, const IUserModel& user)
        : _test(test)
        , _user(user)
    {
    }
    std::string_view Name() const override { return "play"; }
    Action Validate(const Arguments& arguments) override;

private:
    LevelTest& _test;
    const IUserModel& _user;
};

// "set coins 500". The word may be left out.
class SetCommand : public ICommand
{
public:
    static constexpr std::string_view Word = "set";

    explicit SetCommand(All<IScenarioProperties> properties)
        : _properties(std::move(properties))
    {
    }
    std::string_view Name() const override { return Word; }
    Action Validate(const Arguments& arguments) override;

protected:
    std::optional<ScenarioProperty> TryGetProperty(std::string_view name) const;

private:
    All<IScenarioProperties> _properties;
};

// "add speed 1", for decimals.
class AddCommand : public SetCommand
{
public:
    using SetCommand::SetCommand;
    std::string_view Name() const override { return "add"; }
    Action Validate(const Arguments& arguments) override;
};

// Waits for the level with which new players begin.
class IntroCommand : public ICommand
{
public:
    std::string_view Name() const override { return "intro"; }
    Action Validate(const Arguments& arguments) override;

private:
    static Task<> WaitForLevelAsync();
};

// The statement's command, as the scene of the moment has it. Nothing when none suits.
ICommand::Action GetCommand(const ScenarioStatement& statement);
}
