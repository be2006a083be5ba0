#include "shooting/aim/aim_line_debug_util.h"

#include "engine/tasks/waits.h"
#include "engine/visuals/line_renderer.h"
#include "grid/views/bubble_debug_util.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
constexpr std::size_t MostNearestBubbles = 50;

std::string TextOf(Vec2 position)
{
    return fmt::format("({:.2f}, {:.2f})", position.x, position.y);
}

Task<> DestroyAfter(Ref<SceneObject> object, float seconds)
{
    co_await Delay(seconds, object->Token());
    object->Destroy();
}
}

void AimLineDebugUtil::DrawPoint(Vec2 position, float width, Color color, float destroyDelay, std::string_view name)
{
    auto& point = SceneObject::Create(fmt::format("Point_{}_{}", TextOf(position), name));
    auto& line = point.Add<LineRenderer>();
    Vec2 corner{width / 3, width / 3};
    line.SetPositions({position - corner, position + corner});
    line.SetWidth(width, width);
    line.SetTint(color);
    line.SetOrder(15000);
    if (destroyDelay > 0)
        Forget(DestroyAfter(point, destroyDelay));
}

SceneObject& AimLineDebugUtil::GetParent()
{
    if (!_parent)
        _parent = SceneObject::Create("AimLineDebugUtil");
    return *_parent;
}

void AimLineDebugUtil::ShowAimTargetDebugCollider(Vec2 aimPosition)
{
    if (!_target)
    {
        _target = BubbleDebugUtil::CreateMarker("AimTargetDebugCollider", GetParent(), {0, 1, 0});
        _target->SetLocalScale(_settings.ShotColliderScale());
    }
    _target->SetPosition(aimPosition);

    HideAimTargetDebugCollider();
    auto places = _snapper.GetNearestSnapPositions(aimPosition);
    for (std::size_t i = 0; i < std::min(places.size(), MostNearestBubbles); i++)
    {
        if (i == _nearestDebugBubblesPool.size())
            _nearestDebugBubblesPool.push_back(
                BubbleDebugUtil::CreateMarker("NearestDebugBubble", GetParent(), {0, 0, 0, 0.5f}));
        auto& marker = *_nearestDebugBubblesPool[i];
        marker.SetActive(true);
        marker.SetPosition(places[i]);
        BubbleDebugUtil::SetText(
            marker, fmt::format("{}\n{:.4f}", TextOf(places[i]), (places[i] - aimPosition).SquaredLength()));
    }
}

void AimLineDebugUtil::HideAimTargetDebugCollider()
{
    for (auto& marker : _nearestDebugBubblesPool)
        marker->SetActive(false);
}
}
