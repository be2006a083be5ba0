#include "ui/parts/tooltip.h"

#include "engine/scene/component_type.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/layout.h"

namespace velmora
{
namespace
{
const RegisterComponent<Tooltip> TooltipRegistered;

constexpr float FromViewEdge = 16;
constexpr float FromBubbleCorner = 80; // to the middle of the tip, where the edge is straight

struct Side
{
    Vec2 way; // from the place to the bubble
    float tipAngle;
    float overlap; // of the tip and the bubble, whose shadow lies below it
};

Side SideOf(TooltipSide side)
{
    switch (side)
    {
    case TooltipSide::Above:
        return {{0, 1}, 0, 14};
    case TooltipSide::Below:
        return {{0, -1}, 180, 9};
    case TooltipSide::Left:
        return {{-1, 0}, 90, 14};
    case TooltipSide::Right:
        return {{1, 0}, 270, 14};
    }
    throw std::out_of_range("A tooltip has four sides");
}

TooltipSide Opposite(TooltipSide side)
{
    constexpr TooltipSide Sides[]{TooltipSide::Below, TooltipSide::Above, TooltipSide::Right, TooltipSide::Left};
    return Sides[static_cast<int>(side)];
}

// The middle when there is no such place.
float Between(float value, float least, float most)
{
    return least > most ? (least + most) / 2 : std::clamp(value, least, most);
}
}

void Tooltip::Describe(Fields<Tooltip>& fields)
{
    fields("side", &Tooltip::_side)("bubble", &Tooltip::_bubble)("tip", &Tooltip::_tip)("label", &Tooltip::_label);
}

void Tooltip::PointAt(Vec2 world, TooltipSide side, float tipAt)
{
    _side = side;
    _tipAt = tipAt;
    Object().SetPosition(world);
    Place();
}

void Tooltip::LateUpdate()
{
    if (_bubble->IsActive())
        Place();
}

// As seen from the place it points at.
Rect Tooltip::View() const
{
    auto* canvas = Canvas::Of(Object());
    if (!canvas)
        return Rect::Around({}, {1e6f, 1e6f});
    Rect view = canvas->Object().LocalRect();
    Vec2 low = Object().ToLocal(canvas->Object().ToWorld({view.x, view.y}));
    Vec2 high = Object().ToLocal(canvas->Object().ToWorld({view.Right(), view.Top()}));
    return Rect::Around((low + high) / 2, high - low - Vec2{2 * FromViewEdge, 2 * FromViewEdge});
}

void Tooltip::Place()
{
    LayOut(*_bubble);
    Vec2 size = _bubble->Size();
    Rect view = View();
    auto spareRoom = [&](TooltipSide where)
    {
        auto [way, angle, overlap] = SideOf(where);
        float edge = way.x + way.y > 0 ? Dot(way, {view.Right(), view.Top()}) : Dot(way, {view.x, view.y});
        return edge - std::abs(Dot(way, size)) - _tip->Size().y + overlap;
    };
    bool turns = spareRoom(_side) < 0 && spareRoom(_side) < spareRoom(Opposite(_side));
    auto [way, angle, overlap] = SideOf(turns ? Opposite(_side) : _side);

    Vec2 half = size / 2;
    Vec2 reach{std::max(half.x - FromBubbleCorner, 0.0f), std::max(half.y - FromBubbleCorner, 0.0f)};
    Vec2 aside = way.x == 0 ? Vec2{reach.x, 0} : Vec2{0, reach.y};
    Vec2 center = way * (std::abs(Dot(way, half)) + _tip->Size().y - overlap) + aside * (1 - 2 * _tipAt);
    center = {Between(center.x, view.x + half.x, view.Right() - half.x),
              Between(center.y, view.y + half.y, view.Top() - half.y)};
    _bubble->SetLocalPosition(center);

    Vec2 along = way.x == 0 ? Vec2{std::clamp(0.0f, center.x - reach.x, center.x + reach.x), 0}
                            : Vec2{0, std::clamp(0.0f, center.y - reach.y, center.y + reach.y)};
    _tip->SetLocalPosition(along);
    _tip->SetLocalAngle(angle);
}
}
