#pragma once

#include "engine/base/life.h"
#include "engine/base/type_name.h"
#include "engine/container/container.h"
#include "engine/scene/fields.h"

#include <array>
#include <concepts>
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
    // Whether it has a FixedUpdate, an Update and a LateUpdate, so that the frame needn't look at those without.
    std::array<bool, 3> takesPart{};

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
        type.takesPart = {HasFixedUpdate, HasUpdate, HasLateUpdate};
        detail::TypeSlot<T> = &type;
        ComponentType::Register(type);
    }

private:
    // Component's own do nothing. Those of another class have another type, or can't be named here.
    using Nothing = void (Component::*)();
    static constexpr bool HasFixedUpdate = !requires { requires std::same_as<decltype(&T::FixedUpdate), Nothing>; };
    static constexpr bool HasUpdate = !requires { requires std::same_as<decltype(&T::Update), Nothing>; };
    static constexpr bool HasLateUpdate = !requires { requires std::same_as<decltype(&T::LateUpdate), Nothing>; };
};
}
