/*
 * Asks the interludes one by one before a level is retried, stops at the first that was shown, and
 * then lets the retry go on.
 */
#include "round/level_failed/level_failed_before_continue_controller.h"

#include "engine/base/log.h"

namespace velmora
{
Task<> LevelFailedBeforeContinueController::ShowAsync(Disposable hold)
{
    std::vector interludes(_interludes.begin(), _interludes.end());
    // Offer sorts before Ad. Interludes with the same turn keep the order in which they were
    // injected.
    std::ranges::stable_sort(interludes, {}, &ILevelRetryInterlude::RetryTurn);
    for (auto* interlude : interludes)
        try
        {
            if (co_await interlude->TryShowBeforeRetryAsync())
                break;
        }
        catch (const OperationCancelled&)
        {
            break;
        }
        catch (...)
        {
            LogError("Something before another try fails: {}", Describe(std::current_exception()));
        }
    // An interlude shown, a cancellation and a logged error all end up here; the retry waits for
    // this release.
    hold.Dispose();
}
}
