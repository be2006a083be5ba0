#pragma once

#include <exception>
#include <functional>
#include <string_view>
#include <utility>

namespace engine
{
void LogFailure(std::string_view doing, std::exception_ptr error);

// Does one of several steps that may not keep the next ones from being done: raises an event, sends a message. An error
// in it is logged, with what was being done.
//
//     Tell("The level ends", LevelFailed);
//     Tell("The level ends", [&] { _signals.Fire(LevelEndedSignal{}); });
template <class Step, class... Args>
void Tell(std::string_view doing, Step&& step, Args&&... args)
{
    try
    {
        std::invoke(std::forward<Step>(step), std::forward<Args>(args)...);
    }
    catch (...)
    {
        LogFailure(doing, std::current_exception());
    }
}

namespace detail
{
// Lets everybody hear, then throws the first error that there was. Further ones are logged.
class FirstError
{
public:
    template <class Step>
    void Catch(Step step)
    {
        try
        {
            step();
        }
        catch (...)
        {
            Keep(std::current_exception());
        }
    }
    void Throw() const
    {
        if (_first)
            std::rethrow_exception(_first);
    }

private:
    void Keep(std::exception_ptr error);
    std::exception_ptr _first;
};
}
}
