/*
 * Collects each layer number found in the cells once and sorts the numbers as text, so that 10
 * comes before 2.
 */
#include "tools/editor/model/bubble_editor_layer_model.h"

#include <algorithm>

namespace velmora
{
std::vector<int> BubbleEditorLayerModel::Layers() const
{
    std::vector<int> layers;
    for (auto& cell : _model.EditorBubbles)
        for (auto& item : cell.TypesIndices)
            if (std::ranges::count(layers, item.Index) == 0)
                layers.push_back(item.Index);
    std::ranges::sort(layers, ComesBefore);
    return layers;
}
}
