/*
 * Plays a shot through in thought, one step at a time. The root context begins with the triggered
 * items; the rules are asked over it, and asked again while newly destroyed items turn up. The
 * grid as that step leaves it then goes into a new context of higher order, and actions meant for
 * later travel along until their step comes. Those that are due are gathered and finally sorted.
 */
#include "actions/bubble_actions_analyzer.h"

#include "actions/context_queries.h"

#include <algorithm>
#include <limits>
#include <memory>

namespace velmora
{
namespace
{
// While steps bring something they follow one another; after a step that brought nothing comes the one for which
// something waits, or else the last.
int NextOrder(const BubblesActionsAnalyzeContext& context, int max)
{
    // Say the step is 3. If actions of order 3 and 7 are there, the next step is 4; with 7 and 12
    // it is 7; with none it is max. From max it goes to max + 1, which ends the loop in Analyze.
    int order = context.Order(), next = std::numeric_limits<int>::max();
    for (auto& action : context.Actions())
    {
        if (action->Order() <= order)
            return order + 1;
        next = std::min(next, action->Order());
    }
    if (order == max)
        return order + 1;
    return context.Actions().empty() ? max : next;
}

// Pairs the two lists by index, so an action must bring at least one new type per item id.
template <class T>
void ChangeTypes(BubblesGameFieldRepository& field, const ActionsOf<T>& actions)
{
    for (auto& action : actions)
        for (std::size_t i = 0; i < action->GridItemIds.size(); i++)
            field.ChangeGridItemType(action->GridItemIds[i], action->ChangeToGridItemTypes[i]);
}
}

void BubbleActionsContextAnalyzer::Analyze(BubblesActionsAnalyzeContext& context, bool shouldHandleSubTriggeredBubbles)
{
    // Sorted anew in every round, as Matchers is open to change from outside. Rules of equal order
    // keep their sequence. The recursion starts after the loop has ended, so this sort can't
    // disturb it.
    std::ranges::stable_sort(Matchers, {}, &IBubbleMatcher::Order);
    for (auto* matcher : Matchers)
    {
        Tell("A rule is asked", BubbleMatcherMatchStarting, *matcher);
        matcher->Match(context);
        Tell("A rule was asked", BubbleMatcherMatchCompleted, *matcher);
    }
    if (shouldHandleSubTriggeredBubbles)
        HandleSubTriggeredBubbles(context);
    // Told once per round, the innermost first, because the recursion above comes before it.
    Tell("The rules were asked", AnalyzeCompleted);
}

void BubbleActionsContextAnalyzer::HandleSubTriggeredBubbles(BubblesActionsAnalyzeContext& context)
{
    // The |= below matters: every id has to reach HandleGridItemId, and a short-circuiting ||
    // would skip the rest after the first hit. The recursion ends with the round that brings
    // nothing new.
    bool isAnyNew = false;
    for (auto& action : GetDestroyableActions(context, _destroyable, false))
        for (GridItemId id : action->GridItemIds)
            isAnyNew |= context.HandleGridItemId(id);
    if (isAnyNew)
        Analyze(context, true);
}

ActionList BubbleActionsAnalyzer::Analyze(const GridItemIdList& triggeredItemIds)
{
    BubblesActionsAnalyzeContext context(_gameField.CreateGameField());
    return Analyze(triggeredItemIds, context, _maxAnalyzeOrder);
}

ActionList BubbleActionsAnalyzer::Analyze(const GridItemIdList& triggeredItemIds, BubblesActionsAnalyzeContext& root,
                                          int max)
{
    Tell("A shot is thought through", AnalyzeStarting);
    ActionList result;
    // One below the root's order, so the chain is due in the root step and sorts ahead of actions
    // that carry the root's own order.
    root.AddAction(std::make_shared<TriggerChainBubbleActionVo>(triggeredItemIds), root.Order() - 1);

    // Rules look back at earlier steps, so all of them stay until the end.
    std::vector<std::unique_ptr<BubblesActionsAnalyzeContext>> successors;
    auto* context = &root;
    while (true)
    {
        // In step max the rules are asked once; what is destroyed there sets off no further round.
        _contextAnalyzer.Analyze(*context, context->Order() != max);
        if (context->Order() > max)
            break;
        auto next = std::make_unique<BubblesActionsAnalyzeContext>(BuildGameFieldRepository(*context), *context,
                                                                   NextOrder(*context, max));
        // With orders 3 and 7 in step 3, the first goes to the result and the second moves on to
        // step 4, and from there to 7 if nothing else comes up.
        for (auto& action : context->Actions())
            if (action->Order() <= context->Order())
                result.push_back(action);
            else
                next->AddAction(action, action->Order());
        // The contexts lie behind unique_ptr, so this pointer stays valid when the vector grows.
        context = successors.emplace_back(std::move(next)).get();
    }

    // An action may carry a lower order than the step that gathered it, so the list isn't sorted
    // yet. Equal orders stay as they were found.
    std::ranges::stable_sort(result, {}, [](auto& action) { return action->Order(); });
    Tell("A shot was thought through", AnalyzeFinished, result);
    return result;
}

BubblesGameFieldRepository
BubbleActionsAnalyzer::BuildGameFieldRepository(const BubblesActionsAnalyzeContext& previous) const
{
    auto& before = previous.GameFieldRepository();
    auto field = before.Clone();
    ChangeTypes(field, GetChangeGridItemTypeActions(previous));
    ChangeTypes(field, GetPaintAndChangeGridItemTypeActions(previous));
    field.Remove(GetGridItemIdsWillBeRemovedFromRepository(previous, _destroyable, true));
    // Comes after the removal, so that an item can take a place given up in the same step. Types
    // are read from the previous grid, which the removal from the clone leaves untouched.
    for (auto& action : GetRelocatingActions(previous))
        for (std::size_t i = 0; i < action->GridItemIds.size(); i++)
            field.Add(action->NewGridCoordinates[i], action->GridItemIds[i], before.GetType(action->GridItemIds[i]));
    return field;
}
}
