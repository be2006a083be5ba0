#include "engine/base/life.h"

#include <cstdint>
#include <map>

namespace engine
{
namespace
{
struct Entry
{
    std::size_t size;
    std::shared_ptr<Life> life;
};

// Never freed: objects with static storage may end after it would.
auto& Entries()
{
    static auto& entries = *new std::map<std::uintptr_t, Entry>;
    return entries;
}
}

std::shared_ptr<Life> FindLife(const void* address)
{
    auto& entries = Entries();
    auto at = reinterpret_cast<std::uintptr_t>(address);
    auto next = entries.upper_bound(at);
    if (next == entries.begin())
        return nullptr;
    auto& [start, entry] = *std::prev(next);
    return at - start < entry.size ? entry.life : nullptr;
}

std::shared_ptr<Life> BeginLife(const void* address, std::size_t size)
{
    auto life = std::make_shared<Life>();
    Entries().insert_or_assign(reinterpret_cast<std::uintptr_t>(address), Entry{size, life});
    return life;
}

void EndLife(const void* address)
{
    Entries().erase(reinterpret_cast<std::uintptr_t>(address));
}
}
