#pragma once

#include <cstddef>
#include <string>

// Holds the place of the document value that is being written.
namespace engine
{
class Json
{
public:
    template <class T>
    T As() const
    {
        return T{};
    }
    std::size_t Size() const { return 0; }
    const Json& operator[](std::size_t) const { return *this; }
};
}
