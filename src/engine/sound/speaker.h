#pragma once

#include <cstdint>

namespace engine
{
// The way to the player's ears: the program holds one while it runs. On a machine without sound, and in tests, which
// have none, sounds last as long as ever and aren't heard.
class Speaker
{
public:
    Speaker();
    ~Speaker();
    Speaker(const Speaker&) = delete;
    Speaker& operator=(const Speaker&) = delete;

private:
    std::uint32_t _device = 0;
};
}
