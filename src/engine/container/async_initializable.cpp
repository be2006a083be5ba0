#include "engine/container/async_initializable.h"

#include "engine/tasks/waits.h"

#include <fmt/format.h>

#include <algorithm>

namespace engine
{
AsyncInitializableManager::AsyncInitializableManager(All<IAsyncInitializable> initializables,
                                                     All<AsyncInitializableOrder> orders)
    : _initializables(std::move(initializables))
    , _orders(std::move(orders))
{
}

int AsyncInitializableManager::OrderOf(IAsyncInitializable& initializable) const
{
    AsyncInitializableOrder* found = nullptr;
    for (auto* order : _orders)
    {
        if (!order->appliesTo(initializable))
            continue;
        if (found && found->order != order->order)
            throw ContainerError(fmt::format("A service is to start at {} as {} and at {} as {}", found->order,
                                             found->name, order->order, order->name));
        found = order;
    }
    return found ? found->order : 0;
}

void AsyncInitializableManager::Initialize()
{
    std::vector<std::pair<int, IAsyncInitializable*>> ordered;
    for (auto* initializable : _initializables)
        ordered.emplace_back(OrderOf(*initializable), initializable);
    std::ranges::stable_sort(ordered, {}, &std::pair<int, IAsyncInitializable*>::first);
    Forget(RunAsync(std::move(ordered)));
}

Task<> AsyncInitializableManager::RunAsync(std::vector<std::pair<int, IAsyncInitializable*>> ordered)
{
    for (auto at = ordered.begin(); at != ordered.end();)
    {
        std::vector<AnyTask> group;
        for (int order = at->first; at != ordered.end() && at->first == order; ++at)
            group.push_back(Attempt("Starting a scene's service", at->second->InitializeAsync(_lifetime.Token())));
        co_await WhenAll(std::move(group));
        _lifetime.Token().ThrowIfCancelled();
    }
}
}
