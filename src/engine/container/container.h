#pragma once

#include "engine/base/life.h"
#include "engine/container/binding.h"
#include "engine/container/injection.h"
#include "engine/container/lifecycle.h"
#include "engine/tasks/cancellation.h"

#include <algorithm>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <vector>

// Makes the game's services and gives them to each other. A class says what it needs by its constructor, and is
// plain otherwise:
//
//     class LivesPresenter : public ILivesPresenter, public IInitializable
//     {
//     public:
//         LivesPresenter(ILivesModel& lives,             // must be there
//                        IAdsModel* ads,                 // may be missing: null then
//                        All<ILivesListener> listeners,  // every one, parents' first, in binding order
//                        Lazy<IShop> shop,               // looked up when first used: for cycles and late bindings
//                        Factory<HeartView, int> hearts, // makes new ones: hearts.Create(3)
//                        WithId<Camera&, "UI"> camera,   // one of several of its type
//                        CancellationToken token,        // cancelled when the container ends
//                        std::string windowId);          // a value that its binding gives by With(...)
//
// An installer says what there is:
//
//     void InstallLives(Container& container)
//     {
//         container.Bind<LivesModel>().As<ILivesModel>().AsSelf().IfFree();
//         container.Bind<LivesPresenter>().As<ILivesPresenter>().With("LivesWindow").Order(2);
//         container.BindInstance(LivesSettings{.limit = 5});
//     }
//
// Objects are made when first asked for, one for everybody. What is IInitializable, ITickable or IDisposable is
// made when the container runs, at the latest, and takes part by itself. Scene components say what they need by a
// public member function Construct(...), with the same parameters.
namespace engine
{
// Something can't be provided. The message names the whole chain of who needs what.
class ContainerError : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

// Every implementation of T.
template <class T>
class All : public std::vector<T*>
{
public:
    using std::vector<T*>::vector;
};

class Container : public Home
{
public:
    static std::shared_ptr<Container> Create(std::string name, std::shared_ptr<Container> parent = nullptr);
    ~Container() override;
    Container(const Container&) = delete;
    Container& operator=(const Container&) = delete;

    template <class T>
    Binding<T> Bind()
    {
        return Binding<T>(*this);
    }

    // Something that is there already: a value, which is copied or moved in, or a shared_ptr. What somebody else
    // keeps, as long as the container lives, is bound by std::ref or Ref; it takes no part.
    template <class T>
    Binding<T> BindInstance(T instance)
    {
        return Binding<T>(*this, Make<T>(std::move(instance)));
    }
    template <class T>
    Binding<std::remove_const_t<T>> BindInstance(std::shared_ptr<T> instance)
    {
        return Binding<std::remove_const_t<T>>(*this, std::const_pointer_cast<std::remove_const_t<T>>(instance));
    }
    template <class T>
    Binding<std::remove_const_t<T>> BindInstance(std::reference_wrapper<T> instance)
    {
        return Binding<std::remove_const_t<T>>(*this, detail::Borrow(instance.get()));
    }
    template <class T>
    Binding<T> BindInstance(Ref<T> instance)
    {
        return Binding<T>(*this, detail::Borrow(*instance));
    }

    // Puts a Decorator in front of whatever provides Contract: it alone receives that one, everybody else the
    // decorator. The latest decorator is the outermost.
    template <class Contract, class Decorator>
    Binding<Decorator> Decorate()
    {
        return Binding<Decorator>(*this, detail::ContractOf<Decorator, Contract>);
    }

    // Forgets what was bound here as T. Objects that were made go on.
    template <class T>
    void Unbind()
    {
        Unbind(detail::TypeOf<T>);
    }

    template <class T>
    T& Resolve(const BindingId& id = {})
    {
        return *static_cast<T*>(detail::Request{*this, nullptr, {}, id.text}.Find(detail::TypeOf<T>));
    }
    // Null when nothing provides it.
    template <class T>
    T* TryResolve(const BindingId& id = {})
    {
        return static_cast<T*>(detail::Request{*this, nullptr, {}, id.text}.FindOrNull(detail::TypeOf<T>));
    }
    template <class T>
    All<T> ResolveAll(const BindingId& id = {});

    // Whether this container or a parent provides it. Makes nothing.
    template <class T>
    bool Has(const BindingId& id = {})
    {
        return Has(detail::TypeOf<T>, id.text);
    }

    // A new T that isn't bound, for whoever keeps it and starts and ends it. The constructor takes the arguments by
    // their types and the rest from here.
    template <class T, class... Args>
    std::shared_ptr<T> Instantiate(Args&&... args)
    {
        static_assert(detail::Constructible<T>, "the container finds no constructor of this class that it could call");
        Arguments arguments(std::forward<Args>(args)...);
        return std::static_pointer_cast<T>(Construct(detail::ClassOf<T>, arguments.given));
    }

    // As Instantiate, for a class that data names: see RegisterNamed.
    template <class Interface, class... Args>
    std::shared_ptr<Interface> InstantiateByName(std::string_view name, Args&&... args)
    {
        auto& [made, cast] = detail::NamedClass::Find(detail::TypeOf<Interface>, name);
        Arguments arguments(std::forward<Args>(args)...);
        auto object = Construct(*made, arguments.given);
        return std::shared_ptr<Interface>(object, static_cast<Interface*>(cast(object.get())));
    }

    // For objects that something else makes: calls their Construct(...), if they have one, like a constructor.
    template <class T>
    void Inject(T& object, Arguments arguments = Arguments());

    // The second step after installing: makes what is eager or takes part, then starts it by ascending order.
    // Errors are logged, and the next one runs.
    void Run();
    void Tick();
    // Cancels the token, then disposes in reverse order. The objects stay in memory until nobody holds the
    // container any more, tasks that run in them included.
    void Dispose();

    const std::string& Name() const { return _name; }
    std::string Path() const; // "Project > Level"
    Container* Parent() const { return _parent; }
    CancellationToken Token() const { return _lifetime.Token(); }
    const std::weak_ptr<Container>& Self() const { return _self; }

private:
    using Record = detail::BindingRecord;
    struct Entry
    {
        Container* container;
        Record* record;
        void* (*cast)(void*);
    };
    friend struct detail::Request;
    friend class detail::BindingBase;
    template <class T>
    friend class Binding;

    Container(std::string name, Container* parent);
    std::shared_ptr<void> Construct(const detail::Class& made, std::span<detail::Given> given);
    void Add(std::unique_ptr<Record> record);
    void Unbind(const detail::Type& type);
    bool Has(const detail::Type& type, const std::string& id) const;
    Entry Find(const detail::Type& type, std::string_view id, const detail::Type* receiver) const;
    void FindAll(const detail::Type& type, std::string_view id, const detail::Type* receiver,
                 std::vector<void*>& objects);
    void* Get(const Entry& entry);
    void* MakeObject(Record& record);
    std::shared_ptr<void> MakePrivately(Record& record);
    void Initialize(Record& record);
    std::vector<Record*> InOrder() const;

    std::string _name;
    Container* _parent;
    std::shared_ptr<Container> _parentsOwner;
    std::weak_ptr<Container> _self; // a private one lives and ends with its parent
    CancellationSource _lifetime;
    std::vector<std::unique_ptr<Record>> _records;
    std::unordered_map<const detail::Type*, std::vector<Entry>> _entries;
    std::unordered_map<const detail::Type*, std::vector<Record*>> _decorators;
    std::vector<std::shared_ptr<void>> _objects; // in the order in which they were made
    std::vector<Record*> _ticking;
    bool _isRunning = false;
};

// ---- Parameters of their own kind ----

template <class T>
struct Parameter<All<T>>
{
    static All<T> Get(const detail::Request& request)
    {
        All<T> all;
        for (void* object : request.FindAll(detail::TypeOf<std::remove_cv_t<T>>))
            all.push_back(static_cast<T*>(object));
        return all;
    }
};

// A scene object or a component: like T&, and knows when it was destroyed.
template <class T>
struct Parameter<Ref<T>>
{
    template <bool IsComplete = requires { sizeof(T); }>
    static Ref<T> Get(const detail::Request& request)
    {
        auto* info = detail::InfoOf<T, IsComplete>();
        if (auto* given = request.TakeGiven(detail::TypeOf<T>, info))
            return static_cast<T*>(given->object);
        return static_cast<T*>(request.Find(detail::TypeOf<T>, info));
    }
};

// A collaborator that is looked up when it is first used: for two classes that need each other, and for what is
// bound later. Until it is there, using it is an error and TryGet() is null.
template <class T>
class Lazy
{
public:
    Lazy() = default;
    Lazy(T& known)
        : _object(&known)
    {
    }
    explicit Lazy(const detail::Request& request)
        : _container(request.container.Self())
        , _receiver(request.receiver)
        , _id(request.id)
    {
    }

    T& Get() const { return *Look(&detail::Request::Find); }
    T* TryGet() const { return Look(&detail::Request::FindOrNull); }
    T& operator*() const { return Get(); }
    T* operator->() const { return &Get(); }

    // Looks again next time: the binding has changed.
    void Reset() { _object = nullptr; }

private:
    T* Look(void* (detail::Request::*find)(const detail::Type&, const std::type_info*) const) const
    {
        if (_object && (!_life || _life->alive))
            return _object;
        auto container = _container.lock();
        if (!container)
            throw ContainerError(std::string(TypeName<T>()) + " is asked for after its container ended");
        detail::Request request{*container, _receiver, {}, _id};
        _object = static_cast<T*>((request.*find)(detail::TypeOf<std::remove_cv_t<T>>, nullptr));
        _life = FindLife(_object);
        return _object;
    }

    mutable T* _object = nullptr;
    mutable std::shared_ptr<Life> _life; // a scene object may be destroyed meanwhile
    std::weak_ptr<Container> _container;
    const detail::Type* _receiver = nullptr;
    std::string _id;
};

template <class T>
struct Parameter<Lazy<T>>
{
    static Lazy<T> Get(const detail::Request& request) { return Lazy<T>(request); }
};

// Makes new objects of T: its constructor takes the arguments by their types and the rest from the container.
template <class T, class... Args>
class Factory
{
public:
    Factory(std::function<std::shared_ptr<T>(Args...)> create)
        : _create(std::move(create))
    {
    }
    explicit Factory(Container& container)
        : _container(container.Self())
    {
    }

    std::shared_ptr<T> Create(Args... args) const
    {
        if (_create)
            return _create(std::forward<Args>(args)...);
        auto container = _container.lock();
        if (!container)
            throw ContainerError(std::string(TypeName<T>()) + " is made after its container ended");
        return container->template Instantiate<T>(std::forward<Args>(args)...);
    }

private:
    std::function<std::shared_ptr<T>(Args...)> _create;
    std::weak_ptr<Container> _container;
};

template <class T, class... Args>
struct Parameter<Factory<T, Args...>>
{
    static Factory<T, Args...> Get(const detail::Request& request) { return Factory<T, Args...>(request.container); }
};

namespace detail
{
struct IdText
{
    consteval IdText(const char* text)
    {
        for (int i = 0; text[i]; i++)
            characters[i] = text[i];
    }
    template <class E>
        requires std::is_enum_v<E>
    consteval IdText(E value)
    {
        std::ranges::copy(EnumName(value), characters);
    }
    char characters[64] = {};
};
}

// A parameter P that wants the binding with this id: WithId<Camera&, "UI">, WithId<Lazy<IView>, CharacterId::Diz>.
template <class P, detail::IdText Id>
struct WithId
{
    P value;
    operator P() const { return value; }
};

template <class P, detail::IdText Id>
struct Parameter<WithId<P, Id>>
{
    static WithId<P, Id> Get(const detail::Request& request)
    {
        detail::Request withId{request.container, request.receiver, {}, Id.characters};
        return {detail::Argument<>{withId}};
    }
};

// In a class's .cpp file, so that data can choose it by its name:
//     const RegisterNamed<ILevelCondition, LevelPassedCondition> LevelPassedConditionRegistered;
template <class Interface, class T>
class RegisterNamed
{
public:
    explicit RegisterNamed(std::string name = std::string(TypeName<T>()))
    {
        static_assert(detail::Constructible<T>, "the container finds no constructor of this class that it could call");
        detail::NamedClass::Register(detail::TypeOf<Interface>, std::move(name),
                                     {&detail::ClassOf<T>, detail::ContractOf<T, Interface>.cast});
    }
};

// ---- Templates of the container ----

template <class T>
void Container::Inject(T& object, Arguments arguments)
{
    if constexpr (requires { &T::Construct; })
    {
        detail::Request request{*this, &detail::TypeOf<T>, arguments.given};
        detail::Making making(detail::TypeOf<T>);
        [&]<std::size_t... I>(std::index_sequence<I...>)
        {
            object.Construct(std::enable_if_t<(I >= 0), detail::Argument<>>{request}...);
        }(std::make_index_sequence<detail::CountConstructParameters<T>()>{});
        request.ExpectAllTaken();
    }
}

template <class T>
All<T> Container::ResolveAll(const BindingId& id)
{
    return Parameter<All<T>>::Get(detail::Request{*this, nullptr, {}, id.text});
}
}
