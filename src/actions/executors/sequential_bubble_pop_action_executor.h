/*
 * Declares the executor that turns one group of items into timed waves. The waves come from
 * NeighboursSequencesBuilder, and the pops themselves are left to the pop executor it is given.
 */
#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/time/time_span.h"
#include "grid/views/bubble_views_repository.h"

namespace velmora
{
struct SequentialBubblePopActionExecutorConfig
{
    // Measured from the start of one wave to the start of the next, not from its end: at 20 ms the
    // fifth wave is due 80 ms after the first.
    TimeSpan DelayBetweenSequences = TimeSpan::FromMilliseconds(20);
};

// Pops a matched group in waves, outward from the shot.
class SequentialBubblePopActionExecutor : public IBubbleActionExecutor
{
public:
    SequentialBubblePopActionExecutor(IBubblePopActionExecutor& bubblePopActionExecutor,
                                      const SequentialBubblePopActionExecutorConfig& config,
                                      const BubbleViewsRepository& views)
        : _bubblePopActionExecutor(bubblePopActionExecutor)
        , _config(config)
        , _bubbleViewsRepository(views)
    {
    }

    BubbleActionType ActionType() const override { return BubbleActionType::SequentialPop; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    IBubblePopActionExecutor& _bubblePopActionExecutor;
    // Kept by reference and read for every wave, so the config must outlive the executor.
    const SequentialBubblePopActionExecutorConfig& _config;
    const BubbleViewsRepository& _bubbleViewsRepository;
};
}
