#include "rooms/debug/rooms_debug_panel.h"

namespace velmora
{
namespace
{
const RegisterComponent<RoomsDebugPanelView> RoomsDebugPanelViewRegistered;
}

void RoomsDebugPanelView::Describe(Fields<RoomsDebugPanelView>& fields)
{
    fields.Of<BasePanel>()("tasksButton", &RoomsDebugPanelView::_tasksButton);
    fields("areasButton", &RoomsDebugPanelView::_areasButton);
    fields("navigationButton", &RoomsDebugPanelView::_navigationButton);
}

void RoomsDebugPanelPresenter::Dispose()
{
    if (IsOpenOrOpening(ViewOpeningStatus()))
        ClosePanelImmediately();
}

void RoomsDebugPanelPresenter::InitView()
{
    Listen(View()->TasksButton().Clicked, &RoomsDebugPanelPresenter::OnTasksClicked);
    Listen(View()->AreasButton().Clicked, &RoomsDebugPanelPresenter::OnAreasClicked);
    Listen(View()->NavigationButton().Clicked, &RoomsDebugPanelPresenter::OnNavigationClicked);
}

void RoomsDebugPanelPresenter::OnTasksClicked()
{
    if (_model.NewAreaUnlockConditionsMet())
        Forget(_newArea.OpenAsync(_lifetimeToken));
    else
        Forget(_tasksWindow.OpenTasksWindowAsync(_lifetimeToken));
}

void RoomsDebugPanelPresenter::OnNavigationClicked()
{
    Forget(_navigation.TryInstantiateAndOpenWindowAsync(nullptr, {}, _lifetimeToken));
}
}
