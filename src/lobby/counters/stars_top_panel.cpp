/*
 * Shows the stars counter when tasks progression is enabled and keeps its number up to date. With
 * the feature off, Initialize sets up neither the panel nor a subscription.
 */
#include "lobby/counters/stars_top_panel.h"

#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
const RegisterComponent<StarsTopPanel> StarsTopPanelRegistered;
}

void StarsTopPanel::Describe(Fields<StarsTopPanel>& fields)
{
    fields.Of<HidablePanel>();
    fields("counter", &StarsTopPanel::_counter)("startIcon", &StarsTopPanel::_startIcon);
    fields("starsButton", &StarsTopPanel::_starsButton);
}

void StarsTopPanelController::Initialize()
{
    if (!_features.IsFeatureEnabled(FeatureType::TasksProgression))
        return;
    ShowPanel(PanelPriority::None);
    _user.UserStarsChanged.Add(this, [this](int stars, int) { OnUserStarsChanged(stars); });
    if (_panel)
        _panel->StarsButton().Clicked.Add(this, &StarsTopPanelController::OnStarsButtonClicked);
}

void StarsTopPanelController::ShowPanel(PanelPriority priority)
{
    _frame->ShowPanel(ScreenIds::StarsTopPanel, std::make_shared<PanelProperties>(priority));
    // Null if the screen is of another type; the count and the button are then left alone.
    _panel = dynamic_cast<StarsTopPanel*>(_frame->FindScreen(ScreenIds::StarsTopPanel));
    // A panel gets its number as it is shown, without waiting for the next change.
    OnUserStarsChanged(_user.UserStarsVisible());
}

void StarsTopPanelController::OnUserStarsChanged(int stars)
{
    if (_panel)
        _panel->SetCount(stars);
}
}
