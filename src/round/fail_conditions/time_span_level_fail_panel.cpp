/*
 * Writes the remaining time as minutes and seconds whenever the ticker moves, and plays a reminder
 * during the last ten seconds.
 */
#include "round/fail_conditions/time_span_level_fail_panel.h"

#include "grid/bubble_events.h"

#include <fmt/format.h>

#include <cmath>

namespace velmora
{
namespace
{
constexpr int FewSeconds = 10;

const RegisterComponent<TimeSpanLevelFailPanelView> TimeSpanLevelFailPanelViewRegistered;
}

void TimeSpanLevelFailPanelView::Describe(Fields<TimeSpanLevelFailPanelView>& fields)
{
    fields("timeLeft", &TimeSpanLevelFailPanelView::_timeLeft);
    fields("reminderEffect", &TimeSpanLevelFailPanelView::_reminderEffect);
    fields.Of<BasePanel>();
}

void TimeSpanLevelFailPanelView::ShowTime(float seconds)
{
    // Whole seconds, except for what the clock's arithmetic loses.
    int whole = static_cast<int>(std::round(seconds * 1000)) / 1000;
    // 125 seconds give 02:05.
    auto text = fmt::format("{:02}:{:02}", whole / 60 % 60, whole % 60);
    // Ticks within the same second end here, so the reminder below plays once for each new second
    // and not on every tick.
    if (text == _timeLeft->Text())
        return;
    _timeLeft->SetText(std::move(text));
    // The reminder runs from 00:10 to 00:01; 00:00 has none.
    if (whole > 0 && whole <= FewSeconds)
        _reminderEffect->Play();
}

void TimeSpanLevelFailPanelPresenter::OnOpened()
{
    _topPanel.AddToMiddle(View()->Object());
    _ticker.TimeChanged.Add(this, &TimeSpanLevelFailPanelPresenter::ShowTime);
    MessageDispatcher::AddListener(BubbleEvents::LevelFinished, this, &TimeSpanLevelFailPanelPresenter::StopClock);
    // Fills the label at once, without waiting for the first tick.
    ShowTime();
    BasePanelPresenter::OnOpened();
}

void TimeSpanLevelFailPanelPresenter::ShowTime()
{
    // A tick may come while there is no view.
    if (auto view = View())
        view->ShowTime(_model.SecondsRemains());
}

void TimeSpanLevelFailPanelPresenter::StopClock()
{
    // The label keeps the last time it showed.
    _ticker.TimeChanged.Remove(this, &TimeSpanLevelFailPanelPresenter::ShowTime);
}
}
