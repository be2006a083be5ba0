#pragma once

#include "engine/visuals/renderer.h"

#include <vector>

namespace engine
{
// A line through some points: the aim's path, a lightning. It has a glowing middle if that has a colour of its own,
// or is a row of pictures that flow along it.
class LineRenderer : public Renderer
{
public:
    static void Describe(Fields<LineRenderer>& fields);

    const std::vector<Vec2>& Positions() const { return _positions; }
    void SetPositions(std::vector<Vec2> positions) { _positions = std::move(positions); }
    // Points in between that weren't there lie at the origin.
    void SetPosition(std::size_t index, Vec2 position);
    void SetWidth(float start, float end) { _startWidth = start, _endWidth = end; }
    void SetColors(Color start, Color end) { _startColor = start, _endColor = end; }

    void Draw(Painter& painter) override;

protected:
    void Update() override;

private:
    void DrawStroke(Painter& painter, const Matrix& place, float width, Color start, Color end);
    void DrawPictures(Painter& painter, const Matrix& place);

    std::vector<Vec2> _positions;
    bool _inWorld = true; // the points are the world's, wherever the object is
    float _startWidth = 0.1f;
    float _endWidth = 0.1f;
    Color _startColor;
    Color _endColor;
    Color _middleColor{1, 1, 1, 0};
    Sprite _picture;
    float _spacing = 0.5f; // between the pictures
    float _flow = 0;       // world units a second
    float _shift = 0;
};
}
