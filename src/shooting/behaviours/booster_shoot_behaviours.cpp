#include "shooting/behaviours/booster_shoot_behaviours.h"

#include "engine/events/message_dispatcher.h"
#include "engine/physics/collider.h"
#include "engine/visuals/sprite_renderer.h"
#include "grid/bubble_events.h"
#include "grid/scene_names.h"
#include "shooting/boosters/column_blast_booster_view.h"
#include "shooting/boosters/line_blast_booster_bubble_view.h"
#include "shooting/boosters/multicolor_booster_view.h"

#include <fmt/format.h>

#include <stdexcept>

namespace velmora
{
// The cell counts, not the place: the grid may move until the booster arrives.
Task<> BoosterShootBehaviour::ShootAsync(Ref<IBubbleView> bubble, Vec2, std::optional<Vec2> preDefinedAimTarget,
                                         AimingMode aimingMode, CancellationToken token)
{
    token.ThrowIfCancelled();
    if (!preDefinedAimTarget || aimingMode != AimingMode::ToBubble)
        throw std::invalid_argument("predefinedTarget should have value and aimingMode should be ToBubble");
    Vec2Int cell = _positions.GridFromWorldPosition(*preDefinedAimTarget);
    if (!_views.GetTop(cell))
        throw std::runtime_error(fmt::format("Failed to adjust to grid - coordinate should contains bubble, "
                                             "gridCoordinates=\"({}, {})\"",
                                             cell.x, cell.y));
    co_await FlyAsync(*bubble, *preDefinedAimTarget, token);
    Land(*bubble, cell);
    token.ThrowIfCancelled();
    Tell("A booster has found its cell",
         [&]
         {
             MessageDispatcher::SendMessageData(BubbleEvents::SnappedBubble,
                                                SnappedBubbleMessagePayload{bubble->Id(), cell, bubble->Type()});
         });
    if (bubble)
        Forget(LeaveAsync(*bubble));
}

void BoosterShootBehaviour::Land(IBubbleView& bubble, Vec2Int cell)
{
    auto& object = bubble.Object();
    object.SetParent(&_level.BubbleContainer());
    object.SetPosition(_positions.WorldFromGridPosition(cell));
    object.SetLayer(Layers::BubbleGame);
    if (auto* sprite = object.GetInChildren<SpriteRenderer>())
        sprite->SetMaskInteraction(Masking::VisibleInside);
    _views.Add(bubble, cell);
}

Task<> MulticolorShootBehaviour::FlyAsync(IBubbleView& bubble, Vec2 target, CancellationToken)
{
    return bubble.Object().Require<MulticolorBoosterView>().ShootAsync(_shooter.FrontBubbleTransform().Position(),
                                                                       target);
}

Task<> MulticolorShootBehaviour::LeaveAsync(IBubbleView& bubble)
{
    return bubble.Object().Require<MulticolorBoosterView>().HideAsync();
}

Task<> LineBlastBoosterShootBehaviour::FlyAsync(IBubbleView& bubble, Vec2 target, CancellationToken token)
{
    return bubble.Object().Require<LineBlastBoosterBubbleView>().Shoot(target, std::move(token));
}

// Its flight goes on when the shot is over.
Task<> ColumnBlastBoosterShootBehaviour::FlyAsync(IBubbleView& bubble, Vec2, CancellationToken)
{
    auto& aim = _shooter.LastShotAimPoints;
    Vec2 heading = aim.empty() ? Vec2() : (aim.back() - aim.front()).Normalized();
    bubble.Object().Require<ColumnBlastBoosterView>().Shoot(_helper->CalculateCollisionPointsBasedOnAim(aim, true),
                                                            heading, {});
    // It meets nothing where it lies.
    bubble.Object().Require<Collider>().SetEnabled(false);
    return DoneTask();
}
}
