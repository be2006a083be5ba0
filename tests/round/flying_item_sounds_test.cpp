#include "engine/sound/audio_source.h"
#include "items/disco_ball/disco_ball_grid_item_pop_executor.h"
#include "tests/play/player.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
TEST(FlyingItemSounds, EndWithTheLastDiscoBall)
{
    Player player(1);
    player.WaitForTurn();
    auto countMusic = [&]
    {
        player.Wait(0.5);
        int count = 0;
        for (auto& root : Scene::Newest().Roots())
            for (auto* source : root->GetAllInChildren<AudioSource>())
                count += source->IsPlaying() && source->Clip().Name() == "disco_ball_loop";
        return count;
    };
    auto& balls = player.Get<DiscoBallGridItemPopExecutor>();
    balls.Released(GridItemType::Blue);
    balls.Released(GridItemType::Red);
    EXPECT_EQ(countMusic(), 1);
    balls.Collected(GridItemType::Blue);
    EXPECT_EQ(countMusic(), 1);
    balls.Collected(GridItemType::Red);
    EXPECT_EQ(countMusic(), 0);
    EXPECT_THAT(player.errors, testing::IsEmpty());
}
}
}
