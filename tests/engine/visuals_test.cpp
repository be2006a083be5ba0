/*
 * Draws small scenes with the test painter and reads single pixels back, which shows what covers,
 * masks or hides what. Show puts boxes of one colour into the fixture's scene, DrawScenes draws
 * one frame through the cameras, and ColorAt takes a point in world units. The particle tests
 * build on the same fixture, but step time themselves in tenths of a second and look at the
 * particles' data as well as at pixels.
 */
#include "engine/base/log.h"
#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/tasks/time.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/line_renderer.h"
#include "engine/visuals/particle_system.h"
#include "engine/visuals/scene_drawing.h"
#include "engine/visuals/sorting_group.h"
#include "engine/visuals/sprite_mask.h"
#include "engine/visuals/sprite_renderer.h"
#include "engine/visuals/text_renderer.h"
#include "tests/engine/author.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
// Pictures of one colour are enough to see what covers what.
Sprite OneColour(Color color)
{
    // Begin clears the texture to the colour and nothing is drawn before End. Both must be over
    // before DrawScenes, which uses the same painter.
    auto texture = std::make_shared<RenderTexture>(Vec2Int{8, 8});
    TestPainter().Begin({}, color, texture.get());
    TestPainter().End();
    return Sprite(texture);
}

MATCHER_P(Looks, color, "")
{
    *result_listener << "which is " << arg.r << " " << arg.g << " " << arg.b;
    // The three differences are added up, so 0.05 is the leeway for the whole colour. Alpha isn't
    // compared.
    return std::abs(arg.r - color.r) + std::abs(arg.g - color.g) + std::abs(arg.b - color.b) < 0.05f;
}

// Fails while it draws itself or before, and leaves the painter with a look that nobody ends.
struct Faulty : Component, IVisual
{
    // False lets it fail in Draw, true already in BeginDraw with a look still open.
    bool atOnce = false;
    void BeginDraw(Painter& painter) override
    {
        if (!atOnce)
            return;
        painter.BeginLook({}, {0, 0, 0});
        throw std::runtime_error("no paint");
    }
    void Draw(Painter&) override { throw std::runtime_error("no brush"); }
};
const RegisterComponent<Faulty> RegisteredFaulty;

class Visuals : public testing::Test
{
protected:
    Visuals() { scene.Run(); }
    ~Visuals() override { ObjectLoop::DestroyPending(); }

    // A box reaches 1 unit to each side of its place, which is in world units even below a parent.
    SpriteRenderer& Show(Color color, Vec2 at, SceneObject* parent = nullptr)
    {
        auto& object = parent ? SceneObject::Create("Box", parent) : SceneObject::Create("Box", scene);
        object.SetPosition(at);
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.SetSprite(OneColour(color));
        renderer.SetSize(Vec2{2, 2});
        return renderer;
    }

    Painter& painter = TestPainter();
    Scene scene{"Visuals"};
    Camera& camera = SceneObject::Create("Camera", scene).Add<Camera>();
    const Color red{1, 0, 0}, green{0, 1, 0}, black{0, 0, 0};
};

TEST_F(Visuals, LayersGroupsAndMasks)
{
    // The layer decides before the order does: red wins although green has order 7.
    Show(red, {0, 0}).SetLayer("Animations");
    Show(green, {0, 0}).SetOrder(7);

    // The group's own renderer belongs to it, whichever component came first.
    auto& grouped = Show(red, {4, 0});
    // This order counts within the group only. Outside, the group's 1 stands against the green
    // box's 2, so green covers it.
    grouped.SetOrder(9);
    grouped.Object().Add<SortingGroup>().SetOrder(1);
    Show(green, {4, 0}).SetOrder(2);

    SceneObject::Create("Mask", scene).Add<SpriteMask>().SetSprite(OneColour(red)); // 0.08 wide
    // 25 times 0.08 makes 2 units, so the mask reaches from -5 to -3. The box at -3 reaches from
    // -4 to -2 and is seen from -4 to -3 only.
    scene.Find("Mask")->SetLocalScale(25);
    scene.Find("Mask")->SetPosition({-4, 0});
    Show(green, {-3, 0}).SetMaskInteraction(Masking::VisibleInside);
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(red));
    EXPECT_THAT(ColorAt({4, 0}), Looks(green));
    EXPECT_THAT(ColorAt({-3.5f, 0}), Looks(green));
    EXPECT_THAT(ColorAt({-2.5f, 0}), Looks(black));
}

TEST_F(Visuals, OnlyWhatIsActiveAndItsCameraShowsIsDrawn)
{
    Show(red, {0, 0}).Object().SetActive(false);
    Show(red, {3, 0}).SetEnabled(false);
    auto& lifted = Show(red, {-3, 0});
    // Layers aren't handed down: the green child stays on its own and is seen while its parent is
    // left out.
    lifted.Object().SetLayer(18);
    Show(green, {0, 0}, &lifted.Object());
    camera.SetLayers(~(1 << 18));
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(green));
    EXPECT_THAT(ColorAt({3, 0}), Looks(black));
    EXPECT_THAT(ColorAt({-3, 0}), Looks(black));

    camera.SetBackground(black);
    // Shows nothing but the lifted box and must leave the first camera's picture standing.
    SceneObject::Create("Above", scene).Add<Camera>().SetLayers(1 << 18);
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(green)) << "the second camera draws over the first";
    EXPECT_THAT(ColorAt({-3, 0}), Looks(red));
    EXPECT_EQ(Camera::Main(), &camera);
}

TEST_F(Visuals, APictureMayBeShownInPart)
{
    Author(Show(red, {0, 0}), R"({"fill": "Up", "fillAmount": 0.5})");
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, -0.5f}), Looks(red));
    EXPECT_THAT(ColorAt({0, 0.5f}), Looks(black));
}

TEST_F(Visuals, WhatCannotDrawItselfIsSwitchedOffAndTheRestIsSeen)
{
    std::string logged;
    LogListener listener([&](Severity, std::string_view line) { logged.append(line).append("\n"); });
    // Shares its object with a renderer, which must still be drawn when Faulty is switched off.
    auto& faulty = Show(red, {0, 0}).Object().Add<Faulty>();
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(red));
    EXPECT_FALSE(faulty.IsEnabled());

    faulty.atOnce = true;
    faulty.SetEnabled(true);
    // With a look left open the whole frame ends in an error. The component must be switched off
    // even so, or the next frame would fail as well.
    EXPECT_THROW(DrawScenes(painter), std::logic_error) << "this frame is lost";
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(red));
    EXPECT_EQ(logged, "Drawing Faulty of \"Box\": no brush\nDrawing Faulty of \"Box\": no paint\n");
}

TEST_F(Visuals, ATextMindsMasksAndLayersLikeASprite)
{
    // A letter that is all ink in its middle.
    auto& text = SceneObject::Create("Points", scene).Add<TextRenderer>();
    // At this size the stroke covers the middle of the picture, the one point that ink reads.
    Author(text, R"({"text": "|", "style": {"size": 1800, "color": "#00ff00", "minSize": 10}})");
    auto ink = [&]
    {
        DrawScenes(painter);
        return ColorAt({0, 0});
    };
    EXPECT_THAT(ink(), Looks(green));
    text.SetMaskInteraction(Masking::VisibleInside);
    EXPECT_THAT(ink(), Looks(black));
    // It has no picture set and still covers the middle.
    SceneObject::Create("Mask", scene).Add<SpriteMask>();
    EXPECT_THAT(ink(), Looks(green));
    text.SetMaskInteraction(Masking::VisibleOutside);
    EXPECT_THAT(ink(), Looks(black));
    text.SetMaskInteraction(Masking::None);
    Show(red, {0, 0}).SetOrder(1);
    EXPECT_THAT(ink(), Looks(red));
    text.SetOrder(2);
    EXPECT_THAT(ink(), Looks(green));
}

TEST_F(Visuals, ACameraFilmsForASprite)
{
    // Far outside the first camera's view, so red reaches the middle only by way of the film.
    Show(red, {100, 100});
    auto& film = SceneObject::Create("Film", scene).Add<Camera>();
    film.Object().SetPosition({100, 100});
    film.SetSize(1);
    film.SetTarget(std::make_shared<RenderTexture>(Vec2Int{64, 64}));
    auto& screen = Show(green, {0, 0});
    // The film camera was made after the main one, yet its target must be filled before the main
    // camera shows it in the same DrawScenes.
    screen.SetSprite(Sprite(film.Target()));
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(red));
    // Pixels count upwards, so the window's full height is the upper edge, 9.6 units above the
    // middle.
    EXPECT_NEAR(camera.ScreenToWorld(TestWindow().Pixels()).y, 9.6f, 1e-3);
    // A size of 1 is half the height seen, so one unit from the middle is the edge of the 64
    // pixels. The target counts here, not the window.
    EXPECT_NEAR(film.WorldToScreen({101, 101}).x, 64, 1e-3);
}
TEST_F(Visuals, ALineHasAMiddleOrIsMadeOfPictures)
{
    auto& line = SceneObject::Create("Line", scene).Add<LineRenderer>();
    line.Object().SetPosition({3, 3}); // its points are the world's all the same
    line.SetPosition(1, {4, 0});
    line.SetWidth(1, 1);
    line.SetColors(red, red);
    Author(line, R"({"middleColor": "#00ff00"})");
    DrawScenes(painter);
    // A width of 1 reaches 0.5 to each side: 0.4 still has the edge's colour, 0.7 is outside.
    EXPECT_THAT(ColorAt({2, 0}), Looks(green));
    EXPECT_THAT(ColorAt({2, 0.4f}), Looks(red));
    EXPECT_THAT(ColorAt({2, 0.7f}), Looks(black));

    // Pictures now stand at 2 and 4 with a gap at 3. The name leads to no picture, so the test
    // only asks that something is drawn.
    Author(line, R"({"picture": "tests/no such picture", "spacing": 2})");
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({2, -0.4f}), testing::Not(Looks(black)));
    EXPECT_THAT(ColorAt({3, 0}), Looks(black));
    EXPECT_THAT(ColorAt({4, -0.4f}), testing::Not(Looks(black)));
}

class Particles : public Visuals
{
protected:
    ParticleSystem& MakeSystem(std::string_view fields)
    {
        auto& object = SceneObject::Create("Particles", scene);
        // Switched off until the fields are set, so that the system awakes with them and not with
        // its defaults.
        object.SetActive(false);
        auto& system = object.Add<ParticleSystem>();
        Author(system, fields);
        object.SetActive(true);
        return system;
    }

    void Run(float seconds)
    {
        Time::Delta = 0.1f;
        // Stops at 0.01 and not at 0, as taking away 0.1 again and again may leave a tiny rest
        // that would cost an extra step.
        for (; seconds > 0.01f; seconds -= Time::Delta)
            ObjectLoop::RunUpdates();
    }
};

TEST_F(Particles, ComeByRateAndInBurstsAndEnd)
{
    // A second at rate 10 gives 10 particles and the burst adds 20. After 0.4 seconds 4 are born,
    // after 0.5 it is 5 + 20, in the end 30. The leeway of 1 allows for where in a step a birth
    // falls.
    auto& system =
        MakeSystem(R"({"duration": 1, "rate": 10, "lifetime": 0.5, "bursts": [{"time": 0.45, "count": 20}]})");
    int born = 0, died = 0;
    system.ParticleBorn.Add(&born, [&](const Particle&) { born++; });
    system.ParticleDied.Add(&died, [&](const Particle&) { died++; });
    Run(0.4f);
    EXPECT_NEAR(born, 4, 1);
    Run(0.1f);
    EXPECT_NEAR(born, 25, 1);
    Run(0.6f);
    // At 1.1 seconds nothing new comes, but what was born in the last half second still lives.
    EXPECT_FALSE(system.IsPlaying());
    EXPECT_TRUE(system.IsAlive());
    Run(0.6f);
    EXPECT_FALSE(system.IsAlive());
    EXPECT_NEAR(born, 30, 1);
    EXPECT_EQ(died, born);
}

TEST_F(Particles, FollowTheirSpace)
{
    constexpr auto Fields = R"({"bursts": [{"count": 1}], "speed": 0})";
    auto& local = MakeSystem(Fields);
    auto& world = MakeSystem(Fields);
    auto& custom = MakeSystem(Fields);
    auto& grid = SceneObject::Create("Grid", scene);
    // Set before the first Run, in which the particles are born and take their place.
    world.SetSpace(ParticleSpace::World);
    custom.SetSpace(ParticleSpace::Custom, &grid);
    for (auto* system : {&local, &world, &custom})
        system->Object().SetPosition({1, 0});
    Run(0.1f);
    grid.SetPosition({0, 5});
    for (auto* system : {&local, &world, &custom})
        system->Object().SetPosition({2, 0});
    // All were born at (1, 0). The local one follows its system, the one in the world stays, and
    // the custom one moves with the grid by (0, 5).
    EXPECT_EQ(local.ToWorld(local.Particles().at(0)), (Vec2{2, 0}));
    EXPECT_EQ(world.ToWorld(world.Particles().at(0)), (Vec2{1, 0}));
    EXPECT_EQ(custom.ToWorld(custom.Particles().at(0)), (Vec2{1, 5}));
}

TEST_F(Particles, BurstWhereAnotherDies)
{
    auto& rocket =
        MakeSystem(R"({"bursts": [{"count": 1}], "speed": 10, "direction": 0, "spread": 0, "lifetime": 0.4})");
    // Only the rocket's death starts it. Zero speed and a long life keep the sparks where they
    // were born.
    auto& sparks = MakeSystem(R"({"playOnAwake": false, "bursts": [{"count": 5}], "speed": 0, "lifetime": 9})");
    rocket.AddDeathEmitter(sparks);
    Run(0.3f);
    EXPECT_EQ(sparks.Particles().size(), 0u);
    Run(0.3f);
    ASSERT_EQ(sparks.Particles().size(), 5u);
    // Speed 10 for 0.4 seconds makes 4 units. The leeway is needed because the rocket flies a
    // whole unit in one step.
    EXPECT_NEAR(sparks.ToWorld(sparks.Particles()[0]).x, 4, 0.6f);
}

TEST_F(Particles, ChangeOverTheirLife)
{
    MakeSystem(R"({"bursts": [{"count": 1}], "speed": 0, "size": 2, "lifetime": 1,
        "sizeOverLife": [[0, 1], [0.5, 1], [0.6, 0.2]], "colorOverLife": [[0, "#ff0000"], [1, "#00ff00"]]})");
    Run(0.1f);
    DrawScenes(painter);
    // The colour puts the particle at 0.05 of its life, half a step behind the 0.1 seconds run.
    // Its size is still 2, which reaches to 1.
    EXPECT_THAT(ColorAt({0.8f, 0}), Looks(Color{0.95f, 0.05f, 0}));
    Run(0.6f);
    DrawScenes(painter);
    // At 0.65 of its life the size is down to 0.2 * 2 = 0.4 and reaches to 0.2 only; the last
    // key's value holds after 0.6.
    EXPECT_THAT(ColorAt({0.8f, 0}), Looks(black));
    EXPECT_THAT(ColorAt({0, 0}), Looks(Color{0.35f, 0.65f, 0}));
}
}
}
