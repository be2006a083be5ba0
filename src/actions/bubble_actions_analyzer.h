#pragma once

#include "actions/bubble_matcher.h"
#include "actions/bubbles_actions_analyze_context.h"
#include "actions/destroyable_bubbles_config.h"
#include "engine/container/container.h"
#include "engine/events/event.h"

#include <vector>

namespace velmora
{
struct BubbleActionsAnalyzerConfig
{
    // The last step, for what follows everything else: the lead-up character's turn, golems, spreading.
    int MaxAnalyzeOrder = 20000;
};

// Runs all rules over one step, again and again until nothing new is destroyed.
class BubbleActionsContextAnalyzer
{
public:
    BubbleActionsContextAnalyzer(const DestroyableBubblesConfig& destroyable, All<IBubbleMatcher> matchers)
        : Matchers(std::move(matchers))
        , _destroyable(destroyable)
    {
    }

    std::vector<IBubbleMatcher*> Matchers;
    Event<IBubbleMatcher&> BubbleMatcherMatchStarting;
    Event<IBubbleMatcher&> BubbleMatcherMatchCompleted;
    Event<> AnalyzeCompleted;

    // With `shouldHandleSubTriggeredBubbles`, what is destroyed sets off the rules in turn.
    void Analyze(BubblesActionsAnalyzeContext& context, bool shouldHandleSubTriggeredBubbles);
    void HandleSubTriggeredBubbles(BubblesActionsAnalyzeContext& context);

private:
    const DestroyableBubblesConfig& _destroyable;
};

// The grid as it stands on the screen, to think about.
class IGameFieldSource
{
public:
    virtual ~IGameFieldSource() = default;
    virtual BubblesGameFieldRepository CreateGameField() const = 0;
};

// Tells what a shot will do: it plays the shot through on copies of the grid, step by step, and gives back
// everything that happens in the order in which it is to be shown.
class BubbleActionsAnalyzer
{
public:
    BubbleActionsAnalyzer(BubbleActionsContextAnalyzer& contextAnalyzer, const IGameFieldSource& gameField,
                          const DestroyableBubblesConfig& destroyable, const BubbleActionsAnalyzerConfig& config)
        : _contextAnalyzer(contextAnalyzer)
        , _gameField(gameField)
        , _destroyable(destroyable)
        , _maxAnalyzeOrder(config.MaxAnalyzeOrder)
    {
    }

    Event<> AnalyzeStarting;
    Event<const ActionList&> AnalyzeFinished;

    // The items that the shot touched, on the grid as it stands.
    ActionList Analyze(const GridItemIdList& triggeredItemIds);
    ActionList Analyze(const GridItemIdList& triggeredItemIds, BubblesActionsAnalyzeContext& context,
                       int maxActionOrder);

private:
    BubblesGameFieldRepository BuildGameFieldRepository(const BubblesActionsAnalyzeContext& previous) const;

    BubbleActionsContextAnalyzer& _contextAnalyzer;
    const IGameFieldSource& _gameField;
    const DestroyableBubblesConfig& _destroyable;
    int _maxAnalyzeOrder;
};
}
