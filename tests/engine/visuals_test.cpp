#include "engine/scene/object_loop.h"
#include "engine/scene/scene.h"
#include "engine/visuals/camera.h"
#include "engine/visuals/scene_drawing.h"
#include "engine/visuals/sorting_group.h"
#include "engine/visuals/sprite_mask.h"
#include "engine/visuals/sprite_renderer.h"
#include "tests/engine/test_window.h"

#include <gmock/gmock.h>

namespace engine
{
namespace
{
// Pictures of one colour are enough to see what covers what.
Sprite OneColour(Color color)
{
    auto texture = std::make_shared<RenderTexture>(Vec2Int{8, 8});
    TestPainter().Begin({}, color, texture.get());
    TestPainter().End();
    return Sprite(texture);
}

MATCHER_P(Looks, color, "")
{
    *result_listener << "which is " << arg.r << " " << arg.g << " " << arg.b;
    return std::abs(arg.r - color.r) + std::abs(arg.g - color.g) + std::abs(arg.b - color.b) < 0.05f;
}

class Visuals : public testing::Test
{
protected:
    Visuals() { scene.Run(); }
    ~Visuals() override { ObjectLoop::DestroyPending(); }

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
    Show(red, {0, 0}).SetLayer("Animations");
    Show(green, {0, 0}).SetOrder(7);

    // The group's own renderer belongs to it, whichever component came first.
    auto& grouped = Show(red, {4, 0});
    grouped.SetOrder(9);
    grouped.Object().Add<SortingGroup>().SetOrder(1);
    Show(green, {4, 0}).SetOrder(2);

    SceneObject::Create("Mask", scene).Add<SpriteMask>().SetSprite(OneColour(red)); // 0.08 wide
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
    lifted.Object().SetLayer(18);
    Show(green, {0, 0}, &lifted.Object());
    camera.SetLayers(~(1 << 18));
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(green));
    EXPECT_THAT(ColorAt({3, 0}), Looks(black));
    EXPECT_THAT(ColorAt({-3, 0}), Looks(black));

    SceneObject::Create("Above", scene).Add<Camera>().SetLayers(1 << 18);
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(green)) << "the second camera draws over the first";
    EXPECT_THAT(ColorAt({-3, 0}), Looks(red));
    EXPECT_EQ(Camera::Main(), &camera);
}

TEST_F(Visuals, ACameraFilmsForASprite)
{
    Show(red, {100, 100});
    auto& film = SceneObject::Create("Film", scene).Add<Camera>();
    film.Object().SetPosition({100, 100});
    film.SetSize(1);
    film.SetTarget(std::make_shared<RenderTexture>(Vec2Int{64, 64}));
    auto& screen = Show(green, {0, 0});
    screen.SetSprite(Sprite(film.Target()));
    DrawScenes(painter);
    EXPECT_THAT(ColorAt({0, 0}), Looks(red));
    EXPECT_NEAR(camera.ScreenToWorld(TestWindow().Pixels()).y, 9.6f, 1e-3);
    EXPECT_NEAR(film.WorldToScreen({101, 101}).x, 64, 1e-3);
}
}
}
