/*
 * Puts the coins counter on the screen with a wanted priority, follows changes of the balance and
 * passes on clicks on the plus. Callers of StepBack can push it down meanwhile; they are counted,
 * and the wanted priority is remembered until the last one lets go.
 */
#include "economy/coins/coins_top_panel_controller.h"

#include "ui/windows/screen_ids.h"

namespace velmora
{
void CoinsTopPanelController::Initialize()
{
    _user.UserCoinsChanged.Add(this, [this](int coins, int) { OnUserCoinsChanged(coins); });
}

void CoinsTopPanelController::ShowPanel(PanelPriority priority, CoinsTopPanel::Location location, bool showPlusSign)
{
    _priority = priority;
    // While someone holds a StepBack the panel is shown with None, and _priority keeps the wish
    // for later.
    _frame->ShowPanel(ScreenIds::CoinsTopPanel,
                      std::make_shared<PanelProperties>(_timesBack ? PanelPriority::None : priority));
    _panel = dynamic_cast<CoinsTopPanel*>(_frame->FindScreen(ScreenIds::CoinsTopPanel));
    if (!_panel)
        return;
    _panel->SetLocation(location);
    _panel->PlusButtonHolder().SetActive(_isPlusButtonAllowed);
    auto& plus = _panel->PlusButton();
    plus.Object().SetActive(showPlusSign);
    // Removed before it is added, so that showing the panel repeatedly doesn't make one click
    // count several times.
    plus.Clicked.Remove(this, &CoinsTopPanelController::OnPlusButtonClicked);
    plus.Clicked.Add(this, &CoinsTopPanelController::OnPlusButtonClicked);
    _panel->SetCount(_user.UserCoinsVisible());
}

void CoinsTopPanelController::HidePanel()
{
    if (_panel)
        _frame->HidePanel(ScreenIds::CoinsTopPanel);
}

Disposable CoinsTopPanelController::StepBack()
{
    _timesBack++;
    PlaceAgain();
    return Disposable(WhileAlive(this,
                                 [this]
                                 {
                                     _timesBack--;
                                     PlaceAgain();
                                 }));
}

void CoinsTopPanelController::PlaceAgain()
{
    // A second or later StepBack changes nothing, as the panel is already down. The first lowers
    // it, and the return to 0 restores _priority.
    if (IsPanelOpened() && _timesBack <= 1)
        _frame->ShowPanel(ScreenIds::CoinsTopPanel,
                          std::make_shared<PanelProperties>(_timesBack ? PanelPriority::None : _priority));
}

void CoinsTopPanelController::SetPlusButtonAllowed(bool allowed)
{
    _isPlusButtonAllowed = allowed;
    if (_panel)
        _panel->PlusButtonHolder().SetActive(allowed);
}

void CoinsTopPanelController::OnUserCoinsChanged(int coins)
{
    if (_panel)
        _panel->CountTo(coins);
}
}
