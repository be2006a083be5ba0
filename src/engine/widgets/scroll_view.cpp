#include "engine/widgets/scroll_view.h"

#include "engine/scene/scene_object.h"
#include "engine/tasks/time.h"
#include "engine/widgets/layout.h"
#include "engine/widgets/mask_rect.h"

namespace engine
{
namespace
{
const RegisterComponent<ScrollView> ScrollViewRegistered;

constexpr float Glide = 0.135f;         // part of the speed that is left after a second
constexpr float Pull = 12;              // of the spring at the ends
constexpr float Resistance = 0.4f;      // beyond them the content follows the finger by this part of its way
constexpr float SlowestGlide = 10;      // units a second
constexpr float WheelStep = 120;        // units
constexpr float FadingRoom = 70;        // units
constexpr float SpeedMemory = 1 / 0.1f; // of the finger, over a tenth of a second

// How far something has to move to lie in the room, or to its start when it is smaller.
float GapIn(float start, float end, float roomStart, float roomEnd)
{
    if (end - start <= roomEnd - roomStart || start > roomStart)
        return roomStart - start;
    return std::max(roomEnd - end, 0.0f);
}
}

void ScrollView::Describe(Fields<ScrollView>& fields)
{
    fields("content", &ScrollView::_content)("horizontal", &ScrollView::_horizontal);
    fields("vertical", &ScrollView::_vertical)("elastic", &ScrollView::_elastic);
}

Rect ScrollView::ContentBox() const
{
    Rect box = _content->LocalRect();
    Vec2 scale = _content->LocalScale(), place = _content->LocalPosition();
    return {place.x + box.x * scale.x, place.y + box.y * scale.y, box.width * scale.x, box.height * scale.y};
}

Vec2 ScrollView::Gap() const
{
    Rect room = Viewport().LocalRect(), box = ContentBox();
    // The list starts at its upper end.
    return Allowed({GapIn(box.x, box.Right(), room.x, room.Right()), -GapIn(-box.Top(), -box.y, -room.Top(), -room.y)});
}

void ScrollView::MoveContent(Vec2 way)
{
    if (way != Vec2{})
        _content->SetLocalPosition(_content->LocalPosition() + way);
}

void ScrollView::ScrollTo(const SceneObject& child)
{
    LayOut(*_content);
    Vec2 middle = Viewport().ToLocal(child.ToWorld(child.LocalRect().Center()));
    MoveContent(Allowed(Viewport().LocalRect().Center() - middle));
    MoveContent(Gap());
    _speed = {};
}

Vec2 ScrollView::ScrolledPart() const
{
    Rect room = Viewport().LocalRect(), box = ContentBox();
    Vec2 hidden = box.Size() - room.Size();
    return {hidden.x > 0 ? (room.x - box.x) / hidden.x : 0, hidden.y > 0 ? (box.Top() - room.Top()) / hidden.y : 0};
}

void ScrollView::SetScrolledPart(Vec2 part)
{
    LayOut(*_content);
    Vec2 hidden = ContentBox().Size() - Viewport().Size(), way = part - ScrolledPart();
    MoveContent(Allowed({-way.x * hidden.x, way.y * hidden.y}));
    MoveContent(Gap());
    _speed = {};
}

bool ScrollView::TakesDrag(Vec2 way) const
{
    return _horizontal == _vertical || (std::abs(way.x) > std::abs(way.y)) == _horizontal || way == Vec2{};
}

void ScrollView::OnDragStarted(const PointerEvent&)
{
    _dragged = _free = true;
    _last = _content->LocalPosition();
}

void ScrollView::OnDragged(const PointerEvent& event)
{
    Vec2 way = Allowed(Viewport().World().Inverse().Direction(event.moved));
    Vec2 gap = Gap();
    if (gap.x * way.x < 0)
        way.x *= Resistance;
    if (gap.y * way.y < 0)
        way.y *= Resistance;
    MoveContent(way);
    if (!_elastic)
        MoveContent(Gap());
}

void ScrollView::OnWheelTurned(const PointerEvent&, Vec2 steps)
{
    _speed = {};
    // A plain mouse has one wheel.
    MoveContent(Allowed(_vertical ? Vec2{steps.x, -steps.y} : Vec2{steps.x + steps.y, 0}) * WheelStep);
    MoveContent(Gap());
}

void ScrollView::FadeEnds() const
{
    auto* mask = Viewport().Get<MaskRect>();
    if (!mask)
        return;
    Rect room = Viewport().LocalRect(), box = ContentBox();
    auto hidden = [](bool isScrolled, float length) { return isScrolled ? std::clamp(length, 0.0f, FadingRoom) : 0; };
    mask->SetFading({.left = hidden(_horizontal, room.x - box.x),
                     .bottom = hidden(_vertical, room.y - box.y),
                     .right = hidden(_horizontal, box.Right() - room.Right()),
                     .top = hidden(_vertical, box.Top() - room.Top())});
}

void ScrollView::LateUpdate()
{
    if (!_content)
        return;
    Coast();
    FadeEnds();
}

void ScrollView::Coast()
{
    float seconds = Time::RealDelta;
    if (_dragged)
    {
        Vec2 now = _content->LocalPosition();
        if (seconds > 0)
            _speed = Lerp(_speed, (now - _last) / seconds, std::min(1.0f, seconds * SpeedMemory));
        _last = now;
        return;
    }
    if (_speed.Length() < SlowestGlide)
        _speed = {};
    MoveContent(_speed * seconds);
    _speed *= std::pow(Glide, seconds);

    Vec2 gap = Gap();
    // Only what was pulled there springs back; a list that has just got shorter stands right at once.
    bool isSpringing = _free && _elastic && gap.Length() > 0.5f;
    if (isSpringing)
        _speed *= std::exp(-Pull * seconds);
    else if (gap != Vec2{})
        _speed = {};
    MoveContent(isSpringing ? gap * (1 - std::exp(-Pull * seconds)) : gap);
    _free = isSpringing || _speed != Vec2{};
}

void ScrollView::OnDisable()
{
    _dragged = _free = false;
    _speed = {};
}
}
