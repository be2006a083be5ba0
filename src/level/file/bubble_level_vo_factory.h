#pragma once

#include "level/file/bubble_level_vo.h"

#include <string_view>

namespace velmora
{
class IPlayerPrefsRepository;

// Reads level files. One that is wrong anywhere is refused as a whole, with a message that names the file and the
// place in it.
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
