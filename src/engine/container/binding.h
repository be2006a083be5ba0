#pragma once

#include "engine/base/enum_names.h"
#include "engine/base/life.h"
#include "engine/container/injection.h"

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine
{
// Tells apart several bindings of one type: a text, or a value of an enumeration by its name.
struct BindingId
{
    BindingId() = default;
    BindingId(const char* text)
        : text(text)
    {
    }
    BindingId(std::string text)
        : text(std::move(text))
    {
    }
    template <class E>
        requires std::is_enum_v<E>
    BindingId(E value)
        : text(EnumName(value))
    {
    }

    std::string text;
};

namespace detail
{
// A type that an object can be asked for by.
struct Contract
{
    const Type* type = nullptr;
    void* (*cast)(void* object) = nullptr;
};
template <class T, class Base>
inline constexpr Contract ContractOf{&TypeOf<Base>,
                                     [](void* object) -> void* { return static_cast<Base*>(static_cast<T*>(object)); }};

struct NamedClass
{
    const Class* made;
    void* (*cast)(void* object);

    static void Register(const Type& interface, std::string name, NamedClass named);
    static const NamedClass& Find(const Type& interface, std::string_view name);
};

// What the container knows of one binding.
struct BindingRecord
{
    const Class* made;
    std::string id;
    std::vector<Contract> contracts;
    std::vector<const Type*> receivers;
    Contract decorated;
    std::function<std::shared_ptr<void>(Container&)> make; // instead of constructing
    std::function<void(Container&)> installPrivate;        // or this
    std::vector<Given> given;
    int order = 0;
    bool isEager = false;
    bool isTransient = false;
    bool isBuiltIn = false;
    bool isCopied = false; // into every container on top
    bool isMoved = false;  // the same, and not used here
    bool onlyIfFree = false;
    const Type* freeContract = nullptr; // judged by this one, else by the first

    void* object = nullptr;
    bool isBeingMade = false;
    bool isBorrowed = false;
    std::shared_ptr<Life> borrowedLife; // of what may be destroyed before the container ends
    bool isInitialized = false;

    Container* privateContainer = nullptr;

    bool IsFor(const Type* receiver) const;
    bool IsUnbound() const;
    bool TakesPart() const;
};

// For what somebody else keeps.
template <class T>
std::shared_ptr<void> Borrow(T& object)
{
    return std::shared_ptr<void>(std::shared_ptr<void>(), const_cast<std::remove_const_t<T>*>(&object));
}

class BindingBase
{
public:
    BindingBase(const BindingBase&) = delete;
    BindingBase& operator=(const BindingBase&) = delete;

protected:
    friend class engine::Container;
    BindingBase(Container& container, const Class& made);
    ~BindingBase();
    void AddContract(const Contract& contract);
    void SetObject(std::shared_ptr<void> object);

    Container& _container;
    std::unique_ptr<BindingRecord> _record;
};
}

// What an installer says about one binding. It counts from the end of the statement on, so the order of the
// calls doesn't matter.
template <class T>
class Binding : public detail::BindingBase
{
public:
    explicit Binding(Container& container)
        : BindingBase(container, detail::ClassOf<T>)
    {
    }
    Binding(Container& container, std::shared_ptr<void> object)
        : Binding(container)
    {
        SetObject(std::move(object));
    }
    Binding(Container& container, detail::Contract decorated)
        : Binding(container)
    {
        _record->decorated = decorated;
    }

    // Under which types it can be asked for. Without any, under its own.
    template <class... Contracts>
    Binding& As()
    {
        (AddContract(detail::ContractOf<T, Contracts>), ...);
        return *this;
    }
    Binding& AsSelf() { return As<T>(); }

    // Tells it apart from others of its type; asked for with WithId.
    Binding& Id(BindingId id) { return _record->id = std::move(id.text), *this; }

    // Only when nothing provides its first contract yet, here or in a parent; or the contract named.
    Binding& IfFree() { return _record->onlyIfFree = true, *this; }
    template <class Contract>
    Binding& IfFree()
    {
        _record->freeContract = &detail::TypeOf<Contract>;
        return IfFree();
    }

    // Only these classes receive it, and they receive it before any general one.
    template <class... Receivers>
    Binding& OnlyFor()
    {
        (_record->receivers.push_back(&detail::TypeOf<Receivers>), ...);
        return *this;
    }

    // Constructor arguments that the container doesn't have. Parameters take them by their type. They are
    // copied; std::ref hands over the object itself.
    template <class... Args>
    Binding& With(Args&&... args)
    {
        (_record->given.push_back(detail::GiveCopy(std::forward<Args>(args))), ...);
        return *this;
    }

    // Made by a function that takes the container. It returns a shared_ptr, or a reference or Ref to an object
    // that somebody else keeps.
    template <class Function>
    Binding& From(Function function)
    {
        _record->make = [function = std::move(function)](Container& container)
        {
            using Result = std::invoke_result_t<const Function&, Container&>;
            detail::Making making(detail::TypeOf<T>);
            if constexpr (std::is_reference_v<Result>)
                return detail::Borrow<T>(function(container));
            else if constexpr (detail::IsRef<Result>)
                return detail::Borrow<T>(*function(container));
            else
                return std::shared_ptr<void>(std::shared_ptr<T>(function(container)));
        };
        return *this;
    }

    // Made in a container of its own, which `install` fills: with T itself, and with collaborators that differ
    // from what everybody else gets. All of it takes part in T's place.
    Binding& FromSubContainer(std::function<void(Container& container)> install)
    {
        _record->installPrivate = std::move(install);
        return *this;
    }

    // When it starts and ticks among the others of its container: lower first. It is disposed in reverse.
    Binding& Order(int order) { return _record->order = order, *this; }

    // Made when the container runs, even when nobody asks for it.
    Binding& Eager() { return _record->isEager = true, *this; }

    // A new object for everyone who asks, kept until the container ends. It takes no part in its life.
    Binding& Transient() { return _record->isTransient = true, *this; }

    // Every container on top of this one gets a binding, and so an object, of its own as well, or instead.
    Binding& CopyIntoSubContainers() { return _record->isCopied = true, *this; }
    Binding& MoveIntoSubContainers() { return _record->isCopied = _record->isMoved = true, *this; }
};
}
