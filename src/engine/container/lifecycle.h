#pragma once

// What a class that the container makes may take part in. It only has to implement the interface.
namespace engine
{
// Started once with its scene, when everything is bound. Subscribe here, not in the constructor.
// Nobody unsubscribes: an event forgets who has ended.
class IInitializable
{
public:
    virtual ~IInitializable() = default;
    virtual void Initialize() = 0;
};

// Called once a frame, before the scene's components are updated.
class ITickable
{
public:
    virtual ~ITickable() = default;
    virtual void Tick() = 0;
};

// Has something to do when its scene ends, other than to stop listening. All collaborators are still there.
class IDisposable
{
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};
}
