/*
 * Points a hand at the button of the first task in the open window, until a task is chosen. The
 * listener on TaskClicked is added before the first wait, so a choice made while the window still
 * moves in ends the step without a hand.
 */
#include "rooms/tutorials/task_activation_tutorial_step.h"

#include "engine/tasks/waits.h"
#include "lobby/tutorials/window_conditions.h"
#include "rooms/tasks/tasks_window.h"

namespace velmora
{
namespace
{
const RegisterTutorialPart<PresentTaskActivationButtonTutorialStep, PresentTaskActivationButtonTutorialStepPresenter>
    PresentTaskActivationButtonTutorialStepRegistered;
const RegisterTutorialPart<ActiveTasksWindowCondition, GenericActiveWindowConditionController<TasksWindow>>
    ActiveTasksWindowConditionRegistered;

constexpr double SecondsToAppear = 0.5;
}

Task<> PresentTaskActivationButtonTutorialStepPresenter::PresentAsync(CancellationToken token)
{
    Ref<TasksWindow> window = GetWindow<TasksWindow>(*_frame);
    if (!window || window->Items().empty())
        throw std::runtime_error("There is no task to show");
    // Who chooses another task needs no hand either, nor who is quicker than it.
    CompletionSource<> chosen;
    window->TaskClicked.Add(window.Get(), [chosen](TaskWindowItemView&) { chosen.SetResult(); });
    // It may have come to its place long ago.
    co_await WhenAny(WaitForEvent(window->InTransitionFinished, token), Delay(SecondsToAppear, token), chosen.Task());
    if (chosen.Task().IsDone())
        co_return;
    // The window may have closed or lost its tasks during the wait. That is a lesson left, not the
    // error that a missing window is at the start.
    if (!window || window->Items().empty())
        throw LessonLeft();
    Ref<Button> button = window->Items().front()->DoItButton();
    co_await _lessons.PointAsync(_step.PointerTemplate, button->Object(), chosen.Task(), token);
}
}
