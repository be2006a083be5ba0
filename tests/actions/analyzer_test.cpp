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
}
}
