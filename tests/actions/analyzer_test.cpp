/*
 * Checks how the analyzer runs matching rules over a field: repeatedly within a step, from step to
 * step, and with earlier actions already applied to what a rule sees. Each test passes its own
 * rules to ExpectPlays, with a drawn field and the actions expected from it, where the number
 * before the colon is the step. EggRule is a small real rule; Rule wraps a lambda, so a test can
 * record the steps or add actions at a chosen one.
 */
#include "tests/actions/rule_book.h"

#include "grid/grid_item_types.h"

namespace velmora
{
namespace
{
// Stands for the game's rules: an egg beside the shot breaks, and so does one beside a broken egg.
class EggRule : public IBubbleMatcher
{
public:
    int Order() const override { return 3; }
    void Match(BubblesActionsAnalyzeContext& context) override
    {
        auto field = context.GameFieldRepository().DecorateAsExcept(GridItemTypes::InteractionTransparentTypes);
        // Both sources are needed: the shot starts the chain, and the bubbles popped so far carry
        // it on when the rule runs again.
        auto triggers = GetGridItemIds(GetTriggeredActions(context));
        triggers.AddAll(GetGridItemIds(GetActions(context, BubbleActionType::Pop)));
        for (auto id : triggers)
            for (auto& neighbor : field.GetTopNeighborGridItems(id))
                if (neighbor.Type == GridItemType::Egg && context.HandledMatcherGridItemId(this, neighbor.Id))
                    context.AddAction(std::make_shared<PopBubbleActionVo>(id, neighbor.Id));
    }
};

TEST(Analyzer, RulesRunAgainUntilNothingNewIsDestroyed)
{
    // In the second field the shot pops the egg at 1_0, that one pops the egg inside the cloud at
    // 2_0, and that one the egg at 3_0. Without looking through the cloud the chain would end at
    // 1_0.
    EggRule eggs;
    ExpectPlays({&eggs}, {
                             {"no egg in reach", R"(
                                e B e
                                 . B B
                                [R]. .
                                e=Egg)",
                              ""},
                             {"one egg after the other, seen through a cloud", R"(
                                [R]e c e
                                e=Egg c=Egg+Cloud)",
                              R"(
                                0: Pop 1_0 by 0_0
                                0: Pop 2_0.Egg by 1_0
                                0: Pop 3_0 by 2_0.Egg)"},
                         });
}

// A rule made up on the spot.
struct Rule : IBubbleMatcher
{
    std::function<void(BubblesActionsAnalyzeContext&)> Does;
    explicit Rule(std::function<void(BubblesActionsAnalyzeContext&)> does)
        : Does(std::move(does))
    {
    }
    int Order() const override { return 0; }
    void Match(BubblesActionsAnalyzeContext& context) override { Does(context); }
};

TEST(Analyzer, GoesFromStepToStepWhileSomethingHappens)
{
    std::vector<int> steps;
    Rule watch([&](auto& context) { steps.push_back(context.Order()); });
    ExpectPlays({&watch}, {{"nothing happens", "[R]", ""}});
    // Even when nothing happens, these four steps are visited, and the numbers between them are
    // skipped.
    EXPECT_EQ(steps, (std::vector{0, 1, 20000, 20001}));

    steps.clear();
    Rule late(
        [&](auto& context)
        {
            steps.push_back(context.Order());
            // Planned for step 7 from step 1, so the analyzer has to stop at 7 on its way. Without
            // a step number, as in the next call, an action belongs to the current step, hence two
            // lines with 7.
            if (context.Order() == 1)
                context.AddAction(std::make_shared<LeadUpActionVo>(), 7);
            if (context.Order() == 7)
            {
                context.AddAction(std::make_shared<LeadUpActionVo>());
                // Step 20001 is visited, but an action planned for it doesn't appear in the
                // result.
                context.AddAction(std::make_shared<LeadUpActionVo>(), 20001);
            }
        });
    ExpectPlays({&late}, {{"something waits for its step; what comes after the last step never comes", "[R]", R"(
                             7: LeadUp
                             7: LeadUp)"}});
    EXPECT_EQ(steps, (std::vector{0, 1, 7, 8, 20001}));
}

TEST(Analyzer, TheNextStepSeesWhatHappened)
{
    std::string seen;
    Rule rule(
        [&](auto& context)
        {
            // Items are noted at step 1, after the actions of step 0 have taken effect. Ids count
            // the bubbles row by row, without the gaps, so 3 is the one at 0_1; it was popped and
            // is missing from the text.
            for (auto& item : context.GameFieldRepository().GetGridItems())
                if (context.Order() == 1)
                    seen += fmt::format(
                        "{} {} ", ToString(item),
                        BubbleGridUtils::IdFromGridCoordinates(context.GameFieldRepository().GetCoordinate(item.Id)));
            // The mark on item 0 lets the actions through once, even if the rule runs again within
            // step 0.
            if (context.Order() != 0 || !context.HandledMatcherGridItemId(nullptr, {0}))
                return;
            // An empty list of causes, so the expected lines for these actions have no "by" part.
            GridItemIdList nobody;
            context.AddAction(std::make_shared<ChangeGridItemTypeActionVo>(
                nobody, GridItemIdList{{0}, {1}}, std::vector{GridItemType::Pink, GridItemType::Pink}));
            context.AddAction(std::make_shared<PaintAndChangeGridItemTypeActionVo>(GridItemId{0}, nobody, GridItemId{2},
                                                                                   GridItemType::Blue));
            context.AddAction(
                std::make_shared<RelocateBubbleActionVo>(nobody, GridItemId{1}, std::vector<Vec2Int>{{3, 0}}));
            auto silent = std::make_shared<PopBubbleActionVo>(nobody, GridItemId{3});
            silent->DestroySilently = true;
            context.AddAction(silent);
        });
    ExpectPlays({&rule}, {{"types, places and absences", R"(
                              [R]R R .
                               R . .)",
                           R"(
                              0: ChangeGridItemType 0_0 1_0 to Pink Pink
                              0: PaintAndChangeGridItemType 2_0 to Blue from 0_0
                              0: Relocate 1_0 to 3_0
                              0: Pop 0_1, silent)"}});
    // Who moves keeps the type it had.
    EXPECT_EQ(seen, "0:Pink 0_0 2:Blue 2_0 1:Red 3_0 ");
}
}
}
