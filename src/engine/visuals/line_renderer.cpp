/*
 * Draws a row of points either as a stroke, with a second, narrower one on top if the middle
 * colour is visible, or as pictures set at even distances. Width and colour run from start to end
 * by the length covered, not by the number of points. Update only moves the shift, from which
 * DrawPictures places its first picture, so the row flows without any state for each picture.
 */
#include "engine/visuals/line_renderer.h"

#include "engine/tasks/time.h"

namespace engine
{
namespace
{
const RegisterComponent<LineRenderer> LineRendererRegistered;
constexpr float MiddleWidth = 0.4f; // of the whole
constexpr float LeastSpacing = 0.02f;
}

void LineRenderer::Describe(Fields<LineRenderer>& fields)
{
    fields("positions", &LineRenderer::_positions)("inWorld", &LineRenderer::_inWorld);
    fields("startWidth", &LineRenderer::_startWidth)("endWidth", &LineRenderer::_endWidth);
    fields("startColor", &LineRenderer::_startColor)("endColor", &LineRenderer::_endColor);
    fields("middleColor", &LineRenderer::_middleColor);
    fields("picture", &LineRenderer::_picture)("spacing", &LineRenderer::_spacing)("flow", &LineRenderer::_flow);
    fields.Of<Renderer>();
}

void LineRenderer::SetPosition(std::size_t index, Vec2 position)
{
    if (index >= _positions.size())
        _positions.resize(index + 1);
    _positions[index] = position;
}

void LineRenderer::Update()
{
    // The remainder keeps the sign of the flow, so the shift stays between minus one spacing and
    // one spacing. The least spacing keeps the divisor above zero; DrawPictures must use the same
    // one, or the row would jump when the shift wraps.
    _shift = std::fmod(_shift + _flow * Time::Delta, std::max(_spacing, LeastSpacing));
}

void LineRenderer::Draw(Painter& painter)
{
    if (_positions.size() < 2)
        return;
    Matrix place = _inWorld ? Matrix{} : Object().World();
    if (_picture)
        return DrawPictures(painter, place);
    DrawStroke(painter, place, 1, _startColor, _endColor);
    // The middle fades with the line's end: with an alpha of 0.8 and an end colour of alpha 0.5 it
    // ends at 0.4.
    if (_middleColor.a > 0)
        DrawStroke(painter, place, MiddleWidth, _middleColor, _middleColor.WithAlpha(_middleColor.a * _endColor.a));
}

void LineRenderer::DrawStroke(Painter& painter, const Matrix& place, float width, Color start, Color end)
{
    float length = 0;
    for (std::size_t i = 1; i < _positions.size(); i++)
        length += Distance(_positions[i - 1], _positions[i]);
    std::vector<LinePoint> points;
    float passed = 0;
    for (std::size_t i = 0; i < _positions.size(); i++)
    {
        passed += i ? Distance(_positions[i - 1], _positions[i]) : 0;
        // Points at 0, 1 and 4 along the line get the parts 0, 0.25 and 1. If all points coincide,
        // the length is 0 and all take the start's width and colour.
        float part = length > 0 ? passed / length : 0;
        points.push_back({_positions[i], Lerp(_startWidth, _endWidth, part) * width, Lerp(start, end, part)});
    }
    painter.DrawLine(points, place, GetPaint());
}

void LineRenderer::DrawPictures(Painter& painter, const Matrix& place)
{
    float length = 0;
    for (std::size_t i = 1; i < _positions.size(); i++)
        length += Distance(_positions[i - 1], _positions[i]);
    float spacing = std::max(_spacing, LeastSpacing), start = 0;
    Vec2 size = _picture.Size() / _picture.Size().y;
    Paint paint = GetPaint();
    // A line that flows backwards has a negative shift: with -0.1 and a spacing of 0.5 the first
    // picture lies at 0.4.
    float next = _shift < 0 ? _shift + spacing : _shift;
    for (std::size_t i = 1; i < _positions.size(); i++)
    {
        Vec2 way = _positions[i] - _positions[i - 1];
        float end = start + way.Length(), angle = std::atan2(way.y, way.x) / DegreesToRadians;
        // The distance to the next picture carries over from one stretch to the next, so corners
        // don't disturb the spacing. Two equal points make a stretch without length, which is
        // skipped because the division below would be by zero.
        for (; next <= end && end > start; next += spacing)
        {
            float part = next / length, width = Lerp(_startWidth, _endWidth, part);
            Vec2 at = Lerp(_positions[i - 1], _positions[i], (next - start) / (end - start));
            paint.color = Tint() * Lerp(_startColor, _endColor, part);
            painter.DrawSprite(_picture, place * Matrix::Place(at, angle, {width, width}), Rect::Around({}, size),
                               paint);
        }
        start = end;
    }
}
}
