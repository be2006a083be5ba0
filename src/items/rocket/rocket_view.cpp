/*
 * Animates a rocket in two steps: it ignites, then it travels through its cells. ExplodeAsync ends
 * on an event from the animation, and FlyAsync announces each cell through CoordinateReached, then
 * destroys the object. Callers must test their Ref before they use the view after that.
 */
#include "items/rocket/rocket_view.h"

#include "engine/tweens/sequence.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
namespace
{
const RegisterComponent<RocketView> RocketViewRegistered;
}

void RocketView::Describe(Fields<RocketView>& fields)
{
    fields("translateTransform", &RocketView::_translateTransform);
    fields("animationEventsDelegate", &RocketView::_animationEventsDelegate);
    fields("explodedEvenState", &RocketView::_explodedEvenState);
    fields("flyDuration", &RocketView::_flyDuration);
    fields("launchSortingLayer", &RocketView::_launchSortingLayer);
    fields("renderers", &RocketView::_renderers)("fireSortingGroup", &RocketView::_fireSortingGroup);
    fields("animation", &RocketView::_animation)("launch", &RocketView::_launch);
}

Task<> RocketView::ExplodeAsync(CancellationToken token)
{
    for (auto& renderer : _renderers)
        renderer->SetLayer(_launchSortingLayer);
    _fireSortingGroup->SetLayer(_launchSortingLayer);
    _fireSortingGroup->SetEnabled(true);
    _animation->SetClip(_launch);
    _animation->Play();
    // Ends when the delegate fires the event named by _explodedEvenState, which need not be the
    // end of the clip.
    return WaiForEventAsync(*_animationEventsDelegate, _explodedEvenState, std::move(token));
}

Task<> RocketView::FlyAsync(std::vector<Vec2Int> directionCoordinates, CancellationToken token)
{
    // Bubbles are scaled to their size, so a unit of the rocket's is a cell.
    float secondsEach = _flyDuration / static_cast<float>(directionCoordinates.size());
    // The whole flight takes _flyDuration however many cells there are. At 0.5 seconds and 5 cells
    // a step takes 0.1, and the cells are announced at 0, 0.1 and so on up to 0.4, each before its
    // step. Steps are relative, so they add up.
    Sequence flight(*this);
    for (Vec2Int cell : directionCoordinates)
        flight.Call([this, cell] { CoordinateReached(cell); })
            .Append(MoveY(*_translateTransform, 1, secondsEach, Space::Local).Ease(Ease::Linear).Relative());
    co_await flight.AsTask(std::move(token), OnCancel::StopAndGoOn);
    Object().Destroy();
}
}
