#pragma once

#include "engine/drawing/sprite.h"
#include "engine/scene/template.h"
#include "engine/visuals/camera.h"
#include "game.h"

#include <map>

namespace velmora
{
// Films what hangs below it, for sprites to show.
class RenderTextureProjector : public Component
{
public:
    static constexpr Vec2Int DefaultSize{128, 128}; // pixels

    static void Describe(Fields<RenderTextureProjector>& fields) { fields("camera", &RenderTextureProjector::_camera); }

    void Init(std::optional<Vec2Int> size);
    const Sprite& Picture() const { return _picture; }

private:
    Ref<Camera> _camera;
    Sprite _picture;
};

// Characters that many items show at once: each moves only once, far away from the play field, and the items show the
// film of it. They live as long as the scene.
class RenderTexturePool : public Component
{
public:
    template <class T>
    struct Filmed
    {
        T& Source;
        RenderTextureProjector& Projector;
    };
    // Everybody who asks with the same number gets the same one.
    template <class T>
    static Filmed<T> Get(const Template<RenderTextureProjector>& projector, const Template<T>& source, int instanceId,
                         std::optional<Vec2Int> size, float scale)
    {
        auto& [object, films] = GetInternal(projector, source.Name(), instanceId, size);
        if (!object)
        {
            object = source.Create(&films->Object()).Object();
            object->SetLocalScale(object->LocalScale() * scale);
        }
        return {object->template Require<T>(), *films};
    }

private:
    struct Entry
    {
        Ref<SceneObject> Source; // none yet
        Ref<RenderTextureProjector> Projector;
    };
    static Entry& GetInternal(const Template<RenderTextureProjector>& projector, const std::string& source,
                              int instanceId, std::optional<Vec2Int> size);
    RenderTextureProjector& CreateRenderTextureProjector(const Template<RenderTextureProjector>& projector);

    static inline Ref<RenderTexturePool> _instance;
    std::map<std::pair<std::string, int>, Entry> _pool; // by the source's template
    Vec2 _nextPosition{-500, -1000};
};
}
