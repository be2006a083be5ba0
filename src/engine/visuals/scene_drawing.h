#pragma once

namespace engine
{
class Painter;

// Draws every running scene, camera by camera.
void DrawScenes(Painter& painter);
}
