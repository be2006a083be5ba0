#include "engine/physics/collider.h"
#include "engine/scene/scene.h"
#include "grid/bubble_grid_utils.h"
#include "grid/scene_names.h"
#include "grid/views/bubble_view.h"
#include "shooting/behaviours/bubble_grid_adjuster.h"
#include "tests/grid/test_level.h"

#include <gmock/gmock.h>

using namespace velmora;

namespace
{
class Snapping : public testing::Test
{
protected:
    Snapping()
    {
        scene.Run();
        for (Vec2Int cell : {Vec2Int{0, 0}, {1, 0}, {2, 0}, {0, 1}})
            views.Add(Make(level.Positions.WorldFromGridPosition(cell)), cell);
    }
    BubbleView& Make(Vec2 place)
    {
        auto& object = SceneObject::Create("Bubble", scene);
        object.SetPosition(place);
        object.SetLayer(Layers::BubbleGame);
        object.SetTag(std::string(Tags::Bubble));
        object.Add<CircleCollider>();
        auto& view = object.Add<BubbleView>();
        view.Construct({.Type = GridItemType::Blue}, GridItemIdFactory::Generate());
        return view;
    }
    // The cell that a shot ends in, touching the grid a little beside a cell's centre.
    std::string Snap(Vec2Int cell, Vec2 beside, AimingMode mode = AimingMode::ToFreePlace)
    {
        auto place = snapper.AdjustToGrid(level.Positions.WorldFromGridPosition(cell) + beside, mode);
        return place ? BubbleGridUtils::IdFromGridCoordinates(level.Positions.GridFromWorldPosition(*place)) : "none";
    }

    TestLevel level;
    BubbleViewsRepository views{level};
    Scene scene{"Level"};
    GridSnapper snapper{level.Positions, level};
    BubbleGridAdjuster adjuster{snapper, level.Positions, views};
};

TEST_F(Snapping, AShotTakesTheNearestFreeCellOfTheGrid)
{
    EXPECT_EQ(Snap({1, 1}, {0.1f, -0.1f}), "1_1");
    EXPECT_EQ(Snap({1, 1}, {-0.4f, -0.2f}), "1_1") << "its left neighbour is taken";
    EXPECT_EQ(Snap({0, 2}, {-0.3f, 0.1f}), "0_2");
    EXPECT_EQ(Snap({-1, 1}, {0.3f, 0}), "0_2") << "beyond the left edge is no cell";
    EXPECT_EQ(Snap({5, 5}, {}), "none");

    EXPECT_EQ(Snap({1, 1}, {0.3f, 0.2f}, AimingMode::ToBubble), "2_0");
    EXPECT_EQ(Snap({5, 5}, {}, AimingMode::ToBubble), "none");
}

TEST_F(Snapping, ABubbleAtRestIsPutIntoItsCell)
{
    Vec2 place = level.Positions.WorldFromGridPosition({1, 1});
    auto& shot = Make({});
    shot.Object().SetLayer(Layers::Default);
    auto settle = [&](Vec2 at, AimingMode mode)
    {
        shot.Object().SetPosition(at);
        return adjuster.Adjust(shot, mode);
    };
    EXPECT_EQ(settle(place + Vec2{0.2f, -0.1f}, AimingMode::ToFreePlace), (Vec2Int{1, 1}));
    EXPECT_LT(Distance(shot.Object().Position(), place), 0.01f);
    EXPECT_EQ(settle(place + Vec2{0.3f, 0.2f}, AimingMode::ToBubble), (Vec2Int{2, 0}));

    EXPECT_THAT([&] { settle({3, -8}, AimingMode::ToFreePlace); },
                testing::ThrowsMessage<std::runtime_error>("Failed adjust to grid: snap position not found, "
                                                           "localPosition=\"(3.00, -8.00)\", "
                                                           "aimingMode=\"ToFreePlace\""));
    // A bubble that is there but can't be touched, as while it flies away.
    auto& hidden = Make(place);
    hidden.Object().SetLayer(Layers::Detached);
    views.Add(hidden, {1, 1});
    EXPECT_THAT([&] { settle(place, AimingMode::ToFreePlace); },
                testing::ThrowsMessage<std::runtime_error>("Failed adjust to grid: coordinate is not empty, "
                                                           "coordinate=\"1_1\", aimingMode=\"ToFreePlace\""));
}
}
