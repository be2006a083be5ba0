/*
 * Clips what is drawn between BeginDraw and EndDraw to the object's rectangle. If any fading is
 * set, a sheet that turns transparent at its edges masks it too. _fades carries that choice from
 * one call to the other, so that EndDraw closes just what was opened, the mask before the clip.
 */
#include "engine/widgets/mask_rect.h"

#include "engine/drawing/painter.h"

namespace engine
{
namespace
{
const RegisterComponent<MaskRect> MaskRectRegistered;

// Opaque but for its borders, which fade out.
Mesh FadingSheet(Rect box, const Borders& fading)
{
    // Four lines each way: a box from 0 to 100 that fades by 10 on both sides has them at 0, 10,
    // 90 and 100.
    float across[] = {box.x, box.x + fading.left, box.Right() - fading.right, box.Right()};
    float up[] = {box.y, box.y + fading.bottom, box.Top() - fading.top, box.Top()};
    // An outer line is transparent only if its side fades; otherwise the sheet stays opaque up to
    // that edge.
    auto isSeen = [](int i, float first, float last) { return !(i == 0 && first > 0) && !(i == 3 && last > 0); };
    Mesh mesh;
    for (int y = 0; y < 4; y++)
        for (int x = 0; x < 4; x++)
        {
            bool isOpaque = isSeen(x, fading.left, fading.right) && isSeen(y, fading.bottom, fading.top);
            mesh.vertices.push_back({{across[x], up[y]}, {}, Color{}.WithAlpha(isOpaque ? 1 : 0)});
            int corner = y * 4 + x;
            if (x < 3 && y < 3)
                mesh.indices.insert(mesh.indices.end(),
                                    {corner, corner + 1, corner + 5, corner, corner + 5, corner + 4});
        }
    return mesh;
}
}

void MaskRect::BeginDraw(Painter& painter)
{
    painter.BeginClip(Object().World(), Object().LocalRect());
    _fades = _fading.left + _fading.right + _fading.bottom + _fading.top > 0;
    if (!_fades)
        return;
    painter.BeginMask();
    painter.DrawMesh({}, FadingSheet(Object().LocalRect(), _fading), Object().World(), {.masking = Masking::Shape});
}

void MaskRect::EndDraw(Painter& painter)
{
    if (_fades)
        painter.EndMask();
    painter.EndClip();
}
}
