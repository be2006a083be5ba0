/*
 * Converts a tutorial as the level file has it into grid coordinates for the model.
 */
#include "level/records/levels_model.h"

namespace velmora
{
LevelTutorialVo::LevelTutorialVo(const LevelTutorialVO& tutorial)
    : Message(tutorial.Message)
{
    if (!tutorial.HasItems)
        return;
    // Set even for an empty list, so that "no items" and "an empty list" stay distinct.
    TutorialItems.emplace();
    for (auto& item : tutorial.Items)
        TutorialItems->push_back(BubbleGridUtils::GridCoordinate(item));
}
}
