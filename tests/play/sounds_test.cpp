#include "tests/play/player.h"

#include "engine/loop/frame_loop.h"
#include "engine/sound/audio_source.h"

#include <gmock/gmock.h>

#include <set>

namespace velmora
{
namespace
{
using testing::Contains;
using testing::StartsWith;

// Notes every clip that is played in the scene.
class Ear
{
public:
    Ear() { FrameLoop::Ended.Add(this, &Ear::Listen); }
    ~Ear() { FrameLoop::Ended.Remove(this, &Ear::Listen); }

    std::set<std::string> Take() { return std::exchange(_heard, {}); }

private:
    void Listen()
    {
        for (auto& root : Scene::Newest().Roots())
            for (auto* source : root->GetAllInChildren<AudioSource>())
                if (source->IsPlaying())
                    _heard.insert(source->Clip().Name());
    }

    std::set<std::string> _heard;
};

TEST(Hearing, AShotIsHeardAllTheWayAndMusicUntilTheEnd)
{
    Player player(1);
    Ear ear;
    player.WaitForTurn();
    EXPECT_THAT(ear.Take(), Contains(StartsWith("music/level_")));
    player.Tap({0.9f, -6.9f});
    player.WaitForTurn();
    EXPECT_THAT(ear.Take(), Contains("switching_bubbles"));

    player.Shoot({-5, 0});
    player.PlayUntilTheEnd([&] { player.ShootWell(); });
    EXPECT_THAT(ear.Take(), testing::IsSupersetOf({"bubble_shoot", "gift_reward_box_opens", "bubble_bounce",
                                                   "bubble_pop_1", "bubble_fall", "bubble_land"}));
    player.Press("Continue");
    player.WaitForTurn();
    ear.Take();
    player.PlayUntilTheEnd([&] { player.Shoot({4.8f, -4}); });
    player.Wait(0.5);
    EXPECT_THAT(ear.Take(), Contains("level_lose"));
    player.Wait(0.5);
    EXPECT_THAT(ear.Take(), testing::Not(Contains(StartsWith("music/"))));
    EXPECT_THAT(player.errors, testing::ElementsAre());
}
}
}
