/*
 * Checks that the bay shows the matching sprite for each palette, and that its parts cover a very
 * wide window without gaps.
 */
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
    // A missing set of palettes would otherwise pass, as the loop would have nothing to check.
    EXPECT_GE(times, 8);
    Camera::Main()->SetSize(60);
    KeepPicture("scenery_wide");
    EXPECT_EQ(Problems(), "");
}

TEST_F(Sceneries, ReachToTheEdgesOfAnyWindow)
{
    // 19.2 * 48 / 9 is 102.4, so the parts must reach beyond 51.2 on either side of the middle.
    constexpr float HalfOfThreeScreens = 19.2f * 48 / 9 / 2;
    std::vector<Rect> parts;
    for (auto* picture : Instantiate("Bay").GetAllInChildren<SpriteRenderer>())
        if (picture->GetSprite().Name().starts_with("level/bay"))
            parts.push_back(picture->Bounds());
    // Sorted by their left edges, neighbours in the list can be compared: each part must begin no
    // further right than the one before it ends.
    std::ranges::sort(parts, {}, &Rect::x);
    EXPECT_LT(parts.front().x, -HalfOfThreeScreens);
    EXPECT_GT(parts.back().Right(), HalfOfThreeScreens);
    for (std::size_t i = 1; i < parts.size(); i++)
        EXPECT_LE(parts[i].x, parts[i - 1].Right()) << "one sees through between them";
}
}
}
