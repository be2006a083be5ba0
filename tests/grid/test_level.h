/*
 * Answers for the level, the settings and the grid's container with one object, so a test can pass
 * it wherever any of these interfaces is wanted. The answers come from plain public fields that a
 * test can change.
 */
#pragma once

#include "grid/bubble_dynamic_utils.h"
#include "grid/bubble_game_settings.h"
#include "grid/grid_item_types.h"

#include <cstdlib>

// What rules and queries ask of the level around the grid, set by hand.
namespace velmora
{
struct TestLevel : IBubbleLevelVo, IDynamicBubbleGameSettings, IBubbleContainer, BubbleGameSettings
{
    int RowWidth = 10;
    bool IsSameWidth = false;
    int Width() const override { return RowWidth; }
    bool AllRowsHasSameWidth() const override { return IsSameWidth; }
    // With differing widths an odd row is one cell shorter, 9 instead of 10. Without abs row -1
    // would get 11, as -1 % 2 is -1.
    int GetRowWidth(int row) const override { return IsSameWidth ? RowWidth : RowWidth - std::abs(row % 2); }

    float Size = 1;
    int VisibleRows = 10;
    float BubbleSize() const override { return Size; }
    int VisibleAmountOfRows() const override { return VisibleRows; }
    void SetVisibleAmountOfRows(int rows) override { VisibleRows = rows; }
    float BubbleRowHeight() const override { return Size * 0.866f; }
    float BubbleRadius() const override { return Size * 0.5f; }
    float AdjusterTriggerShortestDistanceBubbleRadius() const override { return Size * 0.55f; }

    Matrix Container;
    Matrix LocalToWorld() const override { return Container; }

    // Three of a colour pop.
    BubbleSettings Bubble{.LowestMatch = 3};
    const BubbleSettings* GetBubbleSettingsByType(GridItemType) const override { return &Bubble; }

    // Stays last, so that the fields above have their values when it is built.
    BubbleDynamicUtils Positions{*this, *this, *this};
};
}
