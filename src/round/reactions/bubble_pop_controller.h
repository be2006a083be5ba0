#pragma once

#include "engine/container/lifecycle.h"
#include "grid/views/bubble_views_repository.h"
#include "level/session/i_bubble_level_controller.h"
#include "level/session/i_bubble_pop_controller.h"

namespace velmora
{
// Listens to every bubble on the grid and takes the popped ones off it.
class BubblePopController : public IBubblePopController, public ILevelInitializable
{
public:
    explicit BubblePopController(BubbleViewsRepository& views)
        : _views(views)
    {
    }

    void InitializeLevel() override;

private:
    void Subscribe(IBubbleView& view);
    void Unsubscribe(IBubbleView& view);
    void OnPopping(IBubbleView& view) { BubblePopping(view); }
    void OnPopped(IBubbleView& view, bool isForced);

    BubbleViewsRepository& _views;
};
}
