#pragma once

#include "grid/bubble_vo.h"

namespace velmora
{
struct EditorTypes
{
    int Index = 0; // the type's layer
    GridItemType Type = GridItemType::Empty;
};

// One cell in the level editor, its layers in the order in which they were placed.
struct BubbleEditorVo
{
    BubbleEditorVo(std::string coordinate, const std::vector<GridItemType>& types);
    explicit BubbleEditorVo(const BubbleVo& cell)
        : BubbleEditorVo(cell.Coordinate, cell.Types)
    {
    }

    // The cell as a level file has it. This one's layers are sorted the same way, the bottom one first.
    BubbleVo ToBubbleVo();

    std::string Coordinate;
    std::vector<EditorTypes> TypesIndices;
};
}
