/*
 * Checks two things one sees beside the grid's own play: that falling bubbles land within the
 * camera's view, and that the shooter's face follows the aim and is glad after a good shot. Both
 * tests play a level through Player and read positions or animation states from the scene.
 */
#include "tests/play/player.h"

#include "engine/animation/animator.h"
#include "engine/outside/files.h"
#include "grid/views/i_bubble_fall_animation.h"
#include "shooting/view/shooter_face.h"
#include "ui/canvas/camera_model.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(Scenery, WhatFallsLandsInSight)
{
    TemporaryFolder content; // something hangs on everything that pops
    WriteFolder(content.Path(), {{"hanging.json", R"({"shotsCount": 9, "goals": [{"LevelGoalType": "CleaAllBubbles"}],
        "failConditions": [{"LevelFailConditionType": "OutOfShots"}],
        "bubbles": "2,2,2,2,2,0,0,0,0,0,0,,0,,0,2,,2,,2,0,0,0,0,0,2,2,2,2,2"})"}});
    Player player(3, 7, {}, content.Path() / "hanging.json");
    player.WaitForTurn();
    std::vector<float> landings;
    player.Get<IBubbleFallAnimation>().BubbleFell.Add(&landings, [&](IBubbleView& bubble)
                                                      { landings.push_back(bubble.Object().Position().y); });
    for (int shot = 0; shot < 3; shot++)
    {
        player.ShootWell();
        player.WaitForTurn();
    }
    player.Wait(3);
    EXPECT_GT(landings.size(), 3u);
    // Half the view's height below zero is the lower edge for a camera centred on zero. With a
    // height of 20, each landing has to be above -10.
    EXPECT_THAT(landings, testing::Each(testing::Gt(-player.Get<CameraModel>().Main->GetView().Extent().y / 2)));
}
TEST(Scenery, TheShooterLooksWhereOneAimsAndIsGladOfAGoodShot)
{
    Player player(3);
    player.WaitForTurn();
    auto& face = Scene::Newest().FindFirst<ShooterFace>()->Object();
    auto look = [&](Vec2 target)
    {
        player.MoveTo(target);
        player.Wait(0.5);
        return face.Find("LeftEye/Pupil")->LocalPosition().x;
    };
    player.PressAt({0, 0});
    float left = look({-4, 1});
    EXPECT_GT(look({4, 1}), left + 0.03f);
    player.MoveTo({0, -9}); // thinks better of it
    player.Release();

    auto isGlad = [&] { return face.Get<Animator>()->CurrentState() == "Glad"; };
    // Not every shot has to please, so up to five are tried, and the loop ends at the first that
    // does.
    for (int shots = 0; shots < 5 && !isGlad(); shots++)
    {
        player.ShootWell();
        player.WaitForTurn();
        player.Wait(0.2);
    }
    EXPECT_TRUE(isGlad());
    player.WaitFor([&] { return !isGlad(); }, 5);
    EXPECT_THAT(player.errors, testing::ElementsAre());
}
}
}
