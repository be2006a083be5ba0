/*
 * Plays levels through a simulated player who presses, drags, releases and waits, then checks
 * shots, bubbles, level and stars, or that the game raised no errors. A test builds a Player of
 * its own for a given level, and the game runs on only while the player waits. Screen::Size is
 * shared by all tests, so those that change it put the old value back.
 */
#include "tests/play/player.h"

#include "account/user_model.h"
#include "engine/drawing/screen.h"
#include "foundation/random/random_number_generator.h"
#include "grid/bubble_level.h"
#include "ui/canvas/camera_model.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(Playing, AShotFromTheFingerToTheFall)
{
    Player player(1);
    player.WaitForTurn();
    int bubbles = player.CountBubbles();
    int shots = player.ShotsLeft();
    player.KeepPicture("play_start");
    player.PressAt({-3, 4});
    player.MoveTo({-3, 3});
    player.Wait(0.2);
    player.KeepPicture("play_aim");
    player.MoveTo({-5, 0});
    player.Wait(0.2);
    player.KeepPicture("play_bounce");
    player.Release();
    // Twelve pictures 0.1 seconds apart follow the first 1.2 seconds after the release.
    for (int i = 0; i < 12; i++)
    {
        player.KeepPicture(fmt::format("play_shot_{:02}", i));
        player.Wait(0.1);
    }
    player.WaitForTurn();
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
    // Asks only for a change, so it holds whether the shot adds to the bubbles or brings some
    // down.
    EXPECT_NE(player.CountBubbles(), bubbles);
    player.KeepPicture("play_after");
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Playing, AWonLevelLeadsToTheNextAndALostOneBackToIt)
{
    Player player(1);
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    player.Wait(1);
    player.KeepPicture("play_won");
    player.Press("Continue");
    player.WaitForTurn();
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 2);
    EXPECT_EQ(player.Get<IUserModel>().UserStars(), 1);
    player.KeepPicture("play_next");

    // Firing at the same low spot on the right is meant to use up the shots without a win. Were
    // the level won after all, the check for level 2 below would fail.
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Wait(1);
    player.KeepPicture("play_lost");
    player.Press("Try again");
    player.WaitForTurn();
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 2);
    EXPECT_THAT(player.errors, testing::ElementsAre());
}

TEST(Playing, TheGridStaysUnderTheTopPanelInAnyWindow)
{
    Player player(1);
    player.WaitForTurn();
    auto belowTheTop = [&]
    {
        // Half the height of the view is its upper edge only as long as the camera is centred at
        // height 0.
        float top = player.Get<CameraModel>().Main->GetView().Extent().y / 2;
        return top - player.Get<BubbleLevel>().BubbleRoot().Position().y;
    };
    float before = belowTheTop();
    // The exchange sets the narrow window and hands back the old size for later.
    Vec2 usual = std::exchange(Screen::Size, {400, 960});
    player.Wait(0.1);
    EXPECT_NEAR(belowTheTop(), before, 0.01f);
    Screen::Size = usual;
    player.Wait(0.1);
    EXPECT_NEAR(belowTheTop(), before, 0.01f);
}

TEST(Playing, WhateverTheFingerDoesTheGameGoesOn)
{
    for (unsigned seed = 1; seed <= 5; seed++)
    {
        Player player(static_cast<int>(seed), seed);
        player.WaitForTurn();
        auto random = MakeSystemRandom(seed);
        // With -5 and 5, a random 0.25 gives -2.5.
        auto between = [&](double least, double most)
        { return static_cast<float>(std::lerp(least, most, random->NextDouble())); };
        auto anywhere = [&] { return Vec2{between(-5, 5), between(-9, 9)}; };
        for (int i = 0; i < 150; i++)
            switch (random->Next(6))
            {
            case 0:
                player.PressAt(anywhere());
                break;
            case 1:
                player.MoveTo(anywhere());
                break;
            case 2:
                player.Release();
                break;
            case 3:
                player.Tap({0, -7});
                break;
            case 4:
                player.Shoot(anywhere());
                break;
            case 5:
                player.Wait(between(0, 1));
                break;
            }
        // The last random step may have left the finger down.
        player.Release();
        // After 150 steps the level may be over, and then no turn comes but a window that can be
        // closed.
        player.WaitFor([&] { return player.IsTurn() || player.Sees("Close"); });
        EXPECT_THAT(player.errors, testing::ElementsAre()) << "seed " << seed;
    }
}

TEST(Playing, TheFingerAimsBesideTheFieldToo)
{
    Player player(1);
    Vec2 usual = std::exchange(Screen::Size, {1200, 600});
    player.WaitForTurn();
    int shots = player.ShotsLeft();
    // An x of 14 is far outside the -5 to 5 that the random test keeps to.
    player.Shoot({14, 2});
    EXPECT_EQ(player.ShotsLeft(), shots - 1);
    Screen::Size = usual;
}
}
}
