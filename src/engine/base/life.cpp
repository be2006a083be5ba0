/*
 * Keeps a table of memory blocks by start address, so that any address inside a block leads to its
 * Life. MakeWith creates a Memory, which allocates and registers the block before the constructor
 * runs and takes it out again when the last owner lets go.
 */
#include "engine/base/life.h"

#include <cstdint>
#include <map>
#include <new>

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
    // The last block that starts at or before the address is the only one that can hold it. With a
    // block of 40 bytes at 1000, 1039 is inside and 1040 isn't.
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

namespace
{
struct Memory
{
    Memory(std::size_t size, std::size_t alignment, void (*destroy)(void*))
        : alignment(static_cast<std::align_val_t>(alignment))
        , bytes(::operator new(size, this->alignment))
        , destroy(destroy)
        , life(BeginLife(bytes, size))
    {
    }
    ~Memory()
    {
        // Marked dead before the destructor runs, so whoever asks meanwhile finds a dead life
        // instead of none. The entry must go before the memory does: a new block could get the
        // same address at once.
        life->alive = false;
        if (object)
            destroy(object);
        EndLife(bytes);
        ::operator delete(bytes, alignment);
    }

    std::align_val_t alignment;
    void* bytes;
    void (*destroy)(void*);
    std::shared_ptr<Life> life;
    void* object = nullptr;
};
}

std::shared_ptr<void> MakeWith(std::size_t size, std::size_t alignment, std::weak_ptr<Home> home,
                               const std::function<void*(void* memory)>& construct, void (*destroy)(void* object))
{
    auto memory = std::make_shared<Memory>(size, alignment, destroy);
    // Only a weak pointer, as Memory owns the Life and the two would otherwise keep each other.
    memory->life->object = memory;
    memory->life->home = std::move(home);
    try
    {
        memory->object = construct(memory->bytes);
    }
    catch (...)
    {
        // The object is still null here, so ~Memory frees the bytes without destroying what was
        // never finished.
        memory->life->alive = false;
        EndWorkIn(memory.get());
        throw;
    }
    // Points to the object but shares ownership of the Memory.
    return std::shared_ptr<void>(memory, memory->object);
}
}
