#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <string>

namespace engine
{
// Which functions called each other up to a moment. To note it costs next to nothing; their names are looked up when
// somebody reads it, which takes a tenth of a second the first time.
class CallStack
{
public:
    static CallStack Here();
    // A function, its file and its line in each line, the innermost first. Empty when nothing was noted.
    std::string ToText() const;

private:
    static constexpr std::size_t Most = 24;
    std::array<std::uintptr_t, Most> _calls{};
    std::size_t _count = 0;
};
}
