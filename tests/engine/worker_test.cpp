/*
 * Starts work with RunOnWorker and pumps Waits::RunUpdate on the main thread to see where results,
 * exceptions and cancellation come out. The last test forks a child, which must not see the
 * finished task as its own.
 */
#include "engine/tasks/worker.h"

#include <gtest/gtest.h>

#include <sys/wait.h>
#include <thread>

using namespace engine;

namespace
{
// The limit of 5000 rounds turns a task that never ends into a failed expectation in the caller
// instead of a hang.
void StepUntilDone(const AnyTask& task)
{
    for (int i = 0; i < 5000 && !task.IsDone(); i++)
    {
        Waits::RunUpdate();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

TEST(Worker, WorksBesideTheGameAndAnswersOnTheMainThread)
{
    std::thread::id worker, waiter;
    auto wait = [](Task<int> task, std::thread::id* waiter) -> Task<int>
    {
        int value = co_await task;
        *waiter = std::this_thread::get_id();
        co_return value;
    };
    auto task = wait(RunOnWorker(
                         [&worker]
                         {
                             worker = std::this_thread::get_id();
                             return 5;
                         }),
                     &waiter);
    // Even if the worker has already returned 5, the task stays open until this thread runs the
    // updates.
    EXPECT_FALSE(task.IsDone());
    StepUntilDone(task);
    EXPECT_EQ(task.Result(), 5);
    EXPECT_NE(worker, std::this_thread::get_id());
    EXPECT_EQ(waiter, std::this_thread::get_id());
}

TEST(Worker, HandsErrorsOverAndDoesntBeginWhatWasCancelled)
{
    auto failed = RunOnWorker([] { throw std::runtime_error("broken archive"); });
    StepUntilDone(failed);
    EXPECT_EQ(failed.ErrorMessage(), "broken archive");

    CancellationSource cancellation;
    cancellation.Cancel();
    EXPECT_TRUE(RunOnWorker([] { ADD_FAILURE(); }, cancellation.Token()).IsCancelled());
}

TEST(Worker, LeavesItsResultToTheGameAndNotToItsCopies)
{
    auto task = RunOnWorker([] {});
    std::this_thread::sleep_for(std::chrono::milliseconds(20)); // it is done, and nobody has looked yet
    pid_t copy = fork();
    if (copy == 0)
    {
        Waits::RunUpdate();
        // The exit code is 0 only while the task is still open in the child.
        _exit(task.IsDone());
    }
    int status = -1;
    waitpid(copy, &status, 0);
    EXPECT_EQ(status, 0);
    StepUntilDone(task);
    EXPECT_TRUE(task.IsSuccessful());
}
}
