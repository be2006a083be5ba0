#pragma once

#include "game.h"

namespace velmora
{
class BubblesActionsAnalyzeContext;

// One rule of the game: it looks at the grid and at what is already going to happen, and records what else follows.
//
//     class EggRule : public IBubbleMatcher
//     {
//     public:
//         int Order() const override { return 3; }
//         void Match(BubblesActionsAnalyzeContext& context) override
//         {
//             auto field = DecorateAsExcept(context.GameFieldRepository(), GridItemTypes::InteractionTransparentTypes);
//             for (auto id : GetGridItemIds(GetTriggeredActions(context)))
//                 for (auto& neighbor : field.GetTopNeighborGridItems(id))
//                     if (neighbor.Type == GridItemType::Egg && context.HandledMatcherGridItemId(this, neighbor.Id))
//                         context.AddAction(std::make_shared<PopBubbleActionVo>(id, neighbor.Id));
//         }
//     };
//
// All rules run again in the same context as long as something new is destroyed, so a rule must not record the same
// thing twice. Either it marks the items it has dealt with, as above, or it begins by taking back what it recorded
// before (RemoveActionOwnerActions, RemoveActions). It changes nothing but the context's actions: the next context
// gets a grid on which they have happened. A rule keeps no memory of its own from one call to the next.
class IBubbleMatcher
{
public:
    virtual ~IBubbleMatcher() = default;
    // Rules run in ascending order.
    virtual int Order() const = 0;
    virtual void Match(BubblesActionsAnalyzeContext& context) = 0;
};
}
