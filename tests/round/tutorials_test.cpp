#include "round/tutorials/level_lessons.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
class LevelTutorials : public testing::Test
{
protected:
    // The lesson that lies over the level now, by its template's name.
    static std::string Lesson()
    {
        for (auto* root : Scene::Newest().Roots())
            if (root->Get<BaseTutorialView>())
                return root->Name().substr(0, root->Name().find('('));
        return "";
    }
};

TEST_F(LevelTutorials, FirstLevels)
{
    Player player(1);
    player.knowsTheGame = false;
    player.WaitForTurn();
    for (int i = 0; i < 4; i++)
    {
        player.Wait(0.8);
        player.KeepPicture(fmt::format("lesson1_{}", i));
    }
    EXPECT_EQ(Lesson(), "AimLesson");
    player.Shoot({4, -3});
    player.Wait(1);
    player.KeepPicture("lesson1_4");
    player.WaitForTurn();
    player.Wait(1);
    player.KeepPicture("lesson1_5");
    player.ShootWell();
    player.WaitForTurn();
    player.Wait(1);
    player.KeepPicture("lesson1_6");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(LevelTutorials, Second)
{
    Player player(2);
    player.knowsTheGame = false;
    player.WaitForTurn();
    for (int i = 0; i < 3; i++)
    {
        player.Wait(0.8);
        player.KeepPicture(fmt::format("lesson2_{}", i));
    }
    EXPECT_EQ(Lesson(), "BounceLesson");
    player.PressAt({0, 2});
    player.Wait(0.5);
    player.KeepPicture("lesson2_3");
    player.MoveTo({-4, -3});
    player.Wait(0.5);
    player.KeepPicture("lesson2_4");
    player.MoveTo({0, 2});
    player.Wait(0.5);
    player.KeepPicture("lesson2_5");
    player.Release();
    player.Wait(3);
    player.KeepPicture("lesson2_6");
    player.PressAt({4, -3});
    player.Wait(0.5);
    player.Release();
    player.Wait(1);
    player.KeepPicture("lesson2_7");
    player.WaitForTurn();
    EXPECT_THAT(player.errors, testing::IsEmpty());
}

TEST_F(LevelTutorials, Popups)
{
    for (int level : {11, 14, 18, 35, 45, 48, 62})
    {
        Player player(level);
        player.knowsTheGame = false;
        player.WaitFor([&] { return player.Sees("Got it!"); });
        player.Wait(1);
        player.KeepPicture(fmt::format("popup_{}", level));
        EXPECT_FALSE(player.IsTurn());
        player.Press("Got it!");
        player.WaitForTurn();
        EXPECT_THAT(player.errors, testing::IsEmpty());
    }
}

TEST_F(LevelTutorials, Third)
{
    Player player(3);
    player.knowsTheGame = false;
    player.WaitForTurn();
    player.Wait(0.8);
    player.KeepPicture("lesson3_0");
    EXPECT_EQ(Lesson(), "SwapLesson");
    player.Tap({2.3f, -7});
    player.Wait(1);
    player.KeepPicture("lesson3_1");
    EXPECT_EQ(Lesson(), "");
    player.Shoot({0, 0});
    player.Wait(1);
    player.WaitForTurn();
    player.Wait(1);
    player.KeepPicture("lesson3_2");
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
