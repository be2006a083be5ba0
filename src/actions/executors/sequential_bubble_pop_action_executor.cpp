#include "actions/executors/sequential_bubble_pop_action_executor.h"

#include "actions/executors/neighbours_sequences_builder.h"
#include "engine/tasks/waits.h"

namespace velmora
{
Task<> SequentialBubblePopActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action,
                                                       ExecutionContext context)
{
    std::vector<AnyTask> waves;
    for (auto& wave : NeighboursSequencesBuilder::Build(action->GridItemIds, _bubbleViewsRepository))
    {
        waves.push_back(_bubblePopActionExecutor.ExecuteAsync(wave, context));
        co_await Delay(_config.DelayBetweenSequences.TotalSeconds());
    }
    co_await WhenEveryOne(std::move(waves));
}
}
