#include "rooms/tasks/task_activation_price_controller.h"

#include "engine/tasks/waits.h"
#include "foundation/sound/play_sound.h"

namespace velmora
{
namespace
{
constexpr double LongestFlightSeconds = 10;
}

void TaskActivationPriceController::Initialize()
{
    _tasksWindow.TaskActivating.Add(this, &TaskActivationPriceController::OnTaskActivating);
    _tasksWindow.TaskActivationCanceled.Add(this, &TaskActivationPriceController::OnTaskActivationCanceled);
    // Who looks at prices wants to see what they have.
    _tasksWindow.WindowOpening.Add(this, &TaskActivationPriceController::OnWindowOpening);
    _tasksWindow.WindowClosed.Add(this, &TaskActivationPriceController::OnWindowClosed);
}

void TaskActivationPriceController::OnTaskActivating(const TaskConfigPtr& task, IDeferredInvocation& activation,
                                                     Vec2 starPosition, const TasksWindowPresenter::TaskIsHit& isHit)
{
    PlaySound(_signalBus, SoundNames::TaskPopDoItButton, MixerGroups::FX);
    _paidStars = 0;
    int stars = _user.UserStars();
    if (stars < task->StarPrice)
    {
        activation.Cancel();
        Forget(OpenNotEnoughStarsWindowAsync());
        return;
    }
    auto hold = activation.Lock();
    _paidStars = task->StarPrice;
    _user.SetUserStars(stars - _paidStars);
    Forget(ShowPaymentAsync(std::move(hold), starPosition, task->StarPrice, isHit));
}

// Somebody else had something against it.
void TaskActivationPriceController::OnTaskActivationCanceled()
{
    _user.SetUserStars(_user.UserStars() + std::exchange(_paidStars, 0));
}

Task<> TaskActivationPriceController::ShowPaymentAsync(Disposable, Vec2 target, int price,
                                                       TasksWindowPresenter::TaskIsHit isHit)
{
    auto flight = _animations.PlayFromStarAnimationAsync(target, price, _lifetimeToken, std::move(isHit));
    if (!co_await EndsWithin(flight, LongestFlightSeconds))
        LogError("Stars were still on their way to a task after {} seconds", LongestFlightSeconds);
}

Task<> TaskActivationPriceController::OpenNotEnoughStarsWindowAsync()
{
    co_await NextFrame(_lifetimeToken);
    co_await _notEnoughStars.TryInstantiateAndOpenWindowAsync();
}
}
