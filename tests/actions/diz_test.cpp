/*
 * Checks when Diz throws blasts at the bubbles and how the count behind it moves. The first test
 * plays pictures through a colour match and his two matchers, which read a progression model that
 * the test moves on by hand. The second drives such a model alone: matches fill a checkpoint, a
 * reset empties it, and consuming a full one leads on to the next.
 */
#include "actions/matchers/same_color_bubbles_matcher.h"
#include "round/characters/diz/diz_character_progression_grid_items_matcher.h"
#include "round/characters/diz/diz_character_progression_model.h"
#include "tests/actions/game_rules.h"
#include "tests/actions/rule_book.h"

namespace velmora
{
namespace
{
struct DizRules : GameRules
{
    DizRules()
    {
        Services->Bind<DizCharacterProgressionGridItemsConfig>();
        Services->Bind<UncoverDizCharacterProgressionGridItemsConfig>();
        Services->Bind<DizCharacterProgressionGridItemsMatcher>();
        Services->Bind<UncoverDizCharacterProgressionGridItemsMatcher>();
        // Bound by reference, so the matchers read the same model that a test moves on through the
        // Model field.
        Services->BindInstance(std::ref(Model)).As<IDizCharacterProgressionModel>();
        // The first number is how many matches in a row fill a checkpoint, the last how many items
        // are then thrown: two matches earn two circle blasts.
        Model.Init({{2, GridItemType::CircleBlast, 2}, {3, GridItemType::RowBlast, 1}});
    }
    DizCharacterProgressionModel Model;
};

TEST(Diz, ThrowsAtWhatIsLeftWhenTheRowIsLongEnough)
{
    DizRules rules;
    auto diz = rules.Take<SameColorBubblesMatcher, DizCharacterProgressionGridItemsMatcher,
                          UncoverDizCharacterProgressionGridItemsMatcher>();
    ExpectPlays(diz, {{"one match isn't enough", R"(
                R R G G
                [R]. . .)",
                       "0: SequentialPop 0_1 0_0 1_0 by 0_1, match"}});

    // One match counted in advance makes a match below the second of two, so he throws at 20000,
    // after the pop at 0. Two blasts are due, but the first picture has a single bubble left to
    // take one.
    Forget(rules.Model.HandleMatchAsync());
    ExpectPlays(diz, {{"never at what the shot destroys, nor at obstacles",
                       R"(
                R R G x
                [R]. . .
                x=Rock)",
                       R"(
                0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                20000: DizCharacterThrowGridItemType 2_0 to CircleBlast)",
                       {5}},
                      {"as many as he has, in any order; guests and clouds leave them",
                       R"(
                R R a G c
                [R]. . . .
                a=Green+Otter c=Blue+Cloud)",
                       R"(
                0: SequentialPop 0_1 0_0 1_0 by 0_1, match
                20000: DizCharacterThrowGridItemType 4_0.Blue 2_0.Green to CircleBlast CircleBlast
                20000: Uncover 4_0.Cloud by 4_0.Blue
                20000: Pop 2_0.Otter by 2_0.Green)",
                       {2, 3, 1}},
                      {"not without a match", R"(
                R B G G
                [R]. . .)",
                       ""}});
}

TEST(Diz, CountsMatchesInARow)
{
    DizCharacterProgressionModel model;
    std::vector<float> shown;
    model.ProgressChanging.Add(&shown, [&](float progress, IDeferredInvocation&) { shown.push_back(progress); });
    model.Init({{2, GridItemType::CircleBlast, 2}, {1, GridItemType::RowBlast, 1}});
    EXPECT_FALSE(model.HandleMatchAsync().Result());
    Forget(model.ResetAsync());
    EXPECT_FALSE(model.HandleMatchAsync().Result());
    EXPECT_TRUE(model.HandleMatchAsync().Result());
    EXPECT_TRUE(model.HandleMatchAsync().Result()) << "until he has thrown";
    Forget(model.ConsumeAsync());
    EXPECT_EQ(model.CurrentCheckpointConfig().GridItemType, GridItemType::RowBlast);
    EXPECT_TRUE(model.HandleMatchAsync().Result());
    Forget(model.ConsumeAsync());
    EXPECT_EQ(model.CurrentCheckpointIndex(), 0);
    // In order: match one of two, the reset, two matches, a surplus match that stays at 1,
    // consumption, the one match that fills the second checkpoint, and consumption, which goes
    // round to index 0.
    EXPECT_EQ(shown, (std::vector<float>{0.5f, 0, 0.5f, 1, 1, 0, 1, 0}));
}
}
}
