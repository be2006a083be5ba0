/*
 * Holds the tables that give each listed type its layer in a cell, one for levels and one for the
 * editor. Both start from their own layers, get the common ones added and are then sorted by
 * index. A lookup picks the table by the active scene.
 */
#include "grid/grid_item_storage.h"

#include "engine/scene/scene_manager.h"
#include "foundation/scenes/scene_loader.h"

#include <algorithm>

namespace velmora::GridItemStorage
{
namespace
{
std::vector<ItemLayer> WithCommonLayers(std::vector<ItemLayer> layers)
{
    for (auto& layer : std::vector<ItemLayer>{{1000, {ChainLeft}},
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
                                              {10000, GridItemTypes::Pins}})
        layers.push_back(layer);
    // The common layers were added at the end, so 0, 500, 1100, 1000 has to become 0, 500, 1000,
    // 1100.
    std::ranges::sort(layers, {}, &ItemLayer::Index);
    return layers;
}
}

const std::vector<ItemLayer>& ItemLayers()
{
    // Built at the first call and kept until the program ends, so the returned reference stays
    // valid.
    static const auto Layers = WithCommonLayers({{0, FirstLayerBubbles},
                                                 {500, GridItemTypes::ColorButterflies | GridItemTypes::Fruits},
                                                 {1100, {CircleBlast, RowBlast}}});
    return Layers;
}

const std::vector<ItemLayer>& ItemLayersEditor()
{
    static const auto Layers = WithCommonLayers(
        {{0, FirstLayerBubbles | GridItemTypes::ColorButterflies | GridItemTypeSet{CircleBlast, RowBlast}}});
    return Layers;
}

int GetIndexByType(GridItemType type)
{
    // The scene is asked at each call: RowBlast gives 1100 in a level and 0 in the editor.
    auto& layers = SceneManager::ActiveName() == SceneNames::BubbleEditor ? ItemLayersEditor() : ItemLayers();
    // The lowest layer wins if a type is in several.
    auto layer = std::ranges::find_if(layers, [&](auto& layer) { return layer.Types.Contains(type); });
    // The answer 0 doesn't tell an unlisted type from one listed on layer 0.
    return layer == layers.end() ? 0 : layer->Index;
}
}
