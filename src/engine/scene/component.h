#pragma once

#include "engine/scene/ref.h"
#include "engine/tasks/cancellation.h"

#include <memory>

namespace engine
{
class Container;
class SceneObject;
struct Arguments;
struct ComponentType;

// A part of a scene object: what it shows, hears or does. Its life, in this order: made, given its collaborators
// by a member Construct(...) if it has one, Awake once when first active, OnEnable, Start before its first frame,
// Update each frame, OnDisable, OnDestroy. An error in one of them is logged and the rest goes on.
//
// A component's .cpp file registers it, so that templates can name it, and lists the fields that they may set:
//
//     const RegisterComponent<Spinner> SpinnerRegistered;      // component_type.h
//     void Spinner::Describe(Fields<Spinner>& fields) { fields("speed", &Spinner::_speed); }
class Component
{
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;
    virtual ~Component() = default;

    SceneObject& Object() const { return *_object; }
    const ComponentType& Type() const { return *_type; }
    // Cancelled when the object is destroyed.
    CancellationToken Token() const;

    // Its own switch. It only works while the object is active too.
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    bool IsWorking() const { return _working; }

    // Calls its Construct(...), once: the arguments go to parameters of their types, the rest comes from the
    // container. Scenes and templates do it for all their components.
    void Inject(Container& container, const Arguments& arguments);

    // Takes this component alone off its object, at the end of the frame.
    void Destroy();

protected:
    virtual void Awake() {}
    virtual void OnEnable() {}
    virtual void Start() {}
    virtual void FixedUpdate() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}

private:
    friend class SceneObject;
    friend class ObjectBuilder;
    friend class ObjectLoop;

    // Keeps the object's memory, so that a task in this component can still ask it after both were destroyed.
    std::shared_ptr<SceneObject> _object;
    std::shared_ptr<Life> _life;
    const ComponentType* _type = nullptr;
    bool _enabled = true;
    bool _injected = false;
    bool _awake = false;
    bool _working = false;
    bool _started = false;
    bool _ending = false;
    std::size_t _place = 0; // in the loop's list while it works
};
}
