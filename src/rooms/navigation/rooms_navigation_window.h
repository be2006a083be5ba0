#pragma once

#include "engine/scene/template.h"
#include "engine/widgets/dropdown.h"
#include "engine/widgets/toggle.h"
#include "foundation/debug/base_debug_options_model.h"
#include "rooms/view/room_presenter.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// For developers and testers: a room, and the task in it that is to come next.
class RoomsNavigationWindow : public BaseWindow
{
public:
    static void Describe(Fields<RoomsNavigationWindow>& fields);

    Dropdown& Rooms() const { return *_rooms; }
    void ShowTasks(const TaskConfigs& tasks, const TaskConfigs& selected);
    // -1 when none is.
    int SelectedTask() const;

private:
    Ref<Dropdown> _rooms;
    Ref<ToggleGroup> _tasks;
    Template<Toggle> _row;
    std::vector<Ref<Toggle>> _rows;
};

class RoomsNavigationWindowPresenter : public BaseWindowPresenter<RoomsNavigationWindow>
{
public:
    RoomsNavigationWindowPresenter(UIFrame& frame, CancellationToken lifetimeToken, RoomModel& model,
                                   RoomPresenter& room, IRoomsConfig& config)
        : BaseWindowPresenter(frame, "RoomsNavigationWindow")
        , _lifetimeToken(std::move(lifetimeToken))
        , _model(model)
        , _room(room)
        , _config(config)
    {
    }

protected:
    void InitView() override;
    void OnContinueButtonClicked() override;

private:
    void OnRoomSelected(int room);
    // Everything before it is done, nothing after it.
    void GoTo(int room, int task);

    CancellationToken _lifetimeToken;
    RoomModel& _model;
    RoomPresenter& _room;
    IRoomsConfig& _config;
};

class RoomsDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit RoomsDebugOptionsModel(RoomsNavigationWindowPresenter& window)
        : _window(window)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    RoomsNavigationWindowPresenter& _window;
};
}
