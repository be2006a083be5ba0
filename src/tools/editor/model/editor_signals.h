#pragma once

#include "engine/widgets/pointer.h"
#include "grid/grid_item_type.h"
#include "level/file/bubble_level_vo.h"

namespace velmora
{
// What the level editor's window asks for, and what its commands tell. They may be fired in any scene; only the
// editor's answers.

struct PlayEditorLevelSignal
{
    float ScrollPosition = 0;
    bool IsBagOfBlastsEnabled = false;
};

struct SaveEditorLevelSignal
{
};

struct SaveAsLevelEditorSignal
{
};

struct SaveEditorLevelToDesktopSignal
{
};

// The grid is empty now.
struct ClearedEditorLevelSignal
{
};

struct GridBubbleButtonClickedSignal
{
    std::string GridItemId;
    PointerButton InputButton{};
};

// Something was put into a cell, or taken out of it: no type then.
struct EditorGridBubbleModifiedSignal
{
    std::string GridItemId;
    std::optional<GridItemType> SelectedType;
};

// What the next clicks put into cells. Nothing erases.
struct EditorPanelBubbleClickedSignal
{
    std::optional<GridItemType> SelectedType;
};

struct ChangeLevelGoalEditorSignal
{
    velmora::LevelGoalType LevelGoalType{};
    bool IsActive = false;
};

struct QueuesUpdatedSignal
{
    std::vector<BucketVo> Buckets;
};

struct ChangeLayerStateSignal
{
    int LayerIndex = 0;
    bool State = false;
};

struct ModelValidationFailedSignal
{
    std::string Message;
};
}
