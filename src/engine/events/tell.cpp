#include "engine/events/tell.h"

#include "engine/base/log.h"
#include "engine/tasks/cancellation.h"

namespace engine
{
void LogFailure(std::string_view doing, std::exception_ptr error)
{
    try
    {
        std::rethrow_exception(error);
    }
    catch (const OperationCancelled&)
    {
    }
    catch (...)
    {
        WriteLog(Severity::Exception, fmt::format("{}: {}", doing, Describe(error)));
    }
}

void detail::FirstError::Keep(std::exception_ptr error)
{
    if (_first)
        LogFailure("One more listener failed", error);
    else
        _first = std::move(error);
}
}
