#pragma once

#include "lobby/tutorials/lobby_step.h"

namespace velmora
{
// A hand on the first task's button, in the open list of tasks.
struct PresentTaskActivationButtonTutorialStep : PointerStep
{
    static void Describe(Fields<PresentTaskActivationButtonTutorialStep>& fields) { fields.Of<PointerStep>(); }
};

class PresentTaskActivationButtonTutorialStepPresenter : public ITutorialStepPresenter
{
public:
    PresentTaskActivationButtonTutorialStepPresenter(const PresentTaskActivationButtonTutorialStep& step,
                                                     UIFrame& frame)
        : _step(step)
        , _frame(frame)
        , _lessons(frame)
    {
    }
    Task<> PresentAsync(CancellationToken token) override;

private:
    PresentTaskActivationButtonTutorialStep _step;
    Ref<UIFrame> _frame;
    LobbyLessons _lessons;
};

// The list of tasks is open.
struct ActiveTasksWindowCondition
{
    static void Describe(Fields<ActiveTasksWindowCondition>&) {}
};
}
