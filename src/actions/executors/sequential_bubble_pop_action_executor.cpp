/*
 * Starts the pop of one wave after another at a fixed pace and finally waits for all of them.
 * Waves may overlap, since the next one doesn't wait for the last to finish.
 */
#include "actions/executors/sequential_bubble_pop_action_executor.h"

#include "actions/executors/neighbours_sequences_builder.h"
#include "engine/tasks/time.h"
#include "engine/tasks/waits.h"

#include <algorithm>

namespace velmora
{
Task<> SequentialBubblePopActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action,
                                                       ExecutionContext context)
{
    std::vector<AnyTask> waves;
    double next = Time::Now;
    for (auto& wave : NeighboursSequencesBuilder::Build(action->GridItemIds, _bubbleViewsRepository))
    {
        waves.push_back(_bubblePopActionExecutor.ExecuteAsync(wave, context));
        // What a frame takes too long is made up for by the next wave.
        next += _config.DelayBetweenSequences.TotalSeconds();
        // With 20 ms between waves, a first delay that ends at 33 ms leaves 40 - 33 = 7 ms for the
        // second. When the schedule is already behind, max keeps the delay at zero.
        co_await Delay(std::max(next - Time::Now, 0.0));
    }
    co_await WhenEveryOne(std::move(waves));
}
}
