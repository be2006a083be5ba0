/*
 * Translates between item types and the colours they show. Two constant tables carry the facts:
 * Families lists each family's types by colour, TwoColoredBubbles the mixed bubbles. ColorsOf
 * reads a map built from both, while the way back from colour to type searches the tables
 * themselves. Recolor joins the two: it finds the item's family, then asks for that family's type
 * in the new colour.
 */
#include "grid/grid_item_type_to_colors.h"

#include "engine/base/ordered_map.h"

#include <algorithm>
#include <array>
#include <fmt/format.h>
#include <stdexcept>

namespace velmora::GridItemTypeToColors
{
namespace
{
using enum GridItemType;
constexpr auto NoType = GridItemType::Empty;

struct Family
{
    // Serves the membership test alone. For bubbles it also holds the two-coloured types, which
    // have no slot in ByColor.
    GridItemTypeSet Types;
    // Slot i belongs to the colour numbered i + 1; NoType marks a colour that the family lacks.
    std::array<GridItemType, 6> ByColor; // from blue to pink
};

// By ColoredBubbleType.
constexpr std::array<Family, 7> Families{{
    {GridItemTypes::Colors | GridItemTypes::MultiColors, {Blue, Yellow, Red, Green, Purple, Pink}},
    {GridItemTypes::EnergyBubbles,
     {EnergyBubbleBlue, EnergyBubbleYellow, EnergyBubbleRed, EnergyBubbleGreen, EnergyBubblePurple, NoType}},
    {GridItemTypes::Creatures, {BlueCreature, YellowCreature, RedCreature, GreenCreature, PurpleCreature, NoType}},
    {GridItemTypes::ColorButterflies,
     {BlueButterfly, YellowButterfly, RedButterfly, GreenButterfly, PurpleButterfly, NoType}},
    {GridItemTypes::Fruits, {BlueFruit, YellowFruit, RedFruit, GreenFruit, PurpleFruit, NoType}},
    {GridItemTypes::OpenBoxes, {BlueBoxOpened, YellowBoxOpened, RedBoxOpened, GreenBoxOpened, PurpleBoxOpened, NoType}},
    {GridItemTypes::ClosedBoxes,
     {BlueBoxClosed, YellowBoxClosed, RedBoxClosed, GreenBoxClosed, PurpleBoxClosed, NoType}},
}};

struct TwoColored
{
    GridItemType Type;
    GridItemColor First, Second;
};

// In the order in which a mix of more colours is searched for a pair.
constexpr TwoColored TwoColoredBubbles[] = {
    {BlueGreen, GridItemColor::Blue, GridItemColor::Green},
    {BlueYellow, GridItemColor::Blue, GridItemColor::Yellow},
    {BlueRed, GridItemColor::Blue, GridItemColor::Red},
    {PurpleBlue, GridItemColor::Purple, GridItemColor::Blue},
    {PinkBlue, GridItemColor::Pink, GridItemColor::Blue},
    {RedGreen, GridItemColor::Red, GridItemColor::Green},
    {RedYellow, GridItemColor::Red, GridItemColor::Yellow},
    {PurpleRed, GridItemColor::Purple, GridItemColor::Red},
    {PinkRed, GridItemColor::Pink, GridItemColor::Red},
    {PurpleYellow, GridItemColor::Purple, GridItemColor::Yellow},
    {PurpleGreen, GridItemColor::Purple, GridItemColor::Green},
    {PinkPurple, GridItemColor::Pink, GridItemColor::Purple},
    {PinkYellow, GridItemColor::Pink, GridItemColor::Yellow},
    {PinkGreen, GridItemColor::Pink, GridItemColor::Green},
    {YellowGreen, GridItemColor::Yellow, GridItemColor::Green},
};

// Built on the first call and kept, so the references that ColorsOf hands out stay valid.
// YellowFruit sits in slot 1 and so gets the colour numbered 2; BlueGreen gets Blue, then Green.
const OrderedMap<GridItemType, Colors>& TypeToColorsMap()
{
    static const auto Map = []
    {
        OrderedMap<GridItemType, Colors> map;
        for (auto& family : Families)
            for (int i = 0; i < 6; i++)
                if (family.ByColor[i] != NoType)
                    map.Add(family.ByColor[i], {static_cast<GridItemColor>(i + 1)});
        for (auto& [type, first, second] : TwoColoredBubbles)
            map.Add(type, {first, second});
        return map;
    }();
    return Map;
}

// The lookup shared by HasTypeByColor and GetTypeByColor. A colour numbered outside 1 to 6 gives
// NoType instead of reading past the row; a family beyond the table makes at() throw.
GridItemType TypeOrNone(ColoredBubbleType family, GridItemColor color)
{
    int at = static_cast<int>(color) - 1;
    return at >= 0 && at < 6 ? Families.at(static_cast<int>(family)).ByColor[at] : NoType;
}

// One colour gives the plain bubble. Otherwise the first row with both its colours among the given
// ones wins, whatever order they come in: Red, Green and Blue give BlueGreen, since its row stands
// before those of BlueRed and RedGreen.
GridItemType GetTypeByColorsSimpleColor(const Colors& colors)
{
    if (colors.size() == 1)
        return GetTypeByColor(colors[0]);
    auto holds = [&](GridItemColor color) { return std::ranges::count(colors, color) > 0; };
    for (auto& [type, first, second] : TwoColoredBubbles)
        if (holds(first) && holds(second))
            return type;
    return YellowGreen;
}
}

const Colors& ColorsOf(GridItemType type)
{
    // Has one element rather than none, so that HasColor can read element 0 without a check.
    static const Colors None{GridItemColor::None};
    auto* colors = TypeToColorsMap().Find(type);
    return colors ? *colors : None;
}

bool HasColor(GridItemType type)
{
    return ColorsOf(type)[0] != GridItemColor::None;
}

ColoredBubbleType GetColoredBubbleType(GridItemType type)
{
    // The row number becomes the enum value, so a new family must take the same place in both.
    for (std::size_t i = 0; i < Families.size(); i++)
        if (Families[i].Types.Contains(type))
            return static_cast<ColoredBubbleType>(i);
    throw std::out_of_range(fmt::format("GetColoredBubbleType: gridItemType {} has no colour", EnumName(type)));
}

bool HasTypeByColor(ColoredBubbleType family, GridItemColor color)
{
    return TypeOrNone(family, color) != NoType;
}

GridItemType GetTypeByColor(GridItemColor color, ColoredBubbleType family)
{
    auto type = TypeOrNone(family, color);
    if (type == NoType)
        throw std::out_of_range(
            fmt::format("GetTypeByColor: there is no {} of color {}", EnumName(family), EnumName(color)));
    return type;
}

GridItemType GetTypeByColors(ColoredBubbleType family, const Colors& colors)
{
    // Here at(0) throws on an empty list.
    return family == ColoredBubbleType::Color ? GetTypeByColorsSimpleColor(colors)
                                              : GetTypeByColor(colors.at(0), family);
}

// Throws for a type without colour, by way of GetColoredBubbleType. The check beforehand keeps
// GetTypeByColor from throwing for a family that lacks the colour: BlueFruit asked to turn pink
// finds NoType in slot 5 and stays BlueFruit.
GridItemType Recolor(GridItemType type, const Colors& colors)
{
    auto family = GetColoredBubbleType(type);
    bool isPossible = family == ColoredBubbleType::Color || HasTypeByColor(family, colors.at(0));
    return isPossible ? GetTypeByColors(family, colors) : type;
}

GridItemType Recolor(GridItemType type, GridItemColor fromColor, GridItemColor toColor)
{
    // Must be a copy, as the list in the map is shared. With BlueRed going from Red to Green, Blue
    // turns Red and Red turns Green, which gives RedGreen.
    auto colors = ColorsOf(type);
    for (auto& color : colors)
        color = color == fromColor ? toColor : fromColor;
    return Recolor(type, colors);
}
}
