#pragma once

#include "engine/base/enum_names.h"
#include "game.h"

#include <cstdint>

namespace velmora
{
// What can stand on the grid of a level. The numbers are the cell codes of level files. Not every number has a type:
// IsNamed tells, and whoever reads codes from outside asks it first.
enum class GridItemType : std::int32_t
{
    Empty = -2, // nothing stands there
    Ceiling = -1,
    Blue = 0,
    Yellow = 1,
    Red = 2,
    Green = 3,
    Rock = 6,
    Cloud = 7,
    Soap = 8,
    RowBlast = 10,
    CircleBlast = 11,
    BlueGreen = 12,
    RedGreen = 13,
    YellowGreen = 14,
    BlueRed = 15,
    BlueYellow = 16,
    RedYellow = 17,
    BlueCreature = 18,
    YellowCreature = 19,
    RedCreature = 20,
    GreenCreature = 21,
    BlueButterfly = 22,
    YellowButterfly = 23,
    RedButterfly = 24,
    GreenButterfly = 25,
    ChargeableBooster = 26,
    BlueFruit = 27,
    YellowFruit = 28,
    RedFruit = 29,
    GreenFruit = 30,
    Purple = 31,
    Pink = 32,
    ThreeButterfly = 33,
    Snowflake = 34,
    ChainLeft = 35,
    ChainRight = 36,
    Hat = 37,
    BlueBoxClosed = 38,
    BlueBoxOpened = 39,
    YellowBoxClosed = 40,
    YellowBoxOpened = 41,
    RedBoxClosed = 42,
    RedBoxOpened = 43,
    GreenBoxClosed = 44,
    GreenBoxOpened = 45,
    GolemClosed = 50,
    GolemOpened = 51,
    RocketLeft = 52,
    RocketTopLeft = 53,
    RocketTopRight = 54,
    RocketRight = 55,
    Clone = 56,
    EnergyBubbleBlue = 57,
    EnergyBubbleYellow = 58,
    EnergyBubbleRed = 59,
    EnergyBubbleGreen = 60,
    Cannon = 61,
    IceHalf = 62,
    IceFull = 63,
    Poisoned = 64,
    Paint = 65,
    SinkPotion = 66,
    FrostPotion = 67,
    Egg = 68,
    MultiColorBooster = 69,
    LineBlastBooster = 70,
    ColumnBlastBooster = 71,
    Otter = 72,
    AddThreeShots = 73,
    BagOfBlastsPriorityCellMarker = 74,
    BagOfBlastsForbiddenCellMarker = 75,
    SuperCircleBlast = 76,
    PurpleButterfly = 77,
    EnergyBubblePurple = 78,
    PurpleFruit = 79,
    PurpleCreature = 80,
    PurpleBoxClosed = 81,
    PurpleBoxOpened = 82,
    PurpleGreen = 83,
    PurpleRed = 84,
    PurpleYellow = 85,
    PurpleBlue = 86,
    RandomColor = 87,
    RandomMultiColors = 88,
    Coin = 89,
    ForbidRecolor = 90,
    ForbidMerge = 91,
    PinkGreen = 92,
    PinkRed = 93,
    PinkYellow = 94,
    PinkBlue = 95,
    PinkPurple = 96
};

enum class GridItemColor : std::int32_t
{
    None = 0, // the colour of everything that has none
    Blue = 1,
    Yellow = 2,
    Red = 3,
    Green = 4,
    Purple = 5,
    Pink = 6
};

// The families of items that differ only by colour. Plain and two-coloured bubbles are one family.
enum class ColoredBubbleType : std::int32_t
{
    Color = 0,
    EnergyBubble = 1,
    Creature = 2,
    Butterfly = 3,
    Fruit = 4,
    BoxOpened = 5,
    BoxClosed = 6
};
}
