/*
 * Ties the coins counter to the windows that have an entry in the places. An opening window brings
 * the counter to its place and may become the one it leaves with; when that window goes,
 * ShowAsUsual takes over.
 */
#include "economy/coins/coins_top_panel_activity_controller.h"

namespace velmora
{
void CoinsTopPanelActivityController::Initialize()
{
    for (auto* window : _windows)
    {
        auto place = _places.find(window->WindowId());
        if (place == _places.end())
            continue;
        window->WindowOpening.Add(this, [=, this, place = place->second] { OnWindowOpening(window, place); });
        // One that couldn't be shown is closed without having been asked to.
        for (auto* leaving : {&window->WindowClosing, &window->WindowClosed})
            leaving->Add(this, [=, this] { OnWindowLeaves(window); });
    }
}

void CoinsTopPanelActivityController::OnWindowOpening(const IUIFrameWindowPresenter* window, Place place)
{
    if (!IsWantedBy(window->WindowId()))
        return;
    _window = place.leavesWithWindow ? window : nullptr;
    _coins.ShowPanel(PanelPriority::Tutorial, place.location, place.showPlusSign);
}

void CoinsTopPanelActivityController::OnWindowLeaves(const IUIFrameWindowPresenter* window)
{
    // A window that was replaced by a later one no longer moves the counter. The check also makes
    // ShowAsUsual run once when both closing events arrive, because the first clears _window.
    if (_window != window)
        return;
    _window = nullptr;
    ShowAsUsual();
}
}
