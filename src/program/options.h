/*
 * Holds the settings of one run, with the defaults that stand where an option isn't given, and the
 * help text that describes them. Read fills it from the command line, and the game then only reads
 * it. An empty screenshot, cloud, level file, scenario or results means that it wasn't asked for.
 */
#pragma once

#include "game.h"

#include <filesystem>
#include <limits>
#include <optional>
#include <span>
#include <string_view>

namespace velmora
{
// What the player, or a script, writes behind ./play.
struct Options
{
    // Nothing ties this text to the options that Read knows, so a new one has to be added in both
    // places. The pieces are joined into a single string, which is why each line brings its own
    // line break.
    static constexpr std::string_view Help = "Velmora, a bubble shooter.\n"
                                             "\n"
                                             "  --level N              go on from this level\n"
                                             "  --level-file FILE      play this level in place of the next ones\n"
                                             "  --headless             draw without a display, as fast as it goes\n"
                                             "  --unseen               draw nothing at all, for programs that play\n"
                                             "                         thousands of levels\n"
                                             "  --seconds N            end after N seconds of play\n"
                                             "  --screenshot FILE.png  keep a picture of the last frame\n"
                                             "  --agree                agree to the terms of use, as scripts can't\n"
                                             "                         press the button\n"
                                             "  --data FOLDER          where the saved state lives\n"
                                             "  --cloud FOLDER         where the accounts and their saves live; two\n"
                                             "                         games that share it are two devices\n"
                                             "  --seed N               the same chances in every run\n"
                                             "  --console              for developers: F1 shows what can be\n"
                                             "                         changed, and the log; not in players' builds\n"
                                             "  --scene NAME           for developers: begin there. Rooms has the\n"
                                             "                         areas alone, BubbleEditor makes levels; not\n"
                                             "                         in players' builds\n"
                                             "  --scenario WORDS       for developers: let a bot play, as\n"
                                             "                         \"runs 5, speed 10, play 24\". \"runs 200,\n"
                                             "                         simulate 24\" (or all) takes a moment and\n"
                                             "                         writes a table. A .bbtest file has the\n"
                                             "                         words, too, and a number is one of the\n"
                                             "                         game's own. It needs a --data folder of\n"
                                             "                         its own. The exit code tells how it went\n"
                                             "  --results FILE         what happened in the scenario\n"
                                             "  --help                 this text\n";

    bool help = false;
    // Both this and unseen choose the offscreen video and the dummy sound driver, but only this
    // one still opens a window, so a screenshot remains possible.
    bool headless = false;
    bool unseen = false;
    bool console = false;
    // Written into the saved values, so later runs with the same data folder find it there too.
    bool agree = false;
    // Infinity stands for a run without a time limit.
    double seconds = std::numeric_limits<double>::infinity();
    std::filesystem::path screenshot;
    // Empty by default, but Read starts from the player's usual folder and --data replaces that.
    std::filesystem::path data;
    std::filesystem::path cloud; // a part of the data unless it is given
    // Optional, because 0 is a seed like any other, and without one the sources of chance are left
    // as they are.
    std::optional<unsigned> seed;
    // Without a value the start is asked for level 0, so "--level 0" comes to the same as leaving
    // it out.
    std::optional<int> level;
    std::filesystem::path levelFile;
    std::string scene = "Init"; // the first one
    // When it isn't empty a bot plays, and the bot's exit code becomes that of the program.
    std::string scenario;
    // Play passes it on only together with a scenario.
    std::filesystem::path results;

    // Throws with one line that says what is wrong.
    static Options Read(std::span<const char* const> words);
};
}
