#pragma once

#include "actions/bubble_action_executor.h"
#include "level/lead_up/i_lead_up_controller.h"

namespace velmora
{
// The turn of the character that wants to get to the top. Levels without one do without this.
class LeadUpExecutor : public IBubbleActionExecutor
{
public:
    explicit LeadUpExecutor(ILeadUpController& leadUpController)
        : _leadUpController(leadUpController)
    {
    }

    BubbleActionType ActionType() const override { return BubbleActionType::LeadUp; }
    int Order() const override { return 10000; }
    Task<> ExecuteAsync(std::shared_ptr<BubblesActionVo> action, ExecutionContext context) override;

private:
    ILeadUpController& _leadUpController;
};
}
