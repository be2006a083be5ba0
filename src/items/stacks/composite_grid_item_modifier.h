#pragma once

#include "grid/views/bubble_views_repository.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/i_bubble_pop_controller.h"

namespace velmora
{
// Items that share a cell can be one thing to the player: a box with its lid and all that is in it. This ties them
// together on screen when the grid stands there, and follows what pops.
class CompositeGridItemModifier : public ILevelInitializable
{
public:
    CompositeGridItemModifier(const BubbleViewsRepository& views, IBubblePopController& popController)
        : BubbleViewsRepository(views)
        , BubblePopController(popController)
    {
    }
    void InitializeLevel() override
    {
        InitCompositeGridItems();
        BubblePopController.BubblePopped.Add(this, &CompositeGridItemModifier::OnPopped);
        BubblePopController.BubblePopping.Add(this, &CompositeGridItemModifier::OnPopping);
    }

protected:
    virtual void InitCompositeGridItems() = 0;
    virtual void OnPopping(IBubbleView&) {}
    virtual void OnPopped(IBubbleView&, bool /*isForced*/) {}

    const velmora::BubbleViewsRepository& BubbleViewsRepository;
    IBubblePopController& BubblePopController;
};
}
