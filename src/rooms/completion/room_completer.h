#pragma once

#include "engine/container/lifecycle.h"
#include "rooms/completion/area_complete_popup.h"
#include "rooms/tasks/i_tasks_progression_checkpoint_reached_popup_presenter.h"
#include "rooms/tasks/i_tasks_window_controller.h"
#include "rooms/view/room_presenter.h"

namespace velmora
{
// Finishes a room: after its last task the tasks window comes once more, with the gift; when that was taken, the room
// plays its big show and is celebrated.
class RoomCompleter : public IInitializable
{
public:
    RoomCompleter(CancellationToken lifetimeToken, RoomPresenter& room, AreaCompletePopupPresenter& popup,
                  RoomModel& model, ITasksProgressionCheckpointReachedPopupPresenter& gift,
                  ITasksWindowController& tasksWindow, UIFrame& frame)
        : _lifetimeToken(std::move(lifetimeToken))
        , _room(room)
        , _popup(popup)
        , _model(model)
        , _gift(gift)
        , _tasksWindow(tasksWindow)
        , _frame(frame)
    {
    }

    Event<IDeferredInvocation&> BeforeCompleting; // others may show theirs first
    Event<IDeferredInvocation&> Completing;       // who has to make way for the show holds it
    Event<> Completed;                            // follows every Completing, unless the lobby ends

    void Initialize() override;
    // From the gift until the last popup about the room has gone.
    bool IsCompleting() const { return _isCompleting; }

private:
    static constexpr double DelayAfterRoomFinished = 0.5;

    void OnTaskActivationEffectCompleted() { Forget(OfferGiftAsync()); }
    void OnGiftCollected() { Forget(CompleteRoomAsync()); }
    Task<> OfferGiftAsync();
    Task<> CompleteRoomAsync();

    CancellationToken _lifetimeToken;
    RoomPresenter& _room;
    AreaCompletePopupPresenter& _popup;
    RoomModel& _model;
    ITasksProgressionCheckpointReachedPopupPresenter& _gift;
    ITasksWindowController& _tasksWindow;
    Ref<UIFrame> _frame;
    bool _isCompleting = false;
};
}
