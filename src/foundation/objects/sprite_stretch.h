#pragma once

#include "engine/visuals/camera.h"
#include "game.h"

namespace velmora
{
// Stretches the sprite on its object over all that the camera shows: a scene's background.
class SpriteStretch : public Component
{
public:
    static void Describe(Fields<SpriteStretch>& fields);

protected:
    void Start() override;

private:
    Ref<Camera> _camera;
    bool _keepAspectRatio = false;
};
}
