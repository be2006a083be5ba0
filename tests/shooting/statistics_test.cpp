#include "engine/scene/scene.h"
#include "engine/time/clock.h"
#include "grid/bubble_events.h"
#include "grid/views/bubble_view.h"
#include "shooting/statistics/bubbles_counter_model.h"

#include <gtest/gtest.h>

using namespace velmora;
using enum GridItemType;

namespace
{
TEST(ShotStatistics, CountWhatEachShotDid)
{
    Scene scene("Level");
    scene.Run();
    IBubblePopController pops;
    auto owner = Make<BubblesCounterModel>(pops);
    auto& counter = *owner;
    counter.InitializeLevel();
    auto pop = [&](GridItemType type, bool isForced)
    {
        auto& view = SceneObject::Create("Bubble", scene).Add<BubbleView>();
        view.Construct({.Type = type}, {});
        pops.BubblePopped(view, isForced);
    };

    pop(Red, false);
    counter.FiredBubblesCount++;
    EXPECT_FALSE(counter.IsLastBubbleFromShooterFired()) << "it still flies";
    MessageDispatcher::SendMessageData(BubbleEvents::FiredBubble, Red);
    EXPECT_TRUE(counter.IsLastBubbleFromShooterFired());
    for (auto type : {Red, Red, Red, Rock})
        pop(type, false);
    for (auto type : {Blue, Blue, Green})
        pop(type, true);
    EXPECT_EQ(counter.LastMoveBubblesPopped(), 3) << "obstacles don't count";
    EXPECT_EQ(counter.LastMoveBubblesFell(), 3);
    EXPECT_EQ(counter.GetBubblesFallen(1, {Blue}), 2);
    EXPECT_EQ(counter.GetBubblesPopped(1, {Blue}), 0);
    EXPECT_EQ(counter.TotalBubblesPopped(), 4);

    counter.FiredBubblesCount++;
    EXPECT_EQ(counter.LastMoveBubblesPopped(), 0);
    EXPECT_FALSE(counter.IsLastBubbleFromShooterFired());
    owner.reset();
    EXPECT_FALSE(MessageDispatcher::HasListeners(BubbleEvents::FiredBubble));
}
}
