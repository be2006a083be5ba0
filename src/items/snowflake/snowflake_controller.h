#pragma once

#include "grid/views/bubble_views_repository.h"
#include "items/snowflake/snowflake.h"
#include "level/session/i_bubble_level_controller.h"

#include <unordered_map>

namespace velmora
{
// Gives the level's snowflakes an arm for each cell around them that isn't empty, and breaks it when the cell empties.
class SnowflakeController : public ILevelInitializable
{
public:
    explicit SnowflakeController(BubbleViewsRepository& views)
        : _bubbleViewsRepository(views)
    {
    }
    void InitializeLevel() override;

private:
    void Attach(Snowflake& center, Vec2Int coordinate);
    void OnCoordinateRemoved(Vec2Int coordinate);

    struct Arm
    {
        Ref<Snowflake> Center;
        int Section = 0;
    };
    BubbleViewsRepository& _bubbleViewsRepository;
    std::unordered_map<Vec2Int, Arm> _snowflakeAttachedSections; // one a cell, and only once
};
}
