/*
 * Turns one parsed statement of a scenario into an action to run. GetCommand asks the newest
 * scene's container for its commands, and Find takes the first whose name and Validate both accept
 * the statement. If there is none, the whole statement is tried again as the arguments of a set. A
 * wrong count of arguments gives an empty action, while text that can't be converted throws.
 */
#include "tools/bots/scenarios/commands.h"

#include "engine/base/log.h"
#include "engine/scene/scene.h"
#include "engine/text/numbers.h"

namespace velmora
{
namespace
{
constexpr double SecondsForIntro = 120;

// One that isn't a number where one is wanted ends the scenario.
template <class T>
T Convert(const std::string& text)
{
    if constexpr (std::is_same_v<T, std::string>)
        return text;
    else if (auto number = ParseNumber<T>(text))
        return *number;
    auto message = fmt::format("\"{}\" is no number that fits here", text);
    LogError("{}", message);
    throw std::invalid_argument(message);
}

ICommand::Action At(const std::function<void()>& now)
{
    return [now]
    {
        now();
        return DoneTask();
    };
}

ICommand::Action Find(const All<ICommand>& commands, std::string_view name, const ICommand::Arguments& arguments)
{
    // A command that refuses the arguments doesn't end the search, so another of the same name
    // still gets its turn.
    for (auto* command : commands)
        if (EqualIgnoringCase(command->Name(), name))
            if (auto action = command->Validate(arguments))
                return action;
    return {};
}
}

ICommand::Action PlayCommand::Validate(const Arguments& arguments)
{
    if (arguments.size() > 1)
        return {};
    std::optional<int> level;
    if (!arguments.empty())
        level = Convert<int>(arguments.front());
    // Without an argument the level is read only when the action runs.
    return [this, level] { return _test.PlayAsync(level.value_or(_user.UserLevel())); };
}

std::optional<ScenarioProperty> SetCommand::TryGetProperty(std::string_view name) const
{
    for (auto* group : _properties)
        for (auto& property : group->Properties())
            if (EqualIgnoringCase(property.Name, name))
                return property;
    return {};
}

ICommand::Action SetCommand::Validate(const Arguments& arguments)
{
    auto property = arguments.size() == 2 ? TryGetProperty(arguments[0]) : std::nullopt;
    if (!property)
        return {};
    // The present value serves only to tell the type: coins holds an int, so "500" becomes the int
    // 500 and "abc" throws.
    auto value = std::visit([&](const auto& now) -> ScenarioProperty::Value
                            { return Convert<std::decay_t<decltype(now)>>(arguments[1]); }, property->Get());
    return At([property, value] { property->Set(value); });
}

ICommand::Action AddCommand::Validate(const Arguments& arguments)
{
    auto property = arguments.size() == 2 ? TryGetProperty(arguments[0]) : std::nullopt;
    if (!property || !std::holds_alternative<float>(property->Get()))
        return {};
    auto more = Convert<float>(arguments[1]);
    // The sum is taken when the action runs: at speed 10, "add speed 1" sets 11.
    return At([property, more] { property->Set(std::get<float>(property->Get()) + more); });
}

ICommand::Action IntroCommand::Validate(const Arguments& arguments)
{
    if (!arguments.empty())
        return {};
    return &IntroCommand::WaitForLevelAsync;
}

Task<> IntroCommand::WaitForLevelAsync()
{
    CancellationSource over;
    auto level = WaitUntil([] { return SceneManager::ActiveName() == SceneNames::Level; }, over.Token());
    // WhenAny gives the index of the task that ended first, so 1 means that the 120 seconds ran
    // out before the level came.
    bool isTooLate = co_await WhenAny({level, Delay(SecondsForIntro, over.Token())}) == 1;
    // Ends the wait that lost, whichever it was.
    over.Cancel();
    if (isTooLate)
        throw TimedOut("The introduction leads to no level");
}

ICommand::Action GetCommand(const ScenarioStatement& statement)
{
    auto commands = Scene::Newest().GetContainer()->ResolveAll<ICommand>();
    if (auto action = Find(commands, statement.Command, statement.Arguments))
        return action;
    // "extrabubbles -9" becomes the two arguments "extrabubbles" and "-9", just what set wants.
    auto whole = statement.Arguments;
    whole.insert(whole.begin(), statement.Command);
    return Find(commands, SetCommand::Word, whole);
}
}
