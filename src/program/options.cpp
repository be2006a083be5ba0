/*
 * Turns the words of the command line into Options and throws at the first one it can't accept. A
 * single loop walks over the words, and an option with a value takes the next word for itself.
 * Rules that concern two options are checked after the loop, so the order in which they were
 * written doesn't matter.
 */
#include "program/options.h"

#include "engine/outside/files.h"
#include "engine/text/numbers.h"
#include "foundation/environments/engine_cloud_build_info_config.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
namespace
{
bool IsForDevelopers(std::string_view option)
{
    return option == "--console" || option == "--scene" || option == "--scenario" || option == "--results";
}

template <class T>
T ReadNumber(std::string_view option, std::string_view text)
{
    // Text that isn't a number and a number below zero get the same message, as in "--seconds x"
    // and "--seconds -1". Zero passes.
    auto number = ParseNumber<T>(text);
    if (!number || *number < 0)
        throw std::invalid_argument(fmt::format("{} needs a number, not \"{}\"", option, text));
    return *number;
}
}

Options Options::Read(std::span<const char* const> words)
{
    const auto playersData = UserDataFolder("velmora");
    Options options{.data = playersData};
    for (auto at = words.begin(); at != words.end(); ++at)
    {
        std::string_view option = *at;
        // Moves the loop's own iterator, so that the value isn't read as an option in the next
        // round: for "--level 5" it returns "5" and the loop goes on behind it. The end is checked
        // before anything is read there.
        auto value = [&]() -> std::string_view
        {
            if (++at == words.end())
                throw std::invalid_argument(fmt::format("{} needs a value", option));
            return *at;
        };
        // The check for developers' options has to stay ahead of their own branches, or they would
        // be accepted in every build.
        if (option == "--help" || option == "-h")
            options.help = true;
        else if (option == "--headless")
            options.headless = true;
        else if (option == "--unseen")
            options.unseen = true;
        else if (option == "--agree")
            options.agree = true;
        else if (IsForDevelopers(option) && !EngineCloudBuildInfoConfig::Current().IsDebug)
            throw std::invalid_argument(
                fmt::format("{} is only there in developers' builds, as build/test/velmora", option));
        else if (option == "--console")
            options.console = true;
        else if (option == "--scene")
            options.scene = value();
        else if (option == "--scenario")
            options.scenario = value();
        else if (option == "--results")
            options.results = value();
        else if (option == "--seconds")
            options.seconds = ReadNumber<double>(option, value());
        else if (option == "--screenshot")
            options.screenshot = value();
        else if (option == "--data")
            options.data = value();
        else if (option == "--cloud")
            options.cloud = value();
        else if (option == "--seed")
            options.seed = ReadNumber<unsigned>(option, value());
        else if (option == "--level")
            options.level = ReadNumber<int>(option, value());
        else if (option == "--level-file")
            options.levelFile = value();
        else
            throw std::invalid_argument(fmt::format("There is no option {}; see --help", option));
    }
    if (options.unseen && !options.screenshot.empty())
        throw std::invalid_argument("--unseen draws nothing, so there is no --screenshot");
    // Compares paths, so naming the usual folder with --data is refused just like leaving it out.
    if (!options.scenario.empty() && options.data == playersData)
        throw std::invalid_argument("--scenario changes how far the player is: give it a --data folder of its own");
    // Replaces a --scene that was given as well.
    if (!options.scenario.empty())
        options.scene = "Lobby"; // where the bot begins
    return options;
}
}
