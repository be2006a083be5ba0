#pragma once

#include "engine/visuals/camera.h"
#include "game.h"

namespace velmora
{
// The camera that shows the level.
struct CameraModel
{
    explicit CameraModel(Ref<Camera> main)
        : Main(main)
    {
    }
    Ref<Camera> Main;
};
}
