#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <utility>

// Who is still there. Objects made by the container, by Make() or as part of a scene are known here by the
// memory they occupy. So a task that runs in a member function can keep its object, and an event can skip a
// listener that was destroyed, without the object's class doing anything for it.
namespace engine
{
// What makes objects for others and keeps the collaborators they were given: a container's instances. A task
// that still waits long after its home has ended is a leak, and development builds name it.
struct Home
{
    virtual ~Home() = default;
    bool ended = false;
};

struct Life
{
    bool alive = true;          // false from the moment the object counts as destroyed
    std::weak_ptr<void> object; // its memory
    std::weak_ptr<Home> home;   // what made it, if a container did
};

// The life of the object that this address lies in (a base or a member counts too), or nothing when
// the object is somebody's own: on the stack, in a unique_ptr.
std::shared_ptr<Life> FindLife(const void* address);

// The callback, for somebody who may keep it longer than the object lives: it does nothing then.
template <class Callback>
auto WhileAlive(const void* object, Callback callback)
{
    return [life = FindLife(object), callback = std::move(callback)]() mutable
    {
        if (!life || life->alive)
            callback();
    };
}

// Registers memory before the constructor runs, so that it may already start tasks.
std::shared_ptr<Life> BeginLife(const void* address, std::size_t size);
void EndLife(const void* address);

// Makes an object that tasks and events know. Use it for whatever isn't made by the container.
template <class T, class... Args>
std::shared_ptr<T> Make(Args&&... args);

// What a constructor started goes on by itself when the constructor then fails. Whoever runs such work ends it here.
inline void (*EndWorkIn)(const void* memory) = [](const void*) {};

// As Make, for a maker that constructs in place: construct(memory) returns the object.
std::shared_ptr<void> MakeWith(std::size_t size, std::size_t alignment, std::weak_ptr<Home> home,
                               const std::function<void*(void* memory)>& construct, void (*destroy)(void* object));

template <class T, class Construct>
std::shared_ptr<T> MakeWith(Construct&& construct, std::weak_ptr<Home> home = {})
{
    return std::static_pointer_cast<T>(MakeWith(sizeof(T), alignof(T), std::move(home), std::ref(construct),
                                                [](void* object) { static_cast<T*>(object)->~T(); }));
}

template <class T, class... Args>
std::shared_ptr<T> Make(Args&&... args)
{
    return MakeWith<T>([&](void* at) { return ::new (at) T(std::forward<Args>(args)...); });
}
}
