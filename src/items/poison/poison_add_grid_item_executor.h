#pragma once

#include "actions/bubble_action_executor.h"
#include "engine/container/container.h"
#include "level/characters/i_rat_controller.h"

namespace velmora
{
// The rat throws new poison from its hand. Where there is none, poison is simply there.
class PoisonAddGridItemExecutor : public IAddGridItemExecutor
{
public:
    explicit PoisonAddGridItemExecutor(Lazy<IRatController> rat)
        : _rat(std::move(rat))
    {
    }
    const GridItemTypeSet& SupportedGridItemTypes() const override
    {
        static const GridItemTypeSet Types{GridItemType::Poisoned};
        return Types;
    }
    Task<> ExecuteAsync(IBubbleView& view, ExecutionContext context, std::function<void()> gridItemExecutionCompleted,
                        std::function<void()> syncPartOfGridItemCompleted) override;

private:
    Lazy<IRatController> _rat;
};
}
