#pragma once

#include "engine/base/type_name.h"
#include "engine/data/json.h"
#include "engine/scene/scene_object.h"

#include <concepts>
#include <functional>
#include <span>
#include <string>
#include <tuple>
#include <type_traits>
#include <vector>

// What content files may set in a component or a settings record. The class lists it once:
//
//     void Spinner::Describe(Fields<Spinner>& fields) { fields("speed", &Spinner::_speed)("target", &Spinner::_target);
//     }
//
// A field can be whatever a document can hold (data/json.h), a Ref to an object or a component, written as the path
// to it, a record with a Describe of its own, and lists and maps of all of these.
namespace engine
{
template <class T>
class Fields;

// Who finds what a template's references name, once all of the copy is there.
class ReferenceLinker
{
public:
    virtual ~ReferenceLinker() = default;
    // The path is seen from the object that holds the field; one that begins with "/" from the template's root.
    virtual void Link(std::string path, std::function<void(SceneObject& target)> set) = 0;
};

template <class T>
concept Described = requires(Fields<T>& fields) { T::Describe(fields); };
class FieldValue;
template <class T>
concept ReadByItself = requires(const FieldValue& value, T& field) { ReadField(value, field); };

// One field's value in a content file.
class FieldValue
{
public:
    FieldValue(const Json& json, ReferenceLinker& linker)
        : _json(json)
        , _linker(linker)
    {
    }

    const Json& Value() const { return _json; }
    void Link(std::string path, std::function<void(SceneObject& target)> set) const
    {
        _linker.Link(std::move(path), std::move(set));
    }

    template <class T>
    void Read(T& field) const
    {
        if constexpr (ReadByItself<T>)
            ReadField(*this, field);
        else if constexpr (Described<T>)
            ReadRecord(field);
        else
            field = _json.As<T>();
    }
    template <class T>
    void Read(Ref<T>& field) const
    {
        Link(_json.As<std::string>(), [&field](SceneObject& target) { field = Find<T>(target); });
    }
    template <class T>
    void Read(std::vector<T>& fields) const;
    template <class K, class V>
    void Read(OrderedMap<K, V>& fields) const;

private:
    template <class T>
    void ReadRecord(T& record) const;
    template <class Name, class Action>
    static void ReadMember(const Name& name, Action read);
    template <class K>
    static K KeyFrom(const std::string& name);
    template <class T>
    static T& Find(SceneObject& target);

    const Json& _json;
    ReferenceLinker& _linker;
};

// A field as it stands, for clips that change it.
struct FieldState
{
    std::span<float> numbers;      // of a number, a point or a colour
    std::function<void()> putBack; // of all else: the present value
};

template <class T>
inline constexpr int NumbersIn = std::is_same_v<T, float>   ? 1
                                 : std::is_same_v<T, Vec2>  ? 2
                                 : std::is_same_v<T, Color> ? 4
                                                            : 0;

template <class Owner>
struct Field
{
    std::string name;
    std::function<void(Owner&, const FieldValue&)> read;
    bool isCall = false;                       // a function that clips call; templates can't
    int numbers = 0;                           // that a clip can change little by little
    std::function<FieldState(Owner&)> state{}; // none where a function takes the value
};

template <class T>
class Fields
{
public:
    // Those of all components are kept alike.
    using Owner = std::conditional_t<std::derived_from<T, Component>, Component, T>;
    using List = std::vector<Field<Owner>>;

    explicit Fields(List& list)
        : _list(list)
    {
    }
    template <class Member, class Holder>
    Fields& operator()(std::string name, Member Holder::* member)
    {
        _list.push_back({std::move(name), [member](Owner& owner, const FieldValue& value)
                         { value.Read(static_cast<T&>(owner).*member); }});
        if constexpr (std::derived_from<T, Component>)
            AddState(_list.back(), member);
        return *this;
    }
    // For a value that is taken through a function.
    template <class Value>
    Fields& Through(std::string name, void (T::*set)(Value))
    {
        _list.push_back({std::move(name), [set](Owner& owner, const FieldValue& value)
                         {
                             std::decay_t<Value> read{};
                             value.Read(read);
                             (static_cast<T&>(owner).*set)(std::move(read));
                         }});
        return *this;
    }
    // A function that clips may call at a moment, with a value or without.
    template <class Result, class... Value>
    Fields& Call(std::string name, Result (T::*function)(Value...))
    {
        static_assert(sizeof...(Value) <= 1);
        auto call = [function](Owner& owner, const FieldValue& value)
        {
            std::tuple<std::decay_t<Value>...> values;
            std::apply([&](auto&... one) { (value.Read(one), ...); }, values);
            std::apply([&](auto&... one) { static_cast<void>((static_cast<T&>(owner).*function)(one...)); }, values);
        };
        _list.push_back({std::move(name), call, true});
        return *this;
    }
    // The fields of a base class.
    template <class Base>
    Fields& Of()
    {
        typename Fields<Base>::List list;
        Fields<Base> fields(list);
        Base::Describe(fields);
        for (auto& field : list)
            _list.push_back(
                {std::move(field.name), std::move(field.read), field.isCall, field.numbers, std::move(field.state)});
        return *this;
    }

private:
    template <class Member, class Holder>
    static void AddState(Field<Owner>& field, Member Holder::* member)
    {
        field.numbers = NumbersIn<Member>;
        field.state = [member](Owner& owner) -> FieldState
        {
            auto& value = static_cast<T&>(owner).*member;
            if constexpr (NumbersIn<Member> > 0)
                return {.numbers{reinterpret_cast<float*>(&value), NumbersIn<Member>}};
            else
                return {.putBack = [&value, before = value] { value = before; }};
        };
    }

    List& _list;
};

// ---- Templates of FieldValue ----

// An error tells which item or member is wrong.
template <class Name, class Action>
void FieldValue::ReadMember(const Name& name, Action read)
{
    try
    {
        read();
    }
    catch (const JsonError& error)
    {
        throw error.In(name);
    }
}

template <class K>
K FieldValue::KeyFrom(const std::string& name)
{
    if constexpr (!std::is_integral_v<K>)
        return Json(name).As<K>();
    else if (auto number = ParseNumber<K>(name))
        return *number;
    else
        throw JsonError("expected a whole number as the name");
}

template <class T>
void FieldValue::Read(std::vector<T>& fields) const
{
    if constexpr (std::is_default_constructible_v<T> && !std::is_same_v<T, bool>)
    {
        // References are filled in later, so the items have to be where they stay.
        fields = std::vector<T>(_json.AsItems().size());
        for (std::size_t i = 0; i < fields.size(); i++)
            ReadMember(i, [&] { FieldValue(_json[i], _linker).Read(fields[i]); });
    }
    else
        fields = _json.As<std::vector<T>>();
}

template <class K, class V>
void FieldValue::Read(OrderedMap<K, V>& fields) const
{
    fields = {};
    fields.Reserve(_json.AsMembers().size());
    for (auto& [name, member] : _json.Members())
        ReadMember(name, [&] { FieldValue(member, _linker).Read(fields[KeyFrom<K>(name)]); });
}

template <class T>
void FieldValue::ReadRecord(T& record) const
{
    static const auto list = []
    {
        typename Fields<T>::List list;
        Fields<T> fields(list);
        T::Describe(fields);
        return list;
    }();
    for (auto& [name, member] : _json.AsMembers())
        ReadMember(name,
                   [&]
                   {
                       auto field = std::ranges::find(list, name, &Field<T>::name);
                       if (field == list.end())
                           throw JsonError("there is no such field");
                       field->read(record, FieldValue(member, _linker));
                   });
}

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
