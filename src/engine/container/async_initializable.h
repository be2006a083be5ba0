#pragma once

#include "engine/container/container.h"
#include "engine/tasks/task.h"

#include <vector>

namespace engine
{
// A service whose start takes time: its scene starts it and goes on. Those of one order start together, each order
// when the one before is through, whether all of it has worked or not. 0 unless the installer says otherwise:
//
//     container.Bind<LevelCharactersController>().As<IAsyncInitializable>();
//     BindAsyncInitializableExecutionOrder<LevelCharactersController>(container, -1);
//     container.Bind<AsyncInitializableManager>();                    // once a scene
class IAsyncInitializable
{
public:
    virtual ~IAsyncInitializable() = default;
    virtual Task<> InitializeAsync(CancellationToken token) = 0;
};

struct AsyncInitializableOrder
{
    bool (*appliesTo)(IAsyncInitializable& initializable);
    int order;
    std::string_view name;
};

// Starts the asynchronous services of a scene, and calls them off when the scene ends.
class AsyncInitializableManager : public IInitializable, public IDisposable
{
public:
    AsyncInitializableManager(All<IAsyncInitializable> initializables, All<AsyncInitializableOrder> orders);

    void Initialize() override;
    void Dispose() override { _lifetime.Cancel(); }

private:
    int OrderOf(IAsyncInitializable& initializable) const;
    Task<> RunAsync(std::vector<std::pair<int, IAsyncInitializable*>> ordered);

    All<IAsyncInitializable> _initializables;
    All<AsyncInitializableOrder> _orders;
    CancellationSource _lifetime;
};

// T may be an interface: then the order holds for every service that implements it.
template <class T>
void BindAsyncInitializableExecutionOrder(Container& container, int order)
{
    static_assert(std::derived_from<T, IAsyncInitializable>, "only an IAsyncInitializable is started in this order");
    AsyncInitializableOrder bound{[](IAsyncInitializable& initializable)
                                  { return dynamic_cast<T*>(&initializable) != nullptr; }, order, TypeName<T>()};
    container.BindInstance(std::move(bound)).template OnlyFor<AsyncInitializableManager>();
}
}
