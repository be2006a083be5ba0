#include "shooting/view/bubble_shooter_shots_left_view.h"
#include "tests/shooting/shooting_range.h"

namespace velmora
{
namespace
{
class ShotsLeft : public ShootingRange
{
protected:
    ShotsLeft()
    {
        Hang({"BBBBBBBBBB"});
        level.Init(6, 0, {});
        Start();
    }
    // The number and how large it is at the moment.
    std::string Text() { return number.Text(); }
    bool IsPulsing() { return number.Object().LocalScale() != Vec2{1, 1}; }

    BubbleLevelModel& level = Get<BubbleLevelModel>();
    Label& number = *Scene::Newest().FindFirst<BubbleShooterShotsLeftView>(true)->Object().Get<Label>();
};

TEST_F(ShotsLeft, RemindWhenTheyAreFew)
{
    EXPECT_EQ(Text(), "6");
    level.IncrementShotsLeft();
    FrameLoop::Play(0.1);
    EXPECT_FALSE(IsPulsing());
    level.DecrementShotsLeft();
    Shoot(Cell(4, 1));
    EXPECT_EQ(Text(), "5");
    FrameLoop::Play(0.1);
    EXPECT_TRUE(IsPulsing());
    FrameLoop::Play(1);
    EXPECT_FALSE(IsPulsing());

    DeferredInvocation failing([] {}, false);
    Get<IBubbleLevelController>().LevelFailing(failing);
    Shoot(Cell(2, 1));
    FrameLoop::Play(0.1);
    EXPECT_EQ(Text(), "4");
    EXPECT_FALSE(IsPulsing()) << "no longer once the level has begun to fail";
}

TEST_F(ShotsLeft, CountUpWhenSomeAreWon)
{
    auto won = level.AddMovesWithLock(3);
    FrameLoop::Play(0.1);
    EXPECT_EQ(Text(), "6") << "they are still flying in";
    won->Dispose();
    EXPECT_EQ(Text(), "7");
    FrameLoop::Play(0.05);
    // More come while the first are counted.
    level.AddMovesWithLock(1)->Dispose();
    std::vector<std::string> shown{Text()};
    for (int frame = 0; frame < 60; frame++)
    {
        FrameLoop::Step();
        if (Text() != shown.back())
            shown.push_back(Text());
    }
    EXPECT_THAT(shown, testing::ElementsAre("7", "8", "9", "10"));
    EXPECT_FALSE(IsPulsing());
}
}
}
