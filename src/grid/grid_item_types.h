#pragma once

#include "grid/grid_item_type_set.h"

#include <array>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace velmora
{
// The families that the game's rules speak of: which types are boxes, what holds its neighbours like the ceiling
// does, which colours match. The order within a set is the order in which the game goes through it.
namespace GridItemTypes
{
using enum GridItemType;

// Every type: the codes from 0 up, then Empty and Ceiling.
inline constexpr GridItemTypeSet All = []
{
    GridItemTypeSet all;
    for (auto type : EnumValues<GridItemType>())
        if (type >= Blue)
            all.Add(type);
    return all | GridItemTypeSet{Empty, Ceiling};
}();

// The weights of a level file's shot queue belong to these, one by one.
inline constexpr GridItemTypeSet Colors{Blue, Yellow, Red, Green, Purple, Pink};
inline constexpr GridItemTypeSet MultiColors{RedGreen,   BlueRed,     RedYellow,  BlueGreen,    YellowGreen,
                                             BlueYellow, PurpleGreen, PurpleRed,  PurpleYellow, PurpleBlue,
                                             PinkGreen,  PinkRed,     PinkYellow, PinkBlue,     PinkPurple};
inline constexpr GridItemTypeSet Creatures{BlueCreature, YellowCreature, RedCreature, GreenCreature, PurpleCreature};
inline constexpr GridItemTypeSet OpenBoxes{BlueBoxOpened, YellowBoxOpened, RedBoxOpened, GreenBoxOpened,
                                           PurpleBoxOpened};
inline constexpr GridItemTypeSet ClosedBoxes{BlueBoxClosed, YellowBoxClosed, RedBoxClosed, GreenBoxClosed,
                                             PurpleBoxClosed};
inline constexpr GridItemTypeSet Boxes = OpenBoxes | ClosedBoxes;
inline constexpr GridItemTypeSet IceBlockers{IceHalf, IceFull};
inline constexpr GridItemTypeSet Fruits{BlueFruit, YellowFruit, RedFruit, GreenFruit, PurpleFruit};
inline constexpr GridItemTypeSet ColorButterflies{BlueButterfly, GreenButterfly, RedButterfly, YellowButterfly,
                                                  PurpleButterfly};
inline constexpr GridItemTypeSet EnergyBubbles{EnergyBubbleBlue, EnergyBubbleYellow, EnergyBubbleRed, EnergyBubbleGreen,
                                               EnergyBubblePurple};
inline constexpr GridItemTypeSet CircleBlasts{CircleBlast, ChargeableBooster, SuperCircleBlast};
inline constexpr GridItemTypeSet PayableBoosters{MultiColorBooster, LineBlastBooster, ColumnBlastBooster};
inline constexpr GridItemTypeSet Hats{Hat};
inline constexpr GridItemTypeSet Chains{ChainLeft, ChainRight};
inline constexpr GridItemTypeSet Golems{GolemClosed, GolemOpened};
// Layers that show the colour of what they lie on.
inline constexpr GridItemTypeSet TakesColorFromBelowLayerTypes = GridItemTypeSet{Poisoned} | Chains;
// They hold the items around them, as the ceiling does.
inline constexpr GridItemTypeSet Pins{Snowflake};
// Layers that a shot acts through, on what lies below.
inline constexpr GridItemTypeSet InteractionTransparentTypes{Cloud, Snowflake, GolemOpened, Otter};
inline constexpr GridItemTypeSet Rockets{RocketLeft, RocketTopLeft, RocketTopRight, RocketRight};
inline constexpr GridItemTypeSet Cannons{Cannon};
inline constexpr GridItemTypeSet Potions{SinkPotion, FrostPotion};
inline constexpr GridItemTypeSet Boosters{ChargeableBooster, MultiColorBooster, LineBlastBooster, ColumnBlastBooster};
inline constexpr GridItemTypeSet AddShots{AddThreeShots};
// Cells of a level where the bag of blasts must not, or should first, put its boosters.
inline constexpr GridItemTypeSet BagOfBlastSpawnedBoosters{BagOfBlastsForbiddenCellMarker,
                                                           BagOfBlastsPriorityCellMarker};
inline constexpr GridItemTypeSet IgnoreColliderOnPop{BlueBoxOpened, GreenBoxOpened, PurpleBoxOpened, RedBoxOpened,
                                                     YellowBoxOpened};
inline constexpr GridItemTypeSet Coverings =
    GridItemTypeSet{Cloud, Snowflake, Poisoned, Otter} | Boxes | Chains | Golems | IceBlockers;
inline constexpr GridItemTypeSet Coins{Coin};
inline constexpr GridItemTypeSet Blockers =
    GridItemTypeSet{Rock, Cloud, GolemOpened, GolemClosed, Egg, Otter, Clone, Poisoned, ChainLeft, ChainRight} | Pins |
    Boxes | IceBlockers;
inline constexpr GridItemTypeSet Helpers =
    GridItemTypeSet{RowBlast, CircleBlast, SuperCircleBlast, ThreeButterfly, Paint} | Cannons | Rockets |
    EnergyBubbles | Potions | ColorButterflies | AddShots;
// Marks of a cell that nobody sees: its colours stay as the level was drawn, or it isn't merged into a cluster.
inline constexpr GridItemTypeSet VirtualGridItemTypes{ForbidRecolor, ForbidMerge};

// What matches a plain colour.
inline constexpr std::array<std::pair<GridItemType, GridItemTypeSet>, 6> MatchesByColor{{
    {Red,
     {Red, RedGreen, BlueRed, RedYellow, PurpleRed, RedCreature, RedButterfly, RedFruit, RedBoxClosed, RedBoxOpened,
      EnergyBubbleRed, PinkRed}},
    {Green,
     {Green, RedGreen, BlueGreen, YellowGreen, PurpleGreen, GreenCreature, GreenButterfly, GreenFruit, GreenBoxClosed,
      GreenBoxOpened, EnergyBubbleGreen, PinkGreen}},
    {Yellow,
     {Yellow, YellowGreen, BlueYellow, RedYellow, PurpleYellow, YellowCreature, YellowButterfly, YellowFruit,
      YellowBoxClosed, YellowBoxOpened, EnergyBubbleYellow, PinkYellow}},
    {Blue,
     {Blue, BlueGreen, BlueRed, BlueYellow, PurpleBlue, BlueCreature, BlueButterfly, BlueFruit, BlueBoxClosed,
      BlueBoxOpened, EnergyBubbleBlue, PinkBlue}},
    {Purple,
     {Purple, PurpleBlue, PurpleGreen, PurpleYellow, PurpleRed, PurpleCreature, PurpleButterfly, PurpleFruit,
      PurpleBoxClosed, PurpleBoxOpened, EnergyBubblePurple, PinkPurple}},
    {Pink, {Pink, PinkGreen, PinkRed, PinkYellow, PinkBlue, PinkPurple}},
}};

// The same groups without their names. Two types match when one group holds both.
inline constexpr std::array<GridItemTypeSet, 6> Matches = []
{
    std::array<GridItemTypeSet, 6> groups;
    for (int i = 0; i < 6; i++)
        groups[i] = MatchesByColor[i].second;
    return groups;
}();

// Whether the type has a colour to match.
bool IsMatchable(GridItemType type);

// All members of every colour group that one of the types belongs to. Who belongs to two groups comes twice.
std::vector<GridItemType> GetMatchColor(const std::vector<GridItemType>& types);

// "Creatures", "Fruits", "Hats" or "Coins" when all the types are of that kind: how a goal shows what to collect.
std::optional<std::string_view> TryGetGridItemTypesName(const std::vector<GridItemType>& types);

// The plain colours that the type matches.
std::vector<GridItemType> GetColors(GridItemType type);

// One slot for each plain colour, all Empty.
std::array<GridItemType, 6> GetEmptyColorArray();
}
}
