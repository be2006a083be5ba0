/*
 * Opens the tasks window and leads a click on a task through approval, the closing of the window
 * and the news that the task is activated. InitView fills the view from the properties and locks
 * the tasks, and OnWindowOpened frees them, at once or after the progress show. A click takes that
 * freedom away again and starts ActivateTaskAsync, which asks the listeners of TaskActivating
 * first. The lifetime token is checked again after waits that swallow a cancellation.
 */
#include "rooms/tasks/tasks_window_presenter.h"

#include "engine/tasks/waits.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
constexpr double LongestSecondsToClose = 10;

// What is only for the eye keeps nobody from going on.
Task<bool> Enjoy(Task<> show)
{
    return WasCancelled(Attempt("The tasks window shows what was done", std::move(show)));
}
}

Task<> TasksWindowPresenter::OpenTasksWindow(TaskConfigs tasks, bool firstCompleted, CancellationToken token)
{
    auto properties = std::make_shared<TasksWindowProps>();
    properties->TaskItems = std::move(tasks);
    properties->FirstCompleted = firstCompleted;
    CancellationSource either{token, _lifetimeToken};
    co_await TryInstantiateAndOpenWindowAsync(properties, {}, either.Token());
}

void TasksWindowPresenter::InitView()
{
    _canCompleteTask = false;
    auto view = View();
    auto& room = _rooms.ActiveRoomConfig();
    bool firstCompleted = Properties()->FirstCompleted;
    view->SetRoom(room.RoomIndex + 1, room.RoomName);
    view->SetTasks(Properties()->TaskItems, firstCompleted);
    // The model already counts the task that was just bought, so the bar starts one lower: with 4
    // of 10 done it shows 3, and MakeProgressAsync moves it to 4.
    view->Progression().SetProgress(_rooms.CompletedTasksCount() - (firstCompleted ? 1 : 0), _rooms.RoomTasksCount());
    Listen(view->TaskClicked, &TasksWindowPresenter::OnTaskClicked);
}

void TasksWindowPresenter::OnWindowOpened()
{
    BaseWindowPresenter::OnWindowOpened();
    if (Properties()->FirstCompleted)
        Forget(MakeProgressAsync());
    else
        _canCompleteTask = true;
}

Task<> TasksWindowPresenter::MakeProgressAsync()
{
    auto view = View();
    auto ticking = Enjoy(view->CompleteFirstTaskAsync());
    co_await Enjoy(view->Progression().ChangeProgressAsync(_rooms.CompletedTasksCount()));
    co_await ticking;
    // Enjoy turns a cancellation into a result, so the end of the lobby has to be asked for here,
    // before the gift is shown.
    _lifetimeToken.ThrowIfCancelled();
    if (_rooms.IsRoomFinished())
    {
        _gift.ShowPopup(_rooms.ActiveRoomConfig().RoomIndex);
        if (IsWindowOpen())
            CloseWindow(true);
    }
    _canCompleteTask = true;
}

void TasksWindowPresenter::OnTaskClicked(TaskWindowItemView& item)
{
    // Taking the flag and clearing it in one step lets a second click do nothing while the first
    // is dealt with.
    if (std::exchange(_canCompleteTask, false))
        Forget(ActivateTaskAsync(&item));
}

Task<> TasksWindowPresenter::ActivateTaskAsync(Ref<TaskWindowItemView> item)
{
    // From here on neither another task nor the X can be pressed.
    UnsubscribeFromView();
    // Taken before the first wait, as the item may be gone after it, while the task is still
    // needed at the end.
    auto task = item->Task();
    if (!co_await IsApprovedAsync(task, item))
    {
        Tell("A task is too dear", TaskActivationCanceled);
        CloseWindow(true);
        co_return;
    }
    if (item)
        co_await Enjoy(item->ButtonDisappearAsync());
    _lifetimeToken.ThrowIfCancelled();
    if (IsWindowOpen())
        CloseWindow(true);
    // A cancelled wait doesn't stop the flow, but an ended lifetime does: then TaskActivated isn't
    // raised.
    co_await WasCancelled(WaitWindowClosedAsync(*this, LongestSecondsToClose));
    _lifetimeToken.ThrowIfCancelled();
    TaskActivated(task);
}

// When the lobby ends meanwhile, neither is true: what is paid for is completed when the player is back.
Task<bool> TasksWindowPresenter::IsApprovedAsync(TaskConfigPtr task, Ref<TaskWindowItemView> item)
{
    AwaitableDeferredInvocation activation([] {}, false);
    auto blink = [item]
    {
        if (item)
            item->Blink();
    };
    Tell("A task is bought",
         [&]
         {
             activation.Announce([&](IDeferredInvocation& invocation)
                                 { TaskActivating(task, invocation, item->StarPosition(), blink); });
         });
    co_await WasCancelled(WaitFor(activation.WaitForInvocationAsync(), _lifetimeToken));
    // Thrown on instead of returned as false, or the caller would take the lobby's end for a veto
    // and raise TaskActivationCanceled.
    _lifetimeToken.ThrowIfCancelled();
    co_return !activation.IsCancelled();
}
}
