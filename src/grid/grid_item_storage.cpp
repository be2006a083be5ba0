#include "grid/grid_item_storage.h"

#include "grid/grid_item_types.h"

namespace velmora::GridItemStorage
{
namespace
{
struct Layer
{
    int Index;
    GridItemTypeSet Types;
};

using enum GridItemType;

// What isn't listed lies at the bottom, on layer 0.
constexpr Layer BubbleLayers[] = {
    {500, GridItemTypes::ColorButterflies | GridItemTypes::Fruits},
    {1100, {CircleBlast, RowBlast}},
};
constexpr Layer UpperLayers[] = {
    {1000, {ChainLeft}},
    {1001, {ChainRight}},
    {2000, GridItemTypes::OpenBoxes},
    {2001, GridItemTypes::ClosedBoxes},
    {3000, {Poisoned}},
    {4000, {GolemClosed, GolemOpened, Otter}},
    {5000, {IceHalf}},
    {5001, {IceFull}},
    {6000, {Cloud}},
    {9000, {ForbidRecolor}},
    {9001, {ForbidMerge}},
    {10000, GridItemTypes::Pins},
};
}

int GetIndexByType(GridItemType type)
{
    for (auto& layer : BubbleLayers)
        if (layer.Types.Contains(type))
            return layer.Index;
    return GetEditorIndexByType(type);
}

int GetEditorIndexByType(GridItemType type)
{
    for (auto& layer : UpperLayers)
        if (layer.Types.Contains(type))
            return layer.Index;
    return 0;
}
}
