#pragma once

#include "engine/tasks/waits.h"
#include "game.h"

namespace velmora
{
// False when the cloud hasn't answered in so many seconds; the request runs on then.
Task<bool> AnswersWithin(AnyTask answer, double seconds);

// The same for who needs the answer: too late is the error TimedOut.
template <class T>
Task<T> AnswerWithin(Task<T> answer, double seconds)
{
    if (!co_await AnswersWithin(answer, seconds))
        throw TimedOut("There is no answer from the cloud");
    co_return co_await std::move(answer);
}
}
