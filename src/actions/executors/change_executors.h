#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/events/signal_bus.h"
#include "grid/pop_effects/pop_effect_pool.h"
#include "grid/views/bubble_views_repository.h"

// Items that stay where they are and become something else.
namespace velmora
{
// Golems open and close, clones take a colour, rockets turn: each shows it, and then has its new type.
class ChangeGridItemTypeActionExecutor : public IBubbleActionExecutor
{
public:
    explicit ChangeGridItemTypeActionExecutor(const BubbleViewsRepository& views)
        : _bubbleViewsRepository(views)
    {
    }
    Event<GridItemType, GridItemType> ChangingToGridItemType; // from which to which, before it is shown

    BubbleActionType ActionType() const override { return BubbleActionType::ChangeGridItemType; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> ChangeAsync(GridItemId id, GridItemType type, ExecutionContext context);
    Task<> TryChangeTypeAsync(GridItemId id, GridItemType type, CancellationToken token);

    const BubbleViewsRepository& _bubbleViewsRepository;
};

// A coloured item takes other colours at once.
class ChangeGridItemColorActionExecutor : public IBubbleActionExecutor
{
public:
    ChangeGridItemColorActionExecutor(const BubbleViewsRepository& views, PopEffectPool& popEffectPool)
        : _bubbleViewsRepository(views)
        , _popEffectPool(popEffectPool)
    {
    }
    BubbleActionType ActionType() const override { return BubbleActionType::ChangeGridItemColor; }
    int Order() const override { return 0; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> ChangeAsync(GridItemId id, std::shared_ptr<BubblesActionVo> action, ExecutionContext context);

    const BubbleViewsRepository& _bubbleViewsRepository;
    PopEffectPool& _popEffectPool;
};

// Takes a cloud from what it covers, before anybody else touches it.
class UncoverBubbleActionExecutor : public IBubbleActionExecutor
{
public:
    UncoverBubbleActionExecutor(IDefaultGridItemPopExecutor& defaultGridItemPopExecutor, SignalBus& signalBus)
        : _defaultGridItemPopExecutor(defaultGridItemPopExecutor)
        , _signalBus(signalBus)
    {
    }
    BubbleActionType ActionType() const override { return BubbleActionType::Uncover; }
    int Order() const override { return -100; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    Task<> UncoverAsync(GridItemId id, ExecutionContext context);

    IDefaultGridItemPopExecutor& _defaultGridItemPopExecutor;
    SignalBus& _signalBus;
};
}
