#pragma once

#include "grid/grid_item_types.h"

#include <vector>

// Every type belongs to one layer of a cell's stack; higher layers lie above lower ones.
namespace velmora::GridItemStorage
{
using enum GridItemType;

struct ItemLayer
{
    int Index;
    GridItemTypeSet Types;
};

inline constexpr GridItemTypeSet FirstLayerBubbles =
    GridItemTypeSet{Blue, BlueCreature, BlueGreen, BlueRed, ChargeableBooster, Green, GreenCreature, Red, RedCreature} |
    GridItemTypeSet{RedGreen, RedYellow, Yellow,         YellowCreature, YellowGreen,
                    Rock,     Purple,    PurpleCreature, PurpleGreen} |
    GridItemTypeSet{PurpleRed,       PurpleYellow,       PurpleBlue,        Hat, EnergyBubbleBlue, EnergyBubbleGreen,
                    EnergyBubbleRed, EnergyBubbleYellow, EnergyBubblePurple} |
    GridItemTypeSet{AddThreeShots, SuperCircleBlast, Coin, Pink, PinkGreen, PinkRed, PinkYellow, PinkBlue, PinkPurple};

// From the lowest layer up. The level tells butterflies, fruits and blasts from other bubbles; the level editor has
// butterflies and blasts on the layer of the bubbles, since a cell can hold only one of them.
const std::vector<ItemLayer>& ItemLayers();
const std::vector<ItemLayer>& ItemLayersEditor();

// In the editor's scene the editor's layer. What isn't listed lies at the bottom, on layer 0.
int GetIndexByType(GridItemType type);
}
