#pragma once

#include "engine/base/life.h"
#include "engine/base/type_name.h"
#include "engine/container/container.h"
#include "engine/scene/fields.h"

#include <array>
#include <memory>
#include <string>
#include <string_view>

// For a component's .cpp file: makes its class known by name, with the fields that templates may set.
namespace engine
{
// What the engine knows of a class of components.
struct ComponentType
{
    std::string name;
    std::size_t number = 0;
    std::shared_ptr<Component> (*make)() = nullptr;
    bool (*includes)(const Component& component) = nullptr; // one of a derived class too
    void (*inject)(Container& container, Component& component, const Arguments& arguments) = nullptr;
    Fields<Component>::List fields;
    // In FixedUpdate, Update and LateUpdate. A class without one of them says so when it is first called.
    mutable std::array<bool, 3> takesPart{true, true, true};

    // Throws when there is none.
    static const ComponentType& ByName(std::string_view name);
    static void Register(ComponentType& type);
};

// One in each component's .cpp file: const RegisterComponent<Spinner> SpinnerRegistered;
template <class T>
class RegisterComponent
{
public:
    RegisterComponent()
    {
        static ComponentType type;
        type.name = TypeName<T>();
        type.make = []() -> std::shared_ptr<Component> { return Make<T>(); };
        type.includes = [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; };
        if constexpr (requires { &T::Construct; })
            type.inject = [](Container& container, Component& component, const Arguments& arguments)
            { container.Inject(static_cast<T&>(component), arguments); };
        if constexpr (requires(Fields<T>& fields) { T::Describe(fields); })
        {
            Fields<T> fields(type.fields);
            T::Describe(fields);
        }
        detail::TypeSlot<T> = &type;
        ComponentType::Register(type);
    }
};
}
