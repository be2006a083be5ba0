#pragma once

#include "account/user_model.h"
#include "engine/container/lifecycle.h"
#include "rooms/tasks/not_enough_stars_window_controller.h"
#include "rooms/tasks/stars_top_panel_animations_presenter.h"
#include "rooms/tasks/tasks_window_presenter.h"

namespace velmora
{
// Takes a task's price, and lets the player see the stars go there. Who hasn't enough is led to the next level.
class TaskActivationPriceController : public IInitializable
{
public:
    TaskActivationPriceController(CancellationToken lifetimeToken, IUserModel& user, TasksWindowPresenter& tasksWindow,
                                  StarsTopPanelAnimationsPresenter& animations, StarsTopPanelController& counter,
                                  NotEnoughStarsWindowController& notEnoughStars, SignalBus& signalBus)
        : _lifetimeToken(std::move(lifetimeToken))
        , _user(user)
        , _tasksWindow(tasksWindow)
        , _animations(animations)
        , _counter(counter)
        , _notEnoughStars(notEnoughStars)
        , _signalBus(signalBus)
    {
    }

    void Initialize() override;

private:
    void OnWindowOpening() { _counter.ShowPanel(PanelPriority::High); }
    void OnWindowClosed() { _counter.ShowPanel(PanelPriority::None); }
    void OnTaskActivating(const TaskConfigPtr& task, IDeferredInvocation& activation, Vec2 starPosition,
                          const TasksWindowPresenter::TaskIsHit& isHit);
    void OnTaskActivationCanceled();
    Task<> ShowPaymentAsync(Disposable hold, Vec2 target, int price, TasksWindowPresenter::TaskIsHit isHit);
    Task<> OpenNotEnoughStarsWindowAsync();

    CancellationToken _lifetimeToken;
    IUserModel& _user;
    TasksWindowPresenter& _tasksWindow;
    StarsTopPanelAnimationsPresenter& _animations;
    StarsTopPanelController& _counter;
    NotEnoughStarsWindowController& _notEnoughStars;
    SignalBus& _signalBus;
    int _paidStars = 0; // for the task that is being bought
};
}
