/*
 * Works out at the start of the level which arms the snowflakes have, and breaks them as cells
 * empty.
 */
#include "items/snowflake/snowflake_controller.h"

#include "grid/bubble_grid_utils.h"

namespace velmora
{
void SnowflakeController::InitializeLevel()
{
    _bubbleViewsRepository.CoordinateRemoved.Add(this, &SnowflakeController::OnCoordinateRemoved);
    for (auto& [coordinate, views] : _bubbleViewsRepository.GlobalStorage())
        for (auto* view : views)
            if (view->Type() == GridItemType::Snowflake)
                Attach(view->Object().Require<Snowflake>(), coordinate);
}

void SnowflakeController::Attach(Snowflake& center, Vec2Int coordinate)
{
    int section = 0;
    for (auto neighbor : BubbleGridUtils::NeighborsGridCoordinates(coordinate))
    {
        if (_bubbleViewsRepository.GetTop(neighbor))
        {
            center.SetActiveSection(section, true);
            // A cell between two snowflakes stays with the first one attached, as try_emplace
            // keeps what is there.
            _snowflakeAttachedSections.try_emplace(neighbor, Arm{center, section});
        }
        // Empty neighbours count too, so the index keeps matching the direction: with only
        // neighbours 0 and 2 filled, sections 0 and 2 go on.
        section++;
    }
}

void SnowflakeController::OnCoordinateRemoved(Vec2Int coordinate)
{
    // The entry is taken out, so a cell breaks its arm only once; a cell without one gives an
    // empty handle.
    auto arm = _snowflakeAttachedSections.extract(coordinate);
    if (arm && arm.mapped().Center)
        Forget(arm.mapped().Center->StartSectionBreakEffectAsync(arm.mapped().Section));
}
}
