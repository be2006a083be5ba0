/*
 * Gives the interludes their turn one after another, lowest RetryTurn first, until one reports
 * that it has shown something, and then releases the hold on the retry.
 */
#include "round/level_failed/level_retry_interludes.h"

#include "engine/base/log.h"

namespace velmora
{
Task<> LevelRetryInterludes::ShowAsync(Disposable hold)
{
    std::vector interludes(_interludes.begin(), _interludes.end());
    // Equal turns keep the order in which they were listed.
    std::ranges::stable_sort(interludes, {}, &ILevelRetryInterlude::RetryTurn);
    for (auto* interlude : interludes)
        try
        {
            if (co_await interlude->TryShowBeforeRetryAsync())
                break;
        }
        catch (const OperationCancelled&)
        {
            // Cancelling ends the round, but the hold below is still released.
            break;
        }
        catch (...)
        {
            LogError("Something before another try fails: {}", Describe(std::current_exception()));
        }
    hold.Dispose();
}
}
