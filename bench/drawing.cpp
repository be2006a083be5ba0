// How much the engine's drawing costs, next to SDL copying the same pictures to the same places.
#include "engine/base/assets.h"
#include "engine/drawing/picture.h"
#include "engine/drawing/window.h"
#include "engine/scene/scene.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "engine/visuals/sprite_mask.h"
#include "engine/visuals/sprite_renderer.h"

#include <SDL_image.h>

#include <chrono>

using namespace engine;

namespace
{
constexpr int Sprites = 310;
constexpr int Frames = 300;
constexpr std::array Colours{"blue", "yellow", "red", "green", "purple", "pink"};

Vec2 PlaceOf(int i)
{
    return {-4.8f + static_cast<float>(i % 17) * 0.6f, -9.0f + static_cast<float>(i / 17) * 0.95f};
}

double MillisecondsPerFrame(Window& window, const std::function<void(int)>& draw)
{
    double best = 1e9;
    for (int round = 0; round < 5; round++)
    {
        auto start = std::chrono::steady_clock::now();
        for (int frame = 0; frame < Frames; frame++)
        {
            draw(frame);
            window.Present();
        }
        SDL_Rect pixel{0, 0, 1, 1};
        Uint32 wait = 0; // reading a pixel waits until all is drawn
        SDL_RenderReadPixels(window.Renderer(), &pixel, SDL_PIXELFORMAT_RGBA32, &wait, 4);
        std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        best = std::min(best, taken.count() / Frames);
    }
    return best;
}
}

int main()
{
    SetAssetsFolder(VELMORA_ASSETS);
    Window window("Benchmark");
    Painter painter(window);
    Scene scene("Benchmark");
    scene.Run();
    SceneObject::Create("Camera", scene).Add<Camera>();
    std::vector<SceneObject*> objects;
    for (int i = 0; i < Sprites; i++)
    {
        auto& object = SceneObject::Create("Sprite", scene);
        object.Add<SpriteRenderer>().SetSprite(Sprite(std::string("bubbles/") + Colours[i % Colours.size()]));
        objects.push_back(&object);
    }
    auto drawScene = [&](int frame)
    {
        for (int i = 0; i < Sprites; i++)
            objects[i]->SetPosition(PlaceOf(i) + Vec2{0, static_cast<float>(frame % 10) / 100});
        DrawScenes(painter);
    };

    std::vector<SDL_Texture*> textures;
    for (const char* colour : Colours)
    {
        auto svg = ReadAsset(std::string("sprites/bubbles/") + colour + ".svg").value();
        auto* text = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
        SurfacePtr picture(IMG_LoadSizedSVG_RW(text, 60, 60), SDL_FreeSurface);
        SDL_RWclose(text);
        textures.push_back(SDL_CreateTextureFromSurface(window.Renderer(), picture.get()));
    }
    auto drawPlainly = [&](int frame)
    {
        SDL_SetRenderDrawColor(window.Renderer(), 0, 0, 0, 255);
        SDL_RenderClear(window.Renderer());
        for (int i = 0; i < Sprites; i++)
        {
            Vec2 at = PlaceOf(i);
            SDL_FRect box{270 + at.x * 50 - 30, 480 - at.y * 50 - 30 - static_cast<float>(frame % 10) / 2, 60, 60};
            SDL_RenderCopyExF(window.Renderer(), textures[i % textures.size()], nullptr, &box, 0, nullptr,
                              SDL_FLIP_NONE);
        }
    };

    double plain = MillisecondsPerFrame(window, drawPlainly);
    double ours = MillisecondsPerFrame(window, drawScene);
    auto& mask = SceneObject::Create("Mask", scene);
    mask.Add<SpriteMask>();
    mask.SetLocalScale(12);
    for (SceneObject* object : objects)
        object->Require<SpriteRenderer>().SetMaskInteraction(Masking::VisibleInside);
    double masked = MillisecondsPerFrame(window, drawScene);
    fmt::print("{} sprites: plain {:.2f} ms, engine {:.2f} ms a frame, ratio {:.2f}; inside a mask {:.2f} ms\n",
               Sprites, plain, ours, ours / plain, masked);
}
