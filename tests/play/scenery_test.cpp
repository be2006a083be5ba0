#include "tests/play/player.h"

#include "grid/views/i_bubble_fall_animation.h"
#include "ui/canvas/camera_model.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(Scenery, WhatFallsLandsInSight)
{
    Player player(3);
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
    EXPECT_THAT(landings, testing::Each(testing::Gt(-player.Get<CameraModel>().Main->GetView().Extent().y / 2)));
}
}
}
