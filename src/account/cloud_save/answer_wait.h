#pragma once

#include "engine/tasks/waits.h"
#include "game.h"

namespace velmora
{
// Players wait no longer while their account or its save changes: then they are told, and can go on.
constexpr double LongestWaitForCloud = 15;

// False when the cloud hasn't answered in so many seconds; the request runs on then.
Task<bool> AnswersWithin(AnyTask answer, double seconds);

// The same for who needs the answer: too late is the error TimedOut.
template <class T>
Task<T> AnswerWithin(Task<T> answer, double seconds = LongestWaitForCloud)
{
    if (!co_await AnswersWithin(answer, seconds))
    {
        answer.WhenDone([](const AnyTask& late) { std::ignore = late.Error(); }); // it is no news any more
        throw TimedOut("There is no answer from the cloud");
    }
    co_return co_await std::move(answer);
}
}
