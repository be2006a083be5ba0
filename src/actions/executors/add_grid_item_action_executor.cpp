#include "actions/executors/add_grid_item_action_executor.h"

#include "actions/bubble_actions_execution_context.h"
#include "engine/base/type_name.h"
#include "engine/tasks/waits.h"

#include <fmt/ranges.h>

#include <stdexcept>

namespace velmora
{
AddGridItemActionExecutor::AddGridItemActionExecutor(All<IAddGridItemExecutor> addGridItemExecutors,
                                                     DefaultAddGridItemExecutor& defaultAddGridItemExecutor,
                                                     BubbleSpawner& bubbleSpawner)
    : _addGridItemExecutors(std::move(addGridItemExecutors))
    , _defaultAddGridItemExecutor(defaultAddGridItemExecutor)
    , _bubbleSpawner(bubbleSpawner)
{
    std::erase(_addGridItemExecutors, &_defaultAddGridItemExecutor);
}

Task<> AddGridItemActionExecutor::ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context)
{
    std::vector<AnyTask> cells;
    for (auto& payload : dynamic_cast<const AddGridItemActionVo&>(*action).Payload)
        cells.push_back(AddAsync(payload, context));
    co_await WhenEveryOne(std::move(cells));
}

Task<> AddGridItemActionExecutor::AddAsync(AddGridItemPayload payload, ExecutionContext context)
{
    for (GridItemType type : payload.Types)
    {
        auto& view = _bubbleSpawner.CreateAndPlaceBubble(payload.Position, type);
        GridItemId id = view.Id();
        context->AddStartedExecutionGridItem(id, *this);
        co_await FindAddGridItemExecutor(type).ExecuteAsync(
            view, context, [=, this] { context->AddCompletedGridItem(id, *this); },
            [=, this] { context->AddSyncPartOfGridItemCompleted(id, *this); });
    }
}

IAddGridItemExecutor& AddGridItemActionExecutor::FindAddGridItemExecutor(GridItemType type) const
{
    std::vector<IAddGridItemExecutor*> own;
    for (auto* executor : _addGridItemExecutors)
        if (executor->SupportedGridItemTypes().Contains(type))
            own.push_back(executor);
    if (own.empty())
        return _defaultAddGridItemExecutor;
    if (own.size() == 1)
        return *own[0];

    std::vector<std::string> names;
    for (auto* executor : own)
        names.push_back(ClassName(typeid(*executor)));
    throw std::logic_error(
        fmt::format("Few IAddGridItemExecutor implementation found, gridItemType=\"{}\", addBubbleExecutor={}",
                    EnumName(type), fmt::join(names, ",")));
}
}
