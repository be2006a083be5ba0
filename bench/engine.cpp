// What a usual frame of the game costs next to SDL copying the same pictures, and what tasks and tweens cost.
#include "engine/loop/frame_loop.h"
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "engine/tweens/tweens.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "engine/visuals/sprite_renderer.h"
#include "engine/widgets/canvas.h"
#include "engine/widgets/image.h"
#include "engine/widgets/label.h"
#include "side_by_side.h"

#include <fmt/format.h>

using namespace engine;

namespace
{
// What a frame may take at 60 frames a second, about 16.7 ms. The costs of tasks and tweens are
// also printed as a share of it.
constexpr double FrameMilliseconds = 1000.0 / 60;
constexpr int Sprites = 250;
constexpr int Widgets = 60; // every fourth is a text
constexpr int Moving = 200;

Vec2 PlaceOf(int i)
{
    return {-4.8f + static_cast<float>(i % 17) * 0.6f, -9.0f + static_cast<float>(i / 17) * 0.95f};
}

// Twelve columns from the top left, in the canvas's units. Widget 59, the last, falls in column 11
// of row 4, at (477, 560).
Vec2 WidgetPlaceOf(int i)
{
    return {-480.0f + static_cast<float>(i % 12) * 87, 880.0f - static_cast<float>(i / 12) * 80};
}

// The fastest of 20 rounds, as disturbances can only add time. The work runs 20 times on the same
// state, so it must either clean up after itself or bear being repeated.
double Milliseconds(const std::function<void()>& work)
{
    double best = 1e9;
    for (int round = 0; round < 20; round++)
    {
        auto start = std::chrono::steady_clock::now();
        work();
        std::chrono::duration<double, std::milli> taken = std::chrono::steady_clock::now() - start;
        best = std::min(best, taken.count());
    }
    return best;
}

Sprite Bubble(int i)
{
    return Sprite(std::string("bubbles/") + BubbleColours[i % BubbleColours.size()]);
}

// The picture that MeasureFrame draws: sprites in the scene, then widgets under a canvas. The
// first 200 of the 250 sprites move and the other 50 stand still. The caller has to stop the
// tweens, since they loop without end.
void FillScene(Scene& scene)
{
    scene.Run();
    SceneObject::Create("Camera", scene).Add<Camera>();
    for (int i = 0; i < Sprites; i++)
    {
        auto& object = SceneObject::Create("Sprite", scene);
        object.Add<SpriteRenderer>().SetSprite(Bubble(i));
        object.SetPosition(PlaceOf(i));
        // Up by 0.1 from where the sprite stands, and back again. Being endless, the tweens are
        // still at work in the last measured frame, however long the rounds take.
        if (i < Moving)
            Move(object, {0, 0.1f}, 0.2f).Relative().Loops(Endless, Loop::Yoyo);
    }
    auto& canvas = SceneObject::Create("Canvas", scene);
    canvas.Add<Canvas>();
    for (int i = 0; i < Widgets; i++)
    {
        auto& object = SceneObject::Create("Widget", &canvas);
        object.SetPlacement({.position = WidgetPlaceOf(i), .size = {60, 60}});
        // Widgets 3, 7 and so on up to 59 become texts: 15 labels next to 45 images.
        if (i % 4 == 3)
            object.Add<Label>().SetText("12");
        else
            object.Add<Image>().SetSprite(Bubble(i));
    }
}

void MeasureFrame()
{
    Window window("Benchmark");
    Painter painter(window);
    Scene scene("Benchmark");
    FillScene(scene);
    auto textures = BubbleTextures(window);
    // Takes the centre of a picture and its size in pixels, and finds the top left corner that SDL
    // asks for.
    auto copy = [&](int i, Vec2 pixel, float size)
    {
        SDL_FRect box{pixel.x - size / 2, pixel.y - size / 2, size, size};
        SDL_RenderCopyExF(window.Renderer(), textures[i % textures.size()], nullptr, &box, 0, nullptr, SDL_FLIP_NONE);
    };
    double plain = MillisecondsPerFrame(
        window,
        [&](int frame)
        {
            SDL_SetRenderDrawColor(window.Renderer(), 0, 0, 0, 255);
            SDL_RenderClear(window.Renderer());
            // A unit of the scene is 50 pixels, with y turned round as SDL counts downwards. The
            // half pixel a frame keeps the pictures moving, as the tweens do in the engine's
            // scene.
            for (int i = 0; i < Sprites; i++)
                copy(i, Vec2{270, 480 - static_cast<float>(frame % 10) / 2} + Scaled(PlaceOf(i), {50, -50}), 60);
            // A unit of the canvas is half a pixel, so a widget of 60 units is copied at 30
            // pixels, and widget 0 at (-480, 880) has its centre at pixel (30, 40). Texts are
            // stood in for by pictures of the same size.
            for (int i = 0; i < Widgets; i++)
                copy(i, Vec2{270, 480} + Scaled(WidgetPlaceOf(i), {0.5f, -0.5f}), 30);
        });
    // The frame's number isn't needed: the tweens move the sprites. The whole step of the loop
    // counts here, not just the drawing.
    double ours = MillisecondsPerFrame(window,
                                       [&](int)
                                       {
                                           FrameLoop::Step();
                                           DrawScenes(painter);
                                       });
    fmt::print("A frame of {} sprites, {} widgets, {} tweens: {:.2f} ms, plain copies {:.2f} ms, ratio {:.2f}\n",
               Sprites, Widgets, Moving, ours, plain, ours / plain);
    // The yoyo tweens never end by themselves, so they are stopped while the scene with their
    // objects still exists.
    Tweens::KillAll();
}

// A long list scrolls past, and each of its texts changes: what lies outside the view should cost next to nothing.
void MeasureTexts()
{
    constexpr int Texts = 500;
    Window window("Benchmark");
    Painter painter(window);
    Scene scene("Benchmark");
    scene.Run();
    SceneObject::Create("Camera", scene).Add<Camera>();
    auto& canvas = SceneObject::Create("Canvas", scene);
    canvas.Add<Canvas>();
    std::vector<Label*> labels;
    for (int i = 0; i < Texts; i++)
    {
        auto& object = SceneObject::Create("Text", &canvas);
        // One text for every 100 units downwards, from 900 to -49000. Those from 900 to -900 are
        // the 19 that the printed line speaks of.
        object.SetPlacement({.position = {0, 900.0f - static_cast<float>(i) * 100}, .size = {800, 60}});
        labels.push_back(&object.Add<Label>());
    }
    double taken = MillisecondsPerFrame(window,
                                        [&](int frame)
                                        {
                                            // The number differs from that of the frame before, so
                                            // no label is given the text it already has. The
                                            // labels far below the view are set as well.
                                            for (Label* label : labels)
                                                label->SetText(fmt::format("The player in place {}", frame % 100));
                                            DrawScenes(painter);
                                        });
    fmt::print("{} texts that change in every frame, 19 of them in view: {:.2f} ms a frame\n", Texts, taken);
}

void MeasureTasks()
{
    constexpr int Tasks = 10'000;
    auto wait = []() -> Task<> { co_await NextFrame(); };
    double taken = Milliseconds(
        [&]
        {
            // Starting the tasks and the update that follows are timed together, so the figure
            // covers a task's whole life and not just its wait.
            for (int i = 0; i < Tasks; i++)
                Forget(wait());
            Waits::RunUpdate();
        });
    fmt::print("{} tasks that wait one frame: {:.2f} ms, {:.2f} of a frame\n", Tasks, taken, taken / FrameMilliseconds);
}

void MeasureTweens()
{
    constexpr int Tweening = 10'000;
    Scene scene("Benchmark");
    scene.Run();
    std::vector<SceneObject*> objects;
    for (int i = 0; i < Tweening; i++)
        objects.push_back(&SceneObject::Create("Object", scene));
    double started = Milliseconds(
        [&]
        {
            // Each round starts from nothing. Without this, 20 rounds would pile up 200,000
            // tweens, and those left at the end would spoil the measurement below.
            Tweens::KillAll();
            for (SceneObject* object : objects)
                Move(*object, {1, 1}, 1000);
        });
    double taken = Milliseconds(
        [&]
        {
            // No frame loop runs here, so the clock is moved on by hand. Twenty rounds come to a
            // third of a second, far less than the 1000 that the tweens last, so their number
            // stays the same throughout.
            Time::Now += 1.0 / 60;
            Tweens::Update();
        });
    fmt::print("{} tweens: {:.2f} ms a frame, {:.2f} of a frame; starting them {:.2f} ms\n", Tweening, taken,
               taken / FrameMilliseconds, started);
    Tweens::KillAll();
}
}

int main()
{
    SetAssetsFolder(VELMORA_ASSETS);
    // This has to come before the first window, since SDL reads the driver's name when its video
    // starts.
    DrawOffscreen();
    MeasureTasks();
    MeasureTweens();
    MeasureFrame();
    MeasureTexts();
}
