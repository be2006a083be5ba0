#include "tests/ui/stage.h"

namespace velmora
{
namespace
{
// Who invites players into levels: build/level_characters.png.
TEST_F(Stage, ShowsWhoInvitesIntoLevels)
{
    Vec2 place{-260, 300};
    for (auto* name : {"ChefCharacter", "RatGumCharacter", "RatOilCharacter", "RatLemonadeCharacter"})
    {
        Instantiate(name, &frame->Object()).SetAnchoredPosition(place);
        place = place.x < 0 ? Vec2{260, place.y} : Vec2{-260, place.y - 500};
    }
    FrameLoop::Play(0.5);
    KeepPicture("level_characters");
    EXPECT_EQ(Problems(), "");
}
}
}
