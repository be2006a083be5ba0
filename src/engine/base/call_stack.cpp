/*
 * Notes a stack as bare addresses and turns them into text only on demand, both through
 * libbacktrace. Here() fills the array by a callback for each frame; ToText() resolves each
 * address by AddCall, which leaves out frames that say nothing about the program.
 */
#include "engine/base/call_stack.h"

#include <backtrace.h>
#include <cxxabi.h>
#include <fmt/format.h>

#include <cstdlib>
#include <memory>
#include <string_view>

namespace engine
{
namespace
{
void Ignore(void*, const char*, int) {}

backtrace_state* Program()
{
    // Kept for the whole run, since libbacktrace has no way to free a state. The true lets several
    // threads use it.
    static auto* program = backtrace_create_state(nullptr, true, Ignore, nullptr);
    return program;
}

std::string Readable(const char* name)
{
    std::unique_ptr<char, void (*)(void*)> text(abi::__cxa_demangle(name, nullptr, nullptr, nullptr), std::free);
    // Names that aren't mangled, such as those of C functions, give null and are shown as they
    // are.
    return text ? text.get() : name;
}

void NoteName(void* name, std::uintptr_t, const char* symbol, std::uintptr_t, std::uintptr_t)
{
    *static_cast<const char**>(name) = symbol;
}

int AddCall(void* text, std::uintptr_t call, const char* file, int line, const char* function)
{
    constexpr std::string_view UpTo = "/../";
    std::string_view path = file ? file : "";
    // Everybody's way goes through the system's libraries and ends in the log.
    if (path.empty() || path.starts_with("/usr/") || path.starts_with("../") || path.contains("/engine/base/log."))
        return 0;
    // Where lines are all that is known, only functions with others in them have names there.
    if (!function)
        backtrace_syminfo(Program(), call, NoteName, Ignore, &function);
    if (!function)
        return 0;
    // "/build/../src/game/a.cpp" becomes "src/game/a.cpp".
    if (auto here = path.rfind(UpTo); here != path.npos)
        path.remove_prefix(here + UpTo.size());
    *static_cast<std::string*>(text) += fmt::format("{} ({}:{})\n", Readable(function), path, line);
    return 0;
}
}

CallStack CallStack::Here()
{
    CallStack stack;
    auto note = [](void* to, std::uintptr_t call)
    {
        auto& stack = *static_cast<CallStack*>(to);
        stack._calls[stack._count++] = call;
        // Anything but zero ends the walk, so a deep stack never writes past the array.
        return static_cast<int>(stack._count == Most);
    };
    backtrace_simple(Program(), 1, note, Ignore, &stack);
    return stack;
}

std::string CallStack::ToText() const
{
    std::string text;
    for (std::size_t i = 0; i < _count; i++)
        backtrace_pcinfo(Program(), _calls[i], AddCall, Ignore, &text);
    WasRead = true;
    return text;
}
}
