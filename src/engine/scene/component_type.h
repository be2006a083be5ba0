#pragma once

#include "engine/base/life.h"
#include "engine/base/type_name.h"
#include "engine/container/container.h"
#include "engine/data/json.h"
#include "engine/scene/scene_object.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// For a component's .cpp file: makes its class known by name, with the fields that templates may set.
namespace engine
{
// Who finds what a template's references name, once all of the copy is there.
class ReferenceLinker
{
public:
    virtual ~ReferenceLinker() = default;
    // The path is seen from the object that holds the field; one that begins with "/" from the template's root.
    virtual void Link(std::string path, std::function<void(SceneObject& target)> set) = 0;
};

// One field's value in a template.
class FieldValue
{
public:
    FieldValue(const Json& json, ReferenceLinker& linker)
        : _json(json)
        , _linker(linker)
    {
    }

    template <class T>
    void Read(T& field) const
    {
        field = _json.As<T>();
    }
    template <class T>
    void Read(Ref<T>& field) const
    {
        _linker.Link(_json.As<std::string>(), [&field](SceneObject& target) { field = Find<T>(target); });
    }
    template <class T>
    void Read(std::vector<Ref<T>>& fields) const
    {
        fields.resize(_json.Size());
        for (std::size_t i = 0; i < fields.size(); i++)
            _linker.Link(_json[i].As<std::string>(),
                         [&fields, i](SceneObject& target) { fields[i] = Find<T>(target); });
    }

private:
    template <class T>
    static T& Find(SceneObject& target);
    const Json& _json;
    ReferenceLinker& _linker;
};

// What the engine knows of a class of components.
struct ComponentType
{
    struct Field
    {
        std::string name;
        std::function<void(Component&, const FieldValue&)> read;
    };
    std::string name;
    std::shared_ptr<Component> (*make)(std::weak_ptr<Home> home) = nullptr;
    void (*inject)(Container& container, Component& component, const Arguments& arguments) = nullptr;
    std::vector<Field> fields;

    // Throws when there is none.
    static const ComponentType& ByName(std::string_view name);
    static void Register(const ComponentType& type);
};

template <class T>
class Fields
{
public:
    explicit Fields(ComponentType& type)
        : _type(type)
    {
    }
    template <class Member, class Owner>
    Fields& operator()(std::string name, Member Owner::* member)
    {
        _type.fields.push_back({std::move(name), [member](Component& component, const FieldValue& value)
                                { value.Read(static_cast<T&>(component).*member); }});
        return *this;
    }
    // For a value that the component takes through a function.
    template <class Value>
    Fields& Through(std::string name, void (T::*set)(Value))
    {
        _type.fields.push_back({std::move(name), [set](Component& component, const FieldValue& value)
                                {
                                    std::decay_t<Value> read{};
                                    value.Read(read);
                                    (static_cast<T&>(component).*set)(std::move(read));
                                }});
        return *this;
    }
    // The fields of a base class.
    template <class Base>
    Fields& Of()
    {
        Fields<Base> fields(_type);
        Base::Describe(fields);
        return *this;
    }

private:
    ComponentType& _type;
};

// One in each component's .cpp file: const RegisterComponent<Spinner> Registered;
template <class T>
class RegisterComponent
{
public:
    RegisterComponent()
    {
        static ComponentType type;
        type.name = TypeName<T>();
        type.make = [](std::weak_ptr<Home> home) -> std::shared_ptr<Component>
        { return MakeWith<T>([](void* at) { return ::new (at) T; }, std::move(home)); };
        if constexpr (requires { &T::Construct; })
            type.inject = [](Container& container, Component& component, const Arguments& arguments)
            { container.Inject(static_cast<T&>(component), arguments); };
        if constexpr (requires(Fields<T>& fields) { T::Describe(fields); })
        {
            Fields<T> fields(type);
            T::Describe(fields);
        }
        detail::TypeSlot<T> = &type;
        ComponentType::Register(type);
    }
};

template <class T>
T& FieldValue::Find(SceneObject& target)
{
    if constexpr (std::is_same_v<T, SceneObject>)
        return target;
    else if (T* found = target.Get<T>())
        return *found;
    else
        throw std::runtime_error("\"" + target.Path() + "\" has no " + std::string(TypeName<T>()));
}
}
