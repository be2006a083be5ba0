/*
 * Checks how BubbleReplacer picks bubbles on a hand-written grid and swaps them for boosters while
 * frames are played. Choosing, creating the replacement and swapping are separate steps, so a test
 * can step in between them, for instance by popping a bubble whose swap is under way.
 */
#include "round/layout/bubble_replacer.h"
#include "tests/play/play_field.h"

using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace velmora
{
namespace
{
using enum GridItemType;

class Replacing : public PlayField
{
protected:
    std::vector<int> Columns(const std::vector<BubbleReplacer::Bubble>& bubbles)
    {
        std::vector<int> columns;
        for (auto& bubble : bubbles)
            columns.push_back(bubble.Coordinate.x);
        return columns;
    }
    std::vector<GridItemType> Types(Vec2Int cell)
    {
        std::vector<GridItemType> types;
        for (auto* view : Get<BubbleViewsRepository>().Get(cell))
            types.push_back(view->Type());
        return types;
    }
};

TEST_F(Replacing, TakesPlainBubblesWithWhatLiesOnThem)
{
    Hang(R"(
    a . b . c . d G
    a=Blue+Snowflake b=Red+ChainLeft c=Rock d=RedGreen)");
    auto& replacer = Get<BubbleReplacer>();
    auto chosen = replacer.GetBubblesToReplace(9, false);
    // Nine are asked for and three come: columns 0 and 2, and one of the neighbours in 6 and 7.
    ASSERT_EQ(chosen.size(), 3u) << "two are neighbours, and a rock stays";
    EXPECT_THAT(Columns(chosen), testing::IsSupersetOf({0, 2}));
    // Nothing has been swapped yet, but a bubble once chosen is not offered again.
    EXPECT_THAT(Columns(replacer.GetBubblesToReplace(9, false)), testing::Not(testing::Contains(0)));

    std::vector<AnyTask> swaps;
    for (auto& [cell, view] : chosen)
        swaps.push_back(replacer.ReplaceAsync(view, replacer.CreateReplacementBubble(RowBlast), cell));
    FrameLoop::Play(1.5);
    for (auto& swap : swaps)
        EXPECT_TRUE(swap.IsSuccessful());
    // The snowflake outlives the swap, while the chain in column 2 goes with its bubble.
    EXPECT_THAT(Types({0, 0}), ElementsAre(RowBlast, Snowflake));
    EXPECT_THAT(Types({2, 0}), ElementsAre(RowBlast));
    // The rock in column 4 was left alone, so its scale is the measure for a full-sized bubble.
    EXPECT_EQ(At(2, 0).Object().LocalScale(), At(4, 0).Object().LocalScale()) << "it has grown up";
    EXPECT_THAT(errors, testing::IsEmpty());
}

TEST_F(Replacing, ABubbleThatHasGoneIsNotReplaced)
{
    Hang("R . G");
    auto& replacer = Get<BubbleReplacer>();
    int before = CountBubbles();
    auto chosen = replacer.GetBubblesToReplace(2, false);
    ASSERT_EQ(chosen.size(), 2u);
    std::vector<Ref<IBubbleView>> blasts;
    for (auto& [cell, view] : chosen)
    {
        blasts.push_back(replacer.CreateReplacementBubble(CircleBlast));
        Forget(replacer.ReplaceAsync(view, blasts.back(), cell, 0.2f));
    }
    // One target pops right after its swap has started, the other 0.3 seconds into it.
    chosen[0].View->Pop(true, false);
    FrameLoop::Play(0.3);
    chosen[1].View->Pop(true, false);
    FrameLoop::Play(1.5);
    // Two fewer means that both targets are gone and no blast was left in their place.
    EXPECT_EQ(CountBubbles(), before - 2);
    EXPECT_FALSE(blasts[0] || blasts[1]);
    EXPECT_THAT(errors, testing::IsEmpty());
}
}
}
