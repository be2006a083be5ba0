/*
 * Fits its object to the view of its camera, so that widgets can be laid out in canvas units, and
 * draws everything below it as one sorted group. The fit is renewed on enabling, on a change of
 * camera, in each update and just before drawing. A canvas without a camera keeps its place and
 * size.
 */
#include "engine/widgets/canvas.h"

#include "engine/drawing/painter.h"
#include "engine/visuals/camera.h"

namespace engine
{
namespace
{
const RegisterComponent<Canvas> CanvasRegistered;
std::vector<Canvas*> WorkingCanvases;
// Half the height of a usual view in world units: 1920 / 100 / 2 = 9.6.
constexpr float UsualCameraSize = Canvas::UsualSize.y / Canvas::UnitsPerWorldUnit / 2;
}

void Canvas::Describe(Fields<Canvas>& fields)
{
    fields("camera", &Canvas::_camera)("inWorld", &Canvas::_inWorld);
    fields("sortingLayer", &Canvas::_sortingLayer)("order", &Canvas::_order);
}

Canvas* Canvas::Of(const SceneObject& object)
{
    Canvas* outermost = nullptr;
    // The walk goes on to the root, so a later find, further out, replaces the earlier one.
    for (const SceneObject* at = &object; at; at = at->Parent())
        if (auto* canvas = at->Get<Canvas>())
            outermost = canvas;
    return outermost;
}

const std::vector<Canvas*>& Canvas::All()
{
    return WorkingCanvases;
}

void Canvas::OnEnable()
{
    WorkingCanvases.push_back(this);
    CoverView();
}

void Canvas::OnDisable()
{
    std::erase(WorkingCanvases, this);
}

Camera* Canvas::GetCamera() const
{
    // The search starts at the parent, as from the object itself it would find this very canvas.
    if (_inWorld || (Object().Parent() && Of(*Object().Parent())))
        return nullptr;
    if (_camera)
        return _camera.Get();
    auto cameras = Camera::Touched();
    return cameras.empty() ? nullptr : cameras.back();
}

void Canvas::SetCamera(Camera* camera)
{
    _camera = camera;
    CoverView();
}

void Canvas::CoverView()
{
    const Camera* camera = GetCamera();
    if (!camera)
        return;
    View view = camera->GetView();
    // A view of size 9.6 gives zoom 1 and scale 0.01. At 19.2 both double: the canvas keeps its
    // number of units, and each is twice as large in the world.
    float zoom = view.size / UsualCameraSize, scale = zoom / UnitsPerWorldUnit;
    SceneObject& object = Object();
    Vec2 size = view.Extent() * (UnitsPerWorldUnit / zoom);
    // Without the last digits, a usual screen is exactly 1080 x 1920.
    RectPlacement placement{.size = {std::round(size.x * 100) / 100, std::round(size.y * 100) / 100}};
    // Each value is set only if it differs, so a camera at rest causes no changes to the object.
    if (!object.HasRect() || object.Placement().size != placement.size)
        object.SetPlacement(placement);
    if (object.LocalScale() != Vec2{scale, scale})
        object.SetLocalScale(scale);
    if (object.Angle() != view.angle)
        object.SetAngle(view.angle);
    if (object.Position() != view.position)
        object.SetPosition(view.position);
}

// The camera may have moved since the last update.
void Canvas::BeginDraw(Painter& painter)
{
    CoverView();
    painter.BeginGroup(_sortingLayer.Index(), _order);
}

void Canvas::EndDraw(Painter& painter)
{
    painter.EndGroup();
}
}
