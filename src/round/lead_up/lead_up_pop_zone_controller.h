#pragma once

#include "actions/matchers/falling_bubbles_checker.h"
#include "grid/views/i_bubble_fall_animation.h"
#include "level/lead_up/lead_up_model.h"
#include "round/animations/bubble_level_container_controller.h"
#include "round/layout/bubble_level_presenter.h"
#include "round/lead_up/lead_up_pop_zone_presenter.h"

namespace velmora
{
// While the grid follows the character upwards, bubbles that come below a line drop off, and what they held drops too.
class LeadUpPopZoneController : public ILevelInitializable
{
public:
    LeadUpPopZoneController(CancellationToken lifetimeToken, BubbleViewsRepository& views, const LeadUpModel& model,
                            IBubbleLevelContainerController& container, IBubbleFallAnimation& fallAnimation,
                            FallingBubblesChecker& fallingBubbles, BubbleLevelPresenter& layout,
                            ILeadUpPopZonePresenter& presenter)
        : _lifetimeToken(std::move(lifetimeToken))
        , _views(views)
        , _model(model)
        , _container(container)
        , _fallAnimation(fallAnimation)
        , _fallingBubbles(fallingBubbles)
        , _layout(layout)
        , _presenter(presenter)
    {
    }

    // The bubbles of one cell, just before they drop.
    Event<const std::vector<IBubbleView*>&> FallingBubbles;

    void InitializeLevel() override { _layout.Finished.Add(this, &LeadUpPopZoneController::OnLayoutFinished); }
    // One turn. These items drop already, because of the shot.
    Task<> FallBubblesAsync(GridItemIdList fallingIds);

private:
    using Cells = OrderedSet<Vec2Int>;

    void OnLayoutFinished();
    void CollectBubblesBelow();
    void FallBelowLine(const GridItemIdList& fallingIds);
    // Whose hold has dropped.
    void FallHanging(const BubblesGameFieldRepository& before, const GridItemIdList& fallingIds);
    void Fall(const Cells& cells);

    CancellationToken _lifetimeToken;
    BubbleViewsRepository& _views;
    const LeadUpModel& _model;
    IBubbleLevelContainerController& _container;
    IBubbleFallAnimation& _fallAnimation;
    FallingBubblesChecker& _fallingBubbles;
    BubbleLevelPresenter& _layout;
    ILeadUpPopZonePresenter& _presenter;

    float _fallLineY = 0;
    std::vector<Ref<IBubbleView>> _bubblesBelow; // the character; not all of them will drop
    std::vector<GridItemId> _bubblesBelowPopped;
    Cells _fallenCoordinates;
};
}
