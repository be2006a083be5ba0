/*
 * Gives a camera a render texture of the chosen size to draw into and puts that texture on the
 * object's own sprite.
 */
#include "engine/visuals/camera.h"
#include "engine/visuals/sprite_renderer.h"

namespace engine
{
namespace
{
// Shows on its sprite what a camera elsewhere sees.
class Film : public Component
{
public:
    static void Describe(Fields<Film>& fields) { fields("camera", &Film::_camera)("pixels", &Film::_pixels); }

protected:
    void Awake() override
    {
        _camera->SetTarget(std::make_shared<RenderTexture>(_pixels));
        // Needs the target set above, as the sprite is made from it.
        Object().Require<SpriteRenderer>().SetSprite(Sprite(_camera->Target()));
    }

private:
    Ref<Camera> _camera;
    Vec2Int _pixels{100, 100};
};
const RegisterComponent<Film> Registered;
}
}
