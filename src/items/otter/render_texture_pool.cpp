/*
 * Makes projectors on demand and keeps them by the name of the source's template and the instance
 * number. The pool creates its own scene object when first asked, and each new projector hangs
 * below it at a place of its own. The filmed source is left empty here for the calling template to
 * fill.
 */
#include "items/otter/render_texture_pool.h"

#include "engine/drawing/render_texture.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
// The first projector stands at (-500, -1000), the second at (-500, -995).
constexpr Vec2 BetweenProjectors{0, 5};

const RegisterComponent<RenderTextureProjector> RenderTextureProjectorRegistered;
const RegisterComponent<RenderTexturePool> RenderTexturePoolRegistered;
}

void RenderTextureProjector::Init(std::optional<Vec2Int> size)
{
    auto texture = std::make_shared<RenderTexture>(size.value_or(DefaultSize));
    // Camera and sprite share one texture, so the sprite shows whatever the camera draws.
    _camera->SetTarget(texture);
    _picture = Sprite(texture);
}

RenderTexturePool::Entry& RenderTexturePool::GetInternal(const Template<RenderTextureProjector>& projector,
                                                         const std::string& source, int instanceId,
                                                         std::optional<Vec2Int> size)
{
    if (!_instance)
        _instance = SceneObject::Create("RenderTexturePool").Add<RenderTexturePool>();
    auto& entry = _instance->_pool[{source, instanceId}];
    // Projector template and size count only for the first request of a key; later ones get what
    // is there.
    if (!entry.Projector)
    {
        entry.Projector = _instance->CreateRenderTextureProjector(projector);
        entry.Projector->Object().SetName(fmt::format("{}_{}", projector.Name(), instanceId));
        entry.Projector->Init(size);
    }
    return entry;
}

RenderTextureProjector&
RenderTexturePool::CreateRenderTextureProjector(const Template<RenderTextureProjector>& projector)
{
    auto& made = projector.Create(&Object());
    made.Object().SetPosition(_nextPosition);
    _nextPosition += BetweenProjectors;
    return made;
}
}
