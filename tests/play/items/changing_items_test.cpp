/*
 * Plays items that change their type or colour while they hang, and looks at what is then seen and
 * what is left in the grid. The tests hang a picture made of letters, act through shots or by
 * calling a view, and let FrameLoop run before they compare types, sprite names and angles. Some
 * changes go on after the shot's own task, so a Wait for the shot is often followed by a Play.
 */
#include "grid/views/relocation.h"
#include "items/otter/otter_view.h"
#include "items/paint/paint_view.h"
#include "items/type_changers/grid_item_type_animator.h"
#include "tests/play/play_field.h"

#include "actions/paint/paint_available_colors_model.h"
#include "engine/tweens/tween.h"

// Items that become something else where they are.
namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using enum GridItemType;

class ChangingItems : public PlayField
{
protected:
    Task<> Change(IBubbleView& view, GridItemType type)
    {
        return view.Object().Require<GridItemTypeChangerView>().ChangeTypeAsync(type, {});
    }
    // The pictures of an item that can be seen.
    static std::vector<std::string> Pictures(const IBubbleView& view)
    {
        // The names keep the order in which the renderers are found. ElementsAre on them therefore
        // also fails when a sprite of the old look is left over, while Contains lets other sprites
        // be there.
        std::vector<std::string> names;
        for (auto* picture : view.Object().GetAllInChildren<SpriteRenderer>())
            names.push_back(picture->GetSprite().Name());
        return names;
    }
};

TEST_F(ChangingItems, ACloneTakesTheColourOfAMatchAndPopsLikeABubble)
{
    Hang(R"(
    R R c G
    c=Clone)");
    auto& clone = At(2, 0);
    Wait(Shoot({0, 1}, Red));
    FrameLoop::Play(1);
    EXPECT_EQ(clone.Type(), Red);
    EXPECT_THAT(Pictures(clone), ElementsAre("bubbles/red"));

    // From now on it is a bubble like others: it can be painted, and it pops.
    clone.ChangeGridItemType(Blue);
    EXPECT_THAT(Pictures(clone), ElementsAre("bubbles/blue"));
    // The red match has emptied (0, 0) and (1, 0). Two blue shots fill them and make three with
    // the clone at (2, 0), so the green one is all that stays.
    Wait(Shoot({1, 0}, Blue));
    Wait(Shoot({0, 0}, Blue));
    EXPECT_EQ(CountBubbles(), 1);
    EXPECT_THAT(errors, IsEmpty());

    auto& animator = Get<BubbleSpawner>().CreateAndPlaceBubble({5, 0}, Clone).Object().Require<GridItemTypeAnimator>();
    EXPECT_THAT(animator.PlayAsync(Rock, {}).ErrorMessage(), HasSubstr("gridItemType=\"Rock\""));
}

TEST_F(ChangingItems, GolemsOpenAndRocketsTurnAfterEveryShot)
{
    Hang(R"(
    R o r G
    o=Blue+GolemClosed r=RocketRight)");
    auto& golem = At(1, 0);
    auto& rocket = At(2, 0).Object();
    // From 270 to 90 is half a circle: the rocket then points the other way. The green shot
    // touches a red bubble and the blue golem, so no match takes part in the change.
    EXPECT_EQ(rocket.Find("Turn")->LocalAngle(), 270);
    Wait(Shoot({0, 1}, Green));
    FrameLoop::Play(0.6);
    EXPECT_EQ(golem.Type(), GolemOpened);
    EXPECT_TRUE(golem.Object().Find("Look/Top/Eyes")->IsActive());
    EXPECT_EQ(rocket.Find("Turn")->LocalAngle(), 90);
}

TEST_F(ChangingItems, PaintColoursEverythingAroundIt)
{
    Hang(R"(
    G f p c b
     . . k . .
    f=BlueFruit p=Paint c=BlueCreature b=GreenBoxOpened k=Rock)");
    // The red expected below comes from here, not from the yellow shot, so it has to be in the
    // model before the pot is hit.
    Get<PaintAvailableColorsModel>().SetCurrentColor(Red);
    FrameLoop::Play(0.5);
    auto& pot = At(2, 0);
    EXPECT_THAT(Pictures(pot), testing::Contains("items/paint:red"));
    auto shot = Shoot({1, 1}, Yellow);
    FrameLoop::Play(0.2);
    EXPECT_THAT(Pictures(At(2, 1)), testing::Contains("items/blot:red")) << "a rock has no colour, the paint has";
    Wait(shot);
    FrameLoop::Play(0.5);
    EXPECT_THAT(Pictures(At(0, 0)), ElementsAre("bubbles/red"));
    EXPECT_THAT(Pictures(At(1, 0)), ElementsAre("items/fruit:red"));
    EXPECT_THAT(Pictures(pot), ElementsAre("bubbles/red"));
    EXPECT_EQ(pot.Type(), Red);
    EXPECT_THAT(Pictures(At(3, 0)), testing::Contains("items/bird:red"));
    EXPECT_EQ(At(4, 0).Type(), RedBoxOpened);
    auto& bird = At(3, 0).Object();
    Wait(bird.GetInChildren<IRelocateAnimation>(true)->RelocateAsync(bird, {0, 3}));
    EXPECT_EQ(bird.LocalPosition(), Vec2(0, 3)) << "it still flies to another place";
    EXPECT_THAT(errors, IsEmpty());
}

TEST_F(ChangingItems, OttersOfOneFilmWaitForOneAnother)
{
    Hang("R G");
    std::vector<OtterView*> otters;
    for (int x = 0; x < 8; x++) // more than there are films
        otters.push_back(Get<BubbleSpawner>().CreateAndPlaceBubble({x, 1}, Otter).Object().Get<OtterView>());
    FrameLoop::Step();
    CancellationSource shot;
    auto all = [&]
    {
        std::vector<AnyTask> tasks;
        for (auto* otter : otters)
            tasks.push_back(otter->ActivateAsync({}, shot.Token()));
        return WhenAll(tasks);
    };
    auto first = all();
    EXPECT_FALSE(first.IsDone());
    EXPECT_NEAR(Wait(first), 0.33, 0.1);
    EXPECT_LT(Wait(all()), 0.05) << "for this shot they have played already";
    // A fresh source brings another token, which the otters take for the next shot and play again.
    shot = {};
    EXPECT_NEAR(Wait(all()), 0.33, 0.1);
}
}
}
