#include "round/scenery/scenery.h"

#include "engine/visuals/sprite_renderer.h"
#include "tests/ui/stage.h"

#include <filesystem>

namespace velmora
{
namespace
{
class Sceneries : public Stage
{
};

// Look at them in build/scenery_NAME.png.
TEST_F(Sceneries, HaveAColourForEverything)
{
    auto& bay = Instantiate("Bay");
    auto& scenery = bay.Add<Scenery>();
    int times = 0;
    for (auto& file : std::filesystem::directory_iterator(VELMORA_ASSETS "/palettes"))
    {
        auto time = file.path().stem().string();
        scenery.Show(time);
        FrameLoop::Play(0.1);
        KeepPicture("scenery_" + time);
        EXPECT_EQ(bay.Get<SpriteRenderer>()->GetSprite().Name(), "level/bay:" + time);
        times++;
    }
    EXPECT_GE(times, 8);
    EXPECT_EQ(Problems(), "");
}
}
}
