/*
 * Creates the bottom panel under the level's object and keeps it hidden until the intro is over.
 * The installer binds the controller, whose Initialize makes the view; the controller's other
 * methods go through that view, so they may be called only afterwards.
 */
#include "round/bottom_panel/bottom_panel_controller.h"

#include "engine/events/message_dispatcher.h"
#include "engine/scene/scene_manager.h"
#include "grid/bubble_events.h"

namespace velmora
{
namespace
{
const RegisterComponent<BottomPanelView> BottomPanelViewRegistered;

// Brings into a level the strip at its foot.
class BottomPanelInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override { container.Bind<BottomPanelController>(); }
};
const RegisterNamed<IInstaller, BottomPanelInstaller> BottomPanelInstallerRegistered;
}

void BottomPanelView::Describe(Fields<BottomPanelView>& fields)
{
    fields("inventoryPanelPlaceholder", &BottomPanelView::_inventoryPanelPlaceholder);
    fields("gameSettingPanelPlaceholder", &BottomPanelView::_gameSettingPanelPlaceholder);
    fields("bottomAnchor", &BottomPanelView::_bottomAnchor);
    fields("panel", &BottomPanelView::_panel)("hideEffect", &BottomPanelView::_hideEffect);
}

void BottomPanelController::Initialize()
{
    _view = Template<BottomPanelView>("BottomPanel").Create(&_level.Object());
    _view->Hide();
    // Show runs whatever was asked before, so a Hide made during the intro is undone when it ends.
    MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &BottomPanelController::Show);
}
}
