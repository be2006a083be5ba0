/*
 * Checks that items flying at the same time share one looping sound. The test raises the begin and
 * end events of the executors itself and counts the sources in the newest scene that play the
 * clip. Two begins must give one loop, which lasts until the second end.
 */
#include "engine/sound/audio_source.h"
#include "items/butterfly/butterfly_grid_item_pop_executor.h"
#include "items/disco_ball/disco_ball_grid_item_pop_executor.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(FlyingItemSounds, EndWithTheLastOfTheirKind)
{
    Player player(1);
    player.WaitForTurn();
    auto expectOneLoop = [&](const char* clip, Event<GridItemType>& begins, Event<GridItemType>& ends)
    {
        SCOPED_TRACE(clip);
        auto count = [&]
        {
            player.Wait(1.5);
            int playing = 0;
            // The clip is read only from a source that is playing, since for a silent one the &&
            // stops before it.
            for (auto& root : Scene::Newest().Roots())
                for (auto* source : root->GetAllInChildren<AudioSource>())
                    playing += source->IsPlaying() && source->Clip().Name() == clip;
            return playing;
        };
        begins(GridItemType::Blue);
        begins(GridItemType::Red);
        EXPECT_EQ(count(), 1);
        ends(GridItemType::Blue);
        EXPECT_EQ(count(), 1);
        ends(GridItemType::Red);
        EXPECT_EQ(count(), 0);
    };
    auto& balls = player.Get<DiscoBallGridItemPopExecutor>();
    expectOneLoop("disco_ball_loop", balls.Released, balls.Collected);
    auto& butterflies = player.Get<ButterflyGridItemPopExecutor>();
    expectOneLoop("propeller_flying", butterflies.StartFly, butterflies.Collected);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
