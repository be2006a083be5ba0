#pragma once

#include "engine/tasks/waits.h"

#include <future>
#include <unistd.h>

namespace engine
{
// Does long work, as unpacking an archive, on a thread of its own, while the game goes on. The result or the error
// arrives on the main thread, in a frame's update. The work touches only what it was given: nothing of the game
// expects a second thread. It can't be called off once it runs.
template <class Work>
Task<std::invoke_result_t<Work&>> RunOnWorker(Work work, CancellationToken token = {})
{
    token.ThrowIfCancelled();
    auto result = std::async(std::launch::async, std::move(work));
    // A copy of the program (fork) has no such thread. What is done with the result stays the other one's affair.
    auto hasCome = [&result, process = getpid()]
    { return getpid() == process && result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; };
    co_await WaitUntil(hasCome);
    co_return result.get();
}
}
