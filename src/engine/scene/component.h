#pragma once

#include "engine/scene/ref.h"
#include "engine/tasks/cancellation.h"

#include <cstddef>
#include <memory>
#include <vector>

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

    // As a class or an interface; nothing when it is none. What lookups and each frame ask, a type finds out only once.
    template <class T>
    T* As();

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
    template <class T>
    friend class RegisterComponent;

    // Keeps the object's memory, so that a task in this component can still ask it after both were destroyed.
    std::shared_ptr<SceneObject> _object;
    std::shared_ptr<Life> _life;
    const ComponentType* _type = nullptr;
    std::size_t _typeNumber = 0;
    bool _enabled = true;
    bool _injected = false;
    bool _awake = false;
    bool _working = false;
    bool _started = false;
    bool _ending = false;
    std::size_t _place = 0; // in the loop's list while it works
};

template <class T>
T* Component::As()
{
    struct Answer
    {
        bool isKnown = false;
        bool isOne = false;
        std::ptrdiff_t distance = 0; // from the component to its part that is a T
    };
    static auto& answers = *new std::vector<Answer>; // by the type's number, for the whole run
    if (answers.size() <= _typeNumber)
        answers.resize(_typeNumber + 1);
    Answer& answer = answers[_typeNumber];
    auto* start = reinterpret_cast<char*>(this);
    if (!answer.isKnown)
    {
        T* found = dynamic_cast<T*>(this);
        answer = {true, found != nullptr, found ? reinterpret_cast<char*>(found) - start : 0};
    }
    return answer.isOne ? reinterpret_cast<T*>(start + answer.distance) : nullptr;
}
}
