#include "shooting/behaviours/place_on_grid_shoot_behaviour.h"

#include "engine/events/message_dispatcher.h"
#include "engine/visuals/sprite_renderer.h"
#include "grid/bubble_events.h"
#include "grid/bubble_grid_utils.h"
#include "grid/scene_names.h"

namespace velmora
{
namespace
{
// Over the rest of the grid until the handle is disposed.
Disposable ChangeSortingLayerWhileShoot(Ref<SpriteRenderer> sprite)
{
    if (!sprite)
        return {};
    auto before = sprite->Layer();
    sprite->SetLayer(SortingLayers::Animations);
    return Disposable(
        [sprite, before]
        {
            if (sprite)
                sprite->SetLayer(before);
        });
}
}

Task<> PlaceOnGridShootBehaviour::ShootAsync(Ref<IBubbleView> bubble, Vec2 touchPosition,
                                             std::optional<Vec2> preDefinedAimTarget, AimingMode aimingMode,
                                             CancellationToken token)
{
    bubble->Object().SetParent(&_level.BubbleContainer());
    auto* sprite = bubble->Object().GetInChildren<SpriteRenderer>();
    if (sprite)
        sprite->SetMaskInteraction(Masking::VisibleInside);
    auto sortingLayer = ChangeSortingLayerWhileShoot(sprite);
    co_await _snapper.SnapAsync(bubble, touchPosition, preDefinedAimTarget, token);

    auto cell = Settle(*bubble, aimingMode);
    _views.Add(*bubble, cell);
    bubble->Object().SetLayer(Layers::BubbleGame);
    Tell("A shot has found its cell",
         [&]
         {
             MessageDispatcher::SendMessageData(BubbleEvents::SnappedBubble,
                                                SnappedBubbleMessagePayload{bubble->Id(), cell, bubble->Type()});
         });
}

// Where there is no room, the bubble takes the nearest cell that has some: the shot has to end.
Vec2Int PlaceOnGridShootBehaviour::Settle(IBubbleView& bubble, AimingMode aimingMode)
{
    try
    {
        return _adjuster.Adjust(bubble, aimingMode);
    }
    catch (const std::exception& error)
    {
        _logger.Warning("{}", error.what());
    }
    auto cell = NearestFreeCell(bubble.Object().Position());
    bubble.Object().SetPosition(_positions.WorldFromGridPosition(cell));
    return cell;
}

Vec2Int PlaceOnGridShootBehaviour::NearestFreeCell(Vec2 position) const
{
    auto center = _positions.GridFromWorldPosition(position);
    auto distance = [&](Vec2Int cell) { return Distance(_positions.WorldFromGridPosition(cell), position); };
    // There is always room below the grid.
    for (int radius = 1;; radius++)
    {
        auto cells = BubbleGridUtils::GridCoordinatesInRadius(center, radius);
        std::erase_if(cells, [&](Vec2Int cell) { return !_positions.IsGridCoordinate(cell) || _views.GetTop(cell); });
        if (!cells.empty())
            return *std::ranges::min_element(cells, {}, distance);
    }
}
}
