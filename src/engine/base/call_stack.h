#pragma once

#include <array>
#include <atomic>
#include <cstddef>
#include <cstdint>
#include <string>

namespace engine
{
// Which functions called each other up to a moment. To note it costs next to nothing; their names are looked up when
// somebody reads it, which takes up to a second the first time. Who can't wait lets another thread do it.
class CallStack
{
public:
    static CallStack Here();
    // A function, its file and its line in each line, the innermost first. Empty when nothing was noted.
    std::string ToText() const;
    // Not the first time any more.
    static bool IsQuickToRead() { return WasRead; }

private:
    static inline std::atomic<bool> WasRead = false;
    static constexpr std::size_t Most = 24;
    std::array<std::uintptr_t, Most> _calls{};
    std::size_t _count = 0;
};
}
