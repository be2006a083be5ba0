#pragma once

#include "engine/widgets/button.h"
#include "rooms/areas/areas_presenter.h"
#include "rooms/navigation/rooms_navigation_window.h"
#include "rooms/tasks/i_tasks_window_controller.h"
#include "rooms/unlock/new_area_popup.h"

namespace velmora
{
class RoomsDebugPanelView : public BasePanel
{
public:
    static void Describe(Fields<RoomsDebugPanelView>& fields);

    Button& TasksButton() const { return *_tasksButton; }
    Button& AreasButton() const { return *_areasButton; }
    Button& NavigationButton() const { return *_navigationButton; }

private:
    Ref<Button> _tasksButton;
    Ref<Button> _areasButton;
    Ref<Button> _navigationButton;
};

// For developers who have the rooms before them without the lobby: what its buttons lead to, and any room and task.
class RoomsDebugPanelPresenter : public BasePanelPresenter<RoomsDebugPanelView>,
                                 public IInitializable,
                                 public IDisposable
{
public:
    RoomsDebugPanelPresenter(UIFrame& frame, CancellationToken lifetimeToken, RoomModel& model,
                             ITasksWindowController& tasksWindow, AreasPresenter& areas, NewAreaPopupPresenter& newArea,
                             RoomsNavigationWindowPresenter& navigation)
        : BasePanelPresenter(frame, "RoomsDebugPanelView")
        , _lifetimeToken(std::move(lifetimeToken))
        , _model(model)
        , _tasksWindow(tasksWindow)
        , _areas(areas)
        , _newArea(newArea)
        , _navigation(navigation)
    {
    }
    void Initialize() override { Forget(InstantiateAndOpenPanelAsync(nullptr, nullptr, _lifetimeToken)); }
    void Dispose() override;

protected:
    void InitView() override;

private:
    void OnTasksClicked();
    void OnAreasClicked() { Forget(_areas.OpenAsync(_lifetimeToken, {})); }
    void OnNavigationClicked();

    CancellationToken _lifetimeToken;
    RoomModel& _model;
    ITasksWindowController& _tasksWindow;
    AreasPresenter& _areas;
    NewAreaPopupPresenter& _newArea;
    RoomsNavigationWindowPresenter& _navigation;
};
}
