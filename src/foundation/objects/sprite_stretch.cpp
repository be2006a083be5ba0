#include "foundation/objects/sprite_stretch.h"

#include "engine/visuals/sprite_renderer.h"

namespace velmora
{
namespace
{
const RegisterComponent<SpriteStretch> SpriteStretchRegistered;
}

void SpriteStretch::Describe(Fields<SpriteStretch>& fields)
{
    fields("camera", &SpriteStretch::_camera)("keepAspectRatio", &SpriteStretch::_keepAspectRatio);
}

void SpriteStretch::Start()
{
    Vec2 corner = _camera->ScreenToWorld(_camera->Pixels());
    Vec2 size = Object().Require<SpriteRenderer>().Bounds().Size();
    Vec2 scale{2 * corner.x / size.x, 2 * corner.y / size.y};
    if (_keepAspectRatio)
        scale.x = scale.y = std::max(scale.x, scale.y);
    Object().SetLocalScale(scale);
}
}
