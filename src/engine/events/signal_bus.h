#pragma once

#include "engine/container/container.h"
#include "engine/events/event.h"
#include "engine/tasks/task.h"

#include <functional>
#include <memory>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine
{
namespace detail
{
struct DeclaredSignal
{
    virtual ~DeclaredSignal() = default;
    virtual void Raise(const void* signal, bool& isHeard) = 0;

    bool mayBeUnheard = false;
    std::vector<std::pair<const Type*, const void* (*)(const void* signal)>> interfaces;
};

template <class Signal>
struct SignalEvent : DeclaredSignal
{
    void Raise(const void* signal, bool& isHeard) override
    {
        isHeard |= event.HasListeners();
        event.Raise(*static_cast<const Signal*>(signal));
    }
    Event<const Signal&> event;
};
}

// More about a signal that is being declared.
template <class Signal>
class SignalDeclaration
{
public:
    explicit SignalDeclaration(detail::DeclaredSignal& declared)
        : _declared(declared)
    {
    }

    // Who listens to one of these interfaces hears it too. Each is declared by itself.
    template <class... Interfaces>
    SignalDeclaration& As()
    {
        (_declared.interfaces.emplace_back(
             &detail::TypeOf<Interfaces>, [](const void* signal) -> const void*
             { return static_cast<const Interfaces*>(static_cast<const Signal*>(signal)); }),
         ...);
        return *this;
    }

    // Of others, a warning tells that nobody listened.
    SignalDeclaration& MayBeUnheard() { return _declared.mayBeUnheard = true, *this; }

private:
    detail::DeclaredSignal& _declared;
};

// Carries signals, which are plain structs, between classes that don't know each other. A signal is declared in the
// container where it belongs, and fired and heard there and in every scene on top:
//
//     signals.Declare<LevelSuccessSignal>();                      // by an installer
//     signals.Subscribe(this, &LevelWindow::OnLevelSuccess);      // void OnLevelSuccess(const LevelSuccessSignal&)
//     signals.Fire(LevelSuccessSignal{});
//
// Listeners run inside the call, in the order in which they subscribed. Every one hears; then the first error reaches
// whoever fired.
class SignalBus : public IDisposable
{
public:
    explicit SignalBus(Container& container);

    // Gives this container and every scene on top of it their bus.
    static void Install(Container& container) { container.Bind<SignalBus>().CopyIntoSubContainers(); }

    template <class Signal>
    SignalDeclaration<Signal> Declare()
    {
        auto signal = std::make_shared<detail::SignalEvent<Signal>>();
        Declare(detail::TypeOf<Signal>, signal);
        return SignalDeclaration<Signal>(*signal);
    }

    template <class Signal>
    void Fire(const Signal& signal)
    {
        Fire(detail::TypeOf<Signal>, &signal);
    }

    template <class T, class Base, class Signal>
    void Subscribe(T* listener, void (Base::*method)(Signal))
    {
        Find<std::remove_cvref_t<Signal>>()->event.Add(listener, method);
    }
    template <class T, class Base, class Signal>
    void Unsubscribe(T* listener, void (Base::*method)(Signal))
    {
        Find<std::remove_cvref_t<Signal>>()->event.Remove(listener, method);
    }
    // For callers without an object of their own, until the handle is gone.
    template <class Signal>
    [[nodiscard]] Disposable Subscribe(std::function<void(const Signal&)> callback)
    {
        auto signal = Find<Signal>();
        auto key = std::make_shared<char>();
        signal->event.Add(key.get(), std::move(callback));
        return Disposable([signal, key] { signal->event.Remove(key.get()); });
    }

    // Makes a new Command for every firing as long as this scene lives, and runs it: by its Execute(), or by the
    // function, which takes the command and the signal.
    template <class Signal, class Command>
    void Answer()
    {
        Answer<Signal, Command>([](Command& command, const Signal&) { return command.Execute(); });
    }
    template <class Signal, class Command, class Function>
    void Answer(Function execute)
    {
        _answers.push_back(Subscribe<Signal>(
            [this, execute](const Signal& signal)
            {
                auto command = _container.Instantiate<Command>();
                if constexpr (std::is_void_v<std::invoke_result_t<Function&, Command&, const Signal&>>)
                    execute(*command, signal);
                else
                    Forget(execute(*command, signal));
            }));
    }

    void Dispose() override { _answers.clear(); }

private:
    void Declare(const detail::Type& type, std::shared_ptr<detail::DeclaredSignal> signal);
    void Fire(const detail::Type& type, const void* signal);
    const std::shared_ptr<detail::DeclaredSignal>& Find(const detail::Type& type) const;
    template <class Signal>
    auto Find() const
    {
        return std::static_pointer_cast<detail::SignalEvent<Signal>>(Find(detail::TypeOf<Signal>));
    }

    Container& _container;
    SignalBus* _parent;
    std::unordered_map<const detail::Type*, std::shared_ptr<detail::DeclaredSignal>> _signals;
    std::vector<Disposable> _answers;
};
}
