/*
 * Follows a touch on its way to a shot. Two tests ask the calculator directly for the points of
 * the line and its turns at the walls; the others hang bubbles, start the level and move the
 * finger with Touch, Drag and Lift, then look at the aim model or at where the bubble landed.
 * Shots need time to fly, so frames are played before the result is read. Debug flags and the
 * input instance are global and are set back by the tests that change them.
 */
#include "engine/widgets/label.h"
#include "grid/views/bubble_debug_util.h"
#include "shooting/aim/aim_input.h"
#include "shooting/aim/aim_limiter.h"
#include "shooting/aim/aim_line_debug_util.h"
#include "tests/shooting/shooting_range.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
using enum GridItemType;

// The points come from float arithmetic, so they are compared by distance and not for equality.
MATCHER_P(IsNear, expected, "")
{
    return Distance(arg, expected) < 0.001f;
}

class Aim : public ShootingRange
{
protected:
    IAimModel& aim = Get<IAimModel>();
    Vec2 shooter = Get<IBubbleShooterController>().FrontBubblePosition().value();
};

// The walls' inner sides are at -5 and 5, a shot's radius is 0.4, the bubble's 0.5.
TEST_F(Aim, TheWayOfAShotTurnsAtTheWalls)
{
    Hang({"..........", "....R...."});
    Vec2 bubble = Cell(4, 1);
    struct Case
    {
        const char* what;
        Vec2 start, touch;
        int reflections;
        std::vector<Vec2> points;
    };
    // A shot's middle turns at 5 - 0.4 = 4.6 and stops 0.4 + 0.5 = 0.9 from the bubble's. Start
    // and bubble are both in the middle, so the way by the wall turns at half the height: for a
    // bubble at height 6 that would be (-4.6, 0). With -1 reflections the line may turn, with 0 it
    // ends at the first wall.
    for (auto& [what, start, touch, reflections, points] : {
             Case{"straight up", {0, -6}, {0, 0}, -1, {{0, -6}, bubble - Vec2{0, 0.9f}}},
             Case{"off the left wall",
                  {0, -6},
                  {-4.6f, -6 + (bubble.y + 6) / 2},
                  -1,
                  {{0, -6},
                   {-4.6f, -6 + (bubble.y + 6) / 2},
                   bubble - Vec2{4.6f, (bubble.y + 6) / 2}.Normalized() * 0.9f}},
             Case{"not allowed to turn", {0, -6}, {-4.6f, 0}, 0, {{0, -6}, {-4.6f, 0}}},
             Case{"into the open", {0, -6}, {0, -7}, -1, {{0, -6}, {0, -25.2f}}},
             Case{"nowhere", {0, -6}, {0, -6}, -1, {{0, -6}, {0, -6}}},
         })
    {
        SCOPED_TRACE(what);
        AimLimiterModel limiter{reflections};
        AimLinePointsCalculator calculator(limiter, Get<IBubbleGameSettings>(), Get<IDynamicBubbleGameSettings>());
        // The point put in beforehand shows that Calculate replaces what the list held and doesn't
        // add to it.
        std::vector<Vec2> way{{9, 9}};
        calculator.Calculate(start, touch, way);
        ASSERT_EQ(way.size(), points.size());
        for (std::size_t i = 0; i < way.size(); i++)
            EXPECT_THAT(way[i], IsNear(points[i]));
    }
}

TEST_F(Aim, ALevelAimComesToAnEnd)
{
    AimLimiterModel limiter{AimLimiterModel::Unlimited};
    AimLinePointsCalculator calculator(limiter, Get<IBubbleGameSettings>(), Get<IDynamicBubbleGameSettings>());
    std::vector<Vec2> way;
    // A level line gains no height and would go from wall to wall for ever. It is cut at 14
    // points: the start and 13 turns. The first turn is on the right, so every odd one is, and the
    // last lies at 4.6.
    calculator.Calculate({0, -6}, {1, -6}, way);
    EXPECT_EQ(way.size(), 14u);
    EXPECT_THAT(way.back(), IsNear(Vec2{4.6f, -6}));
}

TEST_F(Aim, FollowsTheFingerALittleLess)
{
    Hang({"RRRRRRRRRR"});
    Start();
    Touch({-2, 0});
    EXPECT_THAT(aim.TouchPosition(), IsNear(Vec2{-2, 0}));
    // The aim moves nine tenths of the finger's way from where the touch began. From (-2, 0) to
    // (2, 1) that is -2 + 0.9 * 4 = 1.6 and 0.9 * 1 = 0.9.
    Drag({2, 1});
    EXPECT_THAT(aim.TouchPosition(), IsNear(Vec2{1.6f, 0.9f}));
    Drag({2, -9});
    EXPECT_FALSE(aim.IsAiming()) << "below the panel";
    Drag({0, 0});
    EXPECT_THAT(aim.TouchPosition(), IsNear(Vec2{0, 0})) << "the first place after it came back";
    // The start at -2 still holds after the detour: -2 + 0.9 * 3 = 0.7.
    Drag({1, 0});
    EXPECT_THAT(aim.TouchPosition(), IsNear(Vec2{0.7f, 0})) << "the touch began at -2";
}

TEST_F(Aim, OnlyLiftingTheFingerWithATargetShoots)
{
    Start();
    // The count runs on through the whole test, so a shot wrongly fired in one case would show in
    // those after it. The second played first lets a late shot be counted.
    auto fired = [this]
    {
        FrameLoop::Play(1);
        return Get<BubblesCounterModel>().FiredBubblesCount;
    };
    Touch({0, 0});
    Lift();
    EXPECT_EQ(fired(), 0) << "there is nothing to hit";

    Hang({"RRRRRRRRRR"});
    Touch({0, 0});
    Drag({0, -9});
    Lift();
    EXPECT_EQ(fired(), 0) << "the finger had left the panel";

    Touch({0, 0});
    // The lock is held just while the finger is lifted and is gone before the next touch, which
    // must not fail because of it.
    auto lock = Get<BubbleLevelInteractionModel>().LockInteraction();
    Lift();
    lock.Dispose();
    EXPECT_EQ(fired(), 0) << "the level had taken over";

    Touch({0, 0});
    Input::CancelTouches();
    EXPECT_EQ(fired(), 0) << "the game went to the background";

    Touch({0, 0});
    Lift();
    EXPECT_EQ(fired(), 1);
}

TEST_F(Aim, AnswersToTheGamesInput)
{
    struct Bot : GameInput
    {
        Vec2 MousePosition() const override { return finger; }
        bool GetKey(Key key) const override { return key == Key::LeftMouse; }
        Vec2 finger;
    };
    Hang({"RRRRRRRRRR"});
    Start();
    auto bot = std::make_shared<Bot>();
    // The game reads the finger in screen coordinates, while the aim is checked in those of the
    // world.
    bot->finger = Get<CameraModel>().Main->WorldToScreen({1, 2});
    auto player = std::exchange(GameInput::Instance, bot);
    FrameLoop::Step();
    EXPECT_THAT(aim.TouchPosition(), IsNear(Vec2{1, 2}));
    GameInput::Instance = player;
}

TEST_F(Aim, ShowsDevelopersHowItChooses)
{
    Hang({"RRRRRRRRRR"});
    Start();
    // The flags are on only while the touch draws its labels, so nothing is drawn for other tests.
    AimLineDebugUtil::DebugEnabled = BubbleDebugUtil::DebugEnabled = true;
    Touch(Cell(2, 1));
    AimLineDebugUtil::DebugEnabled = BubbleDebugUtil::DebugEnabled = false;

    auto texts = [&]
    {
        std::vector<std::string> texts;
        for (auto* object : Scene::Newest().Roots())
            if (object->Name() == "AimLineDebugUtil")
                for (auto* label : object->GetAllInChildren<Label>())
                    texts.push_back(label->Text());
        return texts;
    };
    auto places = texts();
    ASSERT_GE(places.size(), 3u) << "the shot, the cell it goes to and its neighbours";
    // Being found at 0 means that the label begins with the cell's place, written with two
    // decimals.
    EXPECT_EQ(places[1].find(fmt::format("({:.2f}, {:.2f})", Cell(2, 1).x, Cell(2, 1).y)), 0u) << places[1];
    Lift();
    EXPECT_EQ(texts().size(), 1u);
}

TEST_F(Aim, DevelopersCanNumberTheCells)
{
    auto& bubbles = Get<BubbleLevel>().BubbleContainer();
    BubbleDebugUtil::DrawGrid(*Scene::Newest().GetContainer());
    EXPECT_EQ(bubbles.Find("DebugGrid/4_1")->Position(), Cell(4, 1));
    FrameLoop::Step();
    // The second call takes the grid away again. The frame after it lets the removal take effect
    // before Find looks.
    BubbleDebugUtil::DrawGrid(*Scene::Newest().GetContainer());
    FrameLoop::Step();
    EXPECT_FALSE(bubbles.Find("DebugGrid"));
}

TEST_F(Aim, ASlipOfTheFingerDoesNotCount)
{
    Hang({"RRRRRRRRRR"});
    Start();
    // The aim rests on one cell for half a second and jumps to another just as the finger is
    // lifted. The model has already moved on, yet the bubble goes where the aim had rested.
    Touch(Cell(4, 1));
    FrameLoop::Play(0.5);
    Drag(Cell(6, 1));
    EXPECT_THAT(aim.AimTargetPosition().value(), IsNear(Cell(6, 1)));
    Lift();
    FrameLoop::Play(1);
    EXPECT_TRUE(Get<BubbleViewsRepository>().GetTop({4, 1}));

    Touch(Cell(2, 1));
    FrameLoop::Play(0.5);
    Drag(Cell(0, 1));
    // These 0.2 seconds on the new cell make the difference: the move now counts as meant.
    FrameLoop::Play(0.2);
    Lift();
    FrameLoop::Play(1);
    EXPECT_TRUE(Get<BubbleViewsRepository>().GetTop({0, 1})) << "that was meant";

    // The last argument makes this a mouse, whose final move counts even without a rest.
    Input::Press(Get<CameraModel>().Main->WorldToScreen(Cell(8, 1)), 0, true);
    FrameLoop::Play(0.5);
    Drag(Cell(6, 1));
    Lift();
    FrameLoop::Play(1);
    EXPECT_TRUE(Get<BubbleViewsRepository>().GetTop({6, 1})) << "a mouse doesn't slip";
}
}
}
