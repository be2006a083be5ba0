/*
 * Holds a fixed list of names and hands out one of them or several different ones. A single name
 * is drawn with VisualRandomInt and may repeat between calls, while a list comes from shuffling a
 * copy with RandomNumberGeneratorProvider::Instance, which has to be set by then.
 */
#include "live_events/rivals/race_bot_name_db.h"

#include "foundation/random/random_number_generator.h"
#include "foundation/random/visual_random.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr const char* Nicknames[]{
    "Mina",    "Otto",    "Luna",    "Captain Bo", "Sunny",    "Pepper",  "Theo",       "Marigold",   "Ziggy",
    "Noor",    "Biscuit", "Ivy",     "Tomasz",     "Pip",      "Coco",    "Anouk",      "Sailor",     "Felix",
    "Waffle",  "Rosalie", "Kenji",   "Dot",        "Moss",     "Henrike", "Popcorn",    "Leo",        "Amara",
    "Skipper", "Juniper", "Bubbles", "Matteo",     "Olive",    "Tiger",   "Saskia",     "Nugget",     "Elif",
    "Comet",   "Hugo",    "Plum",    "Wren",       "Maverick", "Clover",  "Ida",        "Rocket Ray", "Suri",
    "Mango",   "Bruno",   "Pixie",   "Linnea",     "Chip",     "Yara",    "Duke",       "Peaches",    "Arlo",
    "Freya",   "Storm",   "Gigi",    "Old Jack",   "Tilda",    "Ravi",    "Marshmallow"};
static_assert(std::size(Nicknames) == 61);
}

std::span<const char* const> RaceBotNameDb::NamesDb()
{
    return Nicknames;
}

std::string RaceBotNameDb::GetRandomName()
{
    return Nicknames[VisualRandomInt(0, std::size(Nicknames))];
}

std::vector<std::string> RaceBotNameDb::GetRandomNames(int count)
{
    std::vector<std::string> names(std::begin(Nicknames), std::end(Nicknames));
    // Names are swapped and never copied over, so none is doubled. The 60 swaps run whatever the
    // count, so asking for 5 or 50 makes the same number of draws.
    for (int last = static_cast<int>(names.size()) - 1; last > 0; last--)
        std::swap(names[last], names[RandomNumberGeneratorProvider::Instance->Next(last + 1)]);
    // A count of -1 gives an empty list, and 100 gives the full 61 names.
    names.resize(std::clamp(count, 0, static_cast<int>(names.size())));
    return names;
}
}
