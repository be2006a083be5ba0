#include "economy/coins/coins_top_panel_controller.h"

namespace velmora
{
namespace
{
constexpr auto PanelId = "CoinsTopPanel";
}

void CoinsTopPanelController::Initialize()
{
    _user.UserCoinsChanged.Add(this, [this](int coins, int) { OnUserCoinsChanged(coins); });
}

void CoinsTopPanelController::ShowPanel(PanelPriority priority, CoinsTopPanel::Location location, bool showPlusSign)
{
    _priority = priority;
    _frame->ShowPanel(PanelId, std::make_shared<PanelProperties>(priority));
    _panel = dynamic_cast<CoinsTopPanel*>(_frame->FindScreen(PanelId));
    if (!_panel)
        return;
    _panel->SetLocation(location);
    _panel->PlusButtonHolder().SetActive(_isPlusButtonAllowed);
    auto& plus = _panel->PlusButton();
    plus.Object().SetActive(showPlusSign);
    plus.Clicked.Remove(this, &CoinsTopPanelController::OnPlusButtonClicked);
    plus.Clicked.Add(this, &CoinsTopPanelController::OnPlusButtonClicked);
    _panel->SetCount(_user.UserCoinsVisible());
}

void CoinsTopPanelController::HidePanel()
{
    if (_panel)
        _frame->HidePanel(PanelId);
}

void CoinsTopPanelController::ChangePriority(PanelPriority priority)
{
    if (IsPanelOpened())
        _frame->ShowPanel(PanelId, std::make_shared<PanelProperties>(priority));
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
