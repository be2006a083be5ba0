// How much the engine's drawing costs, next to SDL copying the same pictures to the same places.
#include "engine/scene/scene.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "engine/visuals/sprite_mask.h"
#include "engine/visuals/sprite_renderer.h"
#include "side_by_side.h"

#include <fmt/format.h>

using namespace engine;

namespace
{
constexpr int Sprites = 310;

// A grid of 17 columns, filled from the bottom row up. The last sprite, 309, falls in column 3 of
// row 18, which is (-3, 8.1) in the scene's units.
Vec2 PlaceOf(int i)
{
    return {-4.8f + static_cast<float>(i % 17) * 0.6f, -9.0f + static_cast<float>(i / 17) * 0.95f};
}
}

int main()
{
    SetAssetsFolder(VELMORA_ASSETS);
    DrawOffscreen();
    Window window("Benchmark");
    Painter painter(window);
    Scene scene("Benchmark");
    scene.Run();
    SceneObject::Create("Camera", scene).Add<Camera>();
    std::vector<SceneObject*> objects;
    for (int i = 0; i < Sprites; i++)
    {
        auto& object = SceneObject::Create("Sprite", scene);
        object.Add<SpriteRenderer>().SetSprite(
            Sprite(std::string("bubbles/") + BubbleColours[i % BubbleColours.size()]));
        objects.push_back(&object);
    }
    auto drawScene = [&](int frame)
    {
        // Positions go up by 0.01 a frame and start over after ten, so the cost of moving the
        // objects is part of the engine's time.
        for (int i = 0; i < Sprites; i++)
            objects[i]->SetPosition(PlaceOf(i) + Vec2{0, static_cast<float>(frame % 10) / 100});
        DrawScenes(painter);
    };

    auto textures = BubbleTextures(window);
    auto drawPlainly = [&](int frame)
    {
        SDL_SetRenderDrawColor(window.Renderer(), 0, 0, 0, 255);
        SDL_RenderClear(window.Renderer());
        for (int i = 0; i < Sprites; i++)
        {
            Vec2 at = PlaceOf(i);
            // The same place in pixels: 50 to a unit, y turned round, the scene's origin at (270,
            // 480). SDL wants the top left corner, so half of the 60 pixels come off. A shift of
            // 0.01 units is half a pixel here. Sprite 0 lands at (0, 900) in frame 0.
            SDL_FRect box{270 + at.x * 50 - 30, 480 - at.y * 50 - 30 - static_cast<float>(frame % 10) / 2, 60, 60};
            SDL_RenderCopyExF(window.Renderer(), textures[i % textures.size()], nullptr, &box, 0, nullptr,
                              SDL_FLIP_NONE);
        }
    };

    double plain = MillisecondsPerFrame(window, drawPlainly);
    double ours = MillisecondsPerFrame(window, drawScene);
    // Both times for the ratio are taken by now. The mask changes what drawScene has to do, so it
    // must come after them.
    auto& mask = SceneObject::Create("Mask", scene);
    mask.Add<SpriteMask>();
    mask.SetLocalScale(12);
    for (SceneObject* object : objects)
        object->Require<SpriteRenderer>().SetMaskInteraction(Masking::VisibleInside);
    double masked = MillisecondsPerFrame(window, drawScene);
    fmt::print("{} sprites: plain {:.2f} ms, engine {:.2f} ms a frame, ratio {:.2f}; inside a mask {:.2f} ms\n",
               Sprites, plain, ours, ours / plain, masked);
}
