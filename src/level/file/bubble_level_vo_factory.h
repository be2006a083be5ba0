#pragma once

#include "level/file/bubble_level_vo.h"

#include <string_view>

namespace velmora
{
class IPlayerPrefsRepository;

// Reads level files. One that is wrong anywhere is refused as a whole, with a message that names the file and the
// place in it.
//
//     {
//         "shotsCount": 22,
//         "bubbles": "0,0,1,,2;7,0,0,1,1,1,3,3,,...",
//         "goals": [{"LevelGoalType": "CleaAllBubbles"}],
//         "failConditions": [{"LevelFailConditionType": "OutOfShots"}]
//     }
//
// The cells come row by row, ten each; odd rows have nine and leave the tenth empty. A cell holds numbers of
// GridItemType, layers from the bottom up between semicolons. The editor writes a list of them instead, one a line:
// {"id": "3_0", "types": [1]}. Plain colours are mixed anew in each try, unless "IsRecolorEnabled" is false.
//
// What else makes a level: LevelGoalType has its goals. The first one says what kind of level it is, so LeadUp comes
// first. "scoreStarCosts" belongs to MaxScore. LevelFailConditionType has the ways to lose: "seconds", "rows_count".
// With "generate_rows_config" the ceiling brings new rows, and "characterIds" seats somebody on the top panel, such as
// Reze, who lets water rise.
//
// Levels show something: a bell, a kite, a whale. Players see the ten lowest rows first, and a picture keeps its
// colours. Every group that touches the ceiling takes a shot of its own, while all others may fall: with fewer than
// six of them a level is soon over.
class BubbleLevelVoFactory
{
public:
    explicit BubbleLevelVoFactory(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    BubbleLevelVo ParseLevel(std::string_view levelJson, std::string_view fileName = "level file") const;

private:
    // Lets a developer try every level on another width.
    static constexpr const char* WidthPrefsKey = "LvlWidth";
    IPlayerPrefsRepository& _preferences;
};
}
