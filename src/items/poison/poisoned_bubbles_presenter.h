#pragma once

#include "grid/views/bubble_views_repository.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// The poison that a level begins with is there at once.
class PoisonedBubblesPresenter : public ILevelInitializable
{
public:
    explicit PoisonedBubblesPresenter(const BubbleViewsRepository& views)
        : _bubbleViewsRepository(views)
    {
    }
    void InitializeLevel() override;

private:
    const BubbleViewsRepository& _bubbleViewsRepository;
};
}
