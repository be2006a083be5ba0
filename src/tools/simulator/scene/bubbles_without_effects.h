/*
 * Makes bubbles straight from the factory and, when they fall, destroys them at once instead of
 * letting them drop.
 */
#pragma once

#include "engine/scene/scene_object.h"
#include "grid/views/bubble_creator.h"
#include "grid/views/i_bubble_fall_animation.h"

namespace velmora::BubbleSimulator
{
// Makes bubbles of which nothing is seen when they pop.
class BubbleCreator : public IBubbleCreator
{
public:
    explicit BubbleCreator(const BubbleView::Factory& factory)
        : _factory(factory)
    {
    }
    IBubbleView& Create(GridItemType type, std::optional<GridItemId> id) override { return _factory.Create(type, id); }

private:
    const BubbleView::Factory& _factory;
};

// Bubbles that drop are gone.
class BubbleFallAnimation : public IBubbleFallAnimation
{
public:
    void PlayMany(std::vector<Ref<IBubbleView>> views, CancellationToken) override
    {
        // A view may be gone by now, so each reference is tested before use.
        for (auto& view : views)
            if (view)
            {
                // Told before the view is destroyed, so that listeners can still read it.
                Tell("A bubble has fallen", BubbleFell, *view);
                view->Object().Destroy();
            }
    }
};
}
