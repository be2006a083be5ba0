/*
 * Draws the lives counter in the lobby and keeps it up to date. The controller shows the panel,
 * keeps a reference to it and redraws it when the lives change or the ticker ticks. Each redraw
 * gathers a whole new state from the models, so nothing has to be remembered between two of them.
 */
#include "economy/lives/lives_top_panel.h"

#include "foundation/sound/sound_names.h"
#include "foundation/time/date_time_provider.h"
#include "ui/sounds/common_ui_sound_controller.h"
#include "ui/windows/screen_ids.h"

namespace velmora
{
namespace
{
const RegisterComponent<LivesTopPanel> LivesTopPanelRegistered;
}

void LivesTopPanel::Describe(Fields<LivesTopPanel>& fields)
{
    fields.Of<HidablePanel>();
    fields("counter", &LivesTopPanel::_counter)("timerCounter", &LivesTopPanel::_timerCounter);
    fields("plusLivesButton", &LivesTopPanel::_plusLivesButton);
    fields("livesIconsContainer", &LivesTopPanel::_livesIconsContainer);
    fields("countedLivesIcon", &LivesTopPanel::_countedLivesIcon);
    fields("unlimitedLivesIcon", &LivesTopPanel::_unlimitedLivesIcon);
}

void LivesTopPanel::UpdateState(const State& state)
{
    _counter->SetText(std::to_string(state.UserLives));
    // Zero or less reads as "Full", so a countdown that has run out shows that until the next
    // update.
    _timerCounter->SetText(state.TimeLeft > TimeSpan() ? TimeText(state.TimeLeft, TimeForm::Lives) : "Full");
    _countedLivesIcon->SetActive(!state.IsLivesUnlimited);
    _unlimitedLivesIcon->SetActive(state.IsLivesUnlimited);
    // The plus is there while it can be of use: at 4 of 5 lives, but not at 5 of 5 nor while lives
    // are unlimited.
    _plusLivesButton->Object().SetActive(!state.IsMaxLives && !state.IsLivesUnlimited);
}

void LivesTopPanelController::Initialize()
{
    _frame->ShowPanel(ScreenIds::LivesTopPanel);
    // The panel has to be shown before it is looked up, and the lines below need the reference. A
    // screen of another type makes the cast throw std::bad_cast.
    _panel = dynamic_cast<LivesTopPanel&>(*_frame->FindScreen(ScreenIds::LivesTopPanel));
    _panel->PlusLivesButton().Clicked.Add(this, &LivesTopPanelController::OnPlusLivesClicked);
    UpdatePanel();
    _lives.UserLivesChanged.Add(this, &LivesTopPanelController::UpdatePanel);
    _lives.UnlimitedLivesChanged.Add(this, &LivesTopPanelController::UpdatePanel);
    // The time left runs down without any change of the lives, so the ticks have to redraw it.
    _timeTicker.TimeChanged.Add(this, &LivesTopPanelController::UpdatePanel);
}

void LivesTopPanelController::UpdatePanel()
{
    // The values fill State by position, so their order has to match its fields.
    if (_panel)
        _panel->UpdateState({_lives.UserLives(), _lives.IsMaxLives(), _lives.IsLivesUnlimited(), TimeLeft()});
}

TimeSpan LivesTopPanelController::TimeLeft() const
{
    // Read once for both the check and the subtraction, because a second call could find the time
    // over and return nothing.
    auto unlimitedTill = _lives.LivesUnlimitedTillTime();
    return unlimitedTill ? *unlimitedTill - DateTimeProvider::Instance->Now() : _refill.LifeRefillTimeLeft();
}

void LivesTopPanelController::OnPlusLivesClicked()
{
    PlayUISound(_signalBus, SoundNames::ButtonTap);
    Forget(_refillWindow.OpenRefillLivesAsync());
}
}
