/*
 * Gets at the exception by throwing it again, as an exception_ptr can't be looked into directly.
 */
#include "engine/base/errors.h"

namespace engine
{
std::string Describe(std::exception_ptr error)
{
    if (!error)
        return "no error";
    try
    {
        std::rethrow_exception(error);
    }
    catch (const std::exception& e)
    {
        return e.what();
    }
    catch (...)
    {
        return "unknown error";
    }
}
}
