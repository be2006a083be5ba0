#pragma once

#include "engine/base/type_name.h"
#include "engine/container/lifecycle.h"
#include "engine/scene/ref.h"

#include <concepts>
#include <cstddef>
#include <memory>
#include <new>
#include <span>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

// How the container learns what a constructor wants, without anybody listing it: it calls the constructor with
// stand-ins that turn into whatever the parameter is.
namespace engine
{
class Container;

// How parameters of type P are served when they are no plain reference, pointer or value: All, Lazy, ...
template <class P>
struct Parameter;

namespace detail
{
// A type's address is its key, so an interface that is only declared where it is used works too.
struct Type
{
    std::string_view name;
};
template <class T>
inline constexpr Type TypeOf{TypeName<T>()};

template <class T>
concept OwnParameter = requires { sizeof(Parameter<std::remove_cv_t<T>>); };

// A value handed over beside what the container provides. The parameter of its type takes it; so does one of a
// base or derived class that the object really has.
struct Given
{
    const Type* type;
    void* object;
    const std::type_info* wholeType = nullptr;
    void* whole = nullptr;
    std::shared_ptr<void> owner = nullptr;
    bool taken = false;
};

template <class T>
Given GiveObject(T* object, std::shared_ptr<void> owner = nullptr)
{
    Given given{&TypeOf<std::remove_cv_t<T>>, const_cast<std::remove_cv_t<T>*>(object)};
    if constexpr (std::is_polymorphic_v<T>)
        if (object)
        {
            given.wholeType = &typeid(*object);
            given.whole = const_cast<void*>(dynamic_cast<const void*>(object));
        }
    given.owner = std::move(owner);
    return given;
}

template <class T>
inline constexpr bool IsRef = false;
template <class T>
inline constexpr bool IsRef<Ref<T>> = true;

// Keeps a copy: for arguments that are used later.
template <class A>
Given GiveCopy(A&& argument)
{
    using T = std::decay_t<A>;
    if constexpr (std::is_convertible_v<T, const char*>)
        return GiveCopy(std::string(argument));
    else if constexpr (std::is_pointer_v<T>)
        return GiveObject(argument);
    else if constexpr (IsRef<T>)
        return GiveObject(argument.Get());
    else
    {
        auto copy = std::make_shared<std::unwrap_ref_decay_t<A>>(std::forward<A>(argument));
        return GiveObject(copy.get(), copy);
    }
}
template <class T>
Given GiveCopy(std::reference_wrapper<T> argument)
{
    return GiveObject(&argument.get());
}

// Only points at the argument: for the length of a call.
template <class A>
Given Give(A&& argument)
{
    using T = std::decay_t<A>;
    if constexpr (std::is_pointer_v<T> || IsRef<T>)
        return GiveCopy(argument);
    else
        return GiveObject(&argument);
}

// Who asks, and where.
struct Request
{
    Container& container;
    const Type* receiver = nullptr;
    std::span<Given> given = {};
    std::string_view id = {};

    // `info` is there for classes with virtual functions: a value that was given may be one without saying so.
    void* Find(const Type& type, const std::type_info* info = nullptr) const;
    void* FindOrNull(const Type& type, const std::type_info* info = nullptr) const;
    std::vector<void*> FindAll(const Type& type) const;
    Given* TakeGiven(const Type& type, const std::type_info* info = nullptr) const;
    void ExpectAllTaken() const;
};

// Remembers that an object of this type is being made, for the chain that errors tell.
class Making
{
public:
    explicit Making(const Type& type);
    ~Making();
    Making(const Making&) = delete;
    Making& operator=(const Making&) = delete;
};

template <class T, bool IsComplete>
const std::type_info* InfoOf()
{
    if constexpr (IsComplete)
        if constexpr (std::is_polymorphic_v<T>)
            return &typeid(T);
    return nullptr;
}

// The stand-in. It never turns into a `Self`, so that a copy constructor isn't taken for a wish.
template <class Self = void>
struct Argument
{
    const Request& request;

    template <class T, bool IsComplete = requires { sizeof(T); }>
        requires(!OwnParameter<T> && !std::is_pointer_v<T> && !std::same_as<std::remove_cv_t<T>, Self>)
    operator T&() const
    {
        using Object = std::remove_cv_t<T>;
        return *static_cast<Object*>(request.Find(TypeOf<Object>, InfoOf<Object, IsComplete>()));
    }

    template <class T, bool IsComplete = requires { sizeof(T); }>
    operator T*() const
    {
        using Object = std::remove_cv_t<T>;
        return static_cast<Object*>(request.FindOrNull(TypeOf<Object>, InfoOf<Object, IsComplete>()));
    }

    template <class T>
        requires OwnParameter<T>
    operator T() const
    {
        using Value = std::remove_cv_t<T>;
        if (Given* given = request.TakeGiven(TypeOf<Value>))
            return *static_cast<Value*>(given->object);
        return Parameter<Value>::Get(request);
    }
};

inline constexpr std::size_t MostParameters = 32;

// These run for every class and every count, so they are built of what the compiler does fastest.
template <class... A>
struct Stand
{
    template <class T>
    static constexpr bool Takes = __is_constructible(T, A...);
};
template <std::size_t... I>
auto MakeStand(std::index_sequence<I...>) -> Stand<std::enable_if_t<(I >= 0), Argument<>>...>;
template <std::size_t N>
using StandOf = decltype(MakeStand(std::make_index_sequence<N>{}));

// How many parameters the constructor has; the longest one counts.
template <class T>
inline constexpr std::size_t ParameterCount = []<std::size_t... I>(std::index_sequence<I...>)
{
    std::size_t count = 0;
    if constexpr (!std::is_aggregate_v<T>)
    {
        if (__is_constructible(T, Argument<T>))
            count = 1;
        ((StandOf<I + 2>::template Takes<T> ? void(count = I + 2) : void()), ...);
    }
    return count;
}(std::make_index_sequence<MostParameters - 1>{});

template <class T, std::size_t N = MostParameters>
constexpr std::size_t CountConstructParameters()
{
    constexpr bool takes = []<std::size_t... I>(std::index_sequence<I...>)
    {
        return requires(T& object, std::enable_if_t<(I >= 0), Argument<>>... arguments) {
            object.Construct(arguments...);
        };
    }(std::make_index_sequence<N>{});
    static_assert(takes || N > 0, "the container can't call this class's Construct()");
    if constexpr (takes)
        return N;
    else
        return CountConstructParameters<T, N - 1>();
}

template <class T>
concept Constructible = !std::is_abstract_v<T> && (ParameterCount<T> > 0 || std::is_default_constructible_v<T>);

template <class T>
void* ConstructAt(const Request& request, void* memory)
{
    constexpr std::size_t count = ParameterCount<T>;
    if constexpr (count == 1)
        return ::new (memory) T(Argument<T>{request});
    else
        return [&]<std::size_t... I>(std::index_sequence<I...>) -> void*
        {
            return ::new (memory) T(std::enable_if_t<(I >= 0), Argument<>>{request}...);
        }(std::make_index_sequence<count>{});
}

template <class T, class Role>
constexpr auto RoleOf() -> Role* (*)(void* object)
{
    if constexpr (std::derived_from<T, Role>)
        return [](void* object) -> Role* { return static_cast<T*>(object); };
    else
        return nullptr;
}

// All that the container has to know of a class, so that the rest of its work needs no templates.
struct Class
{
    const Type* type;
    std::size_t size = 0;
    std::size_t alignment = 0;
    void* (*construct)(const Request& request, void* memory) = nullptr; // null when it can't be called
    void (*destroy)(void* object) = nullptr;
    IInitializable* (*initializable)(void* object) = nullptr;
    ITickable* (*tickable)(void* object) = nullptr;
    IDisposable* (*disposable)(void* object) = nullptr;
};

template <class T>
constexpr Class Describe()
{
    Class described{&TypeOf<T>, sizeof(T), alignof(T)};
    if constexpr (Constructible<T>)
    {
        described.construct = ConstructAt<T>;
        described.destroy = [](void* object) { static_cast<T*>(object)->~T(); };
    }
    described.initializable = RoleOf<T, IInitializable>();
    described.tickable = RoleOf<T, ITickable>();
    described.disposable = RoleOf<T, IDisposable>();
    return described;
}
template <class T>
inline constexpr Class ClassOf = Describe<T>();
}

// Values for a constructor or a Construct() that the container doesn't have. They are taken by their types.
struct Arguments
{
    template <class... Args>
        requires(!(std::same_as<std::remove_cvref_t<Args>, Arguments> || ...)) // that is a copy
    explicit Arguments(Args&&... args)
        : given{detail::Give(std::forward<Args>(args))...}
    {
    }
    std::vector<detail::Given> given;
};
}
