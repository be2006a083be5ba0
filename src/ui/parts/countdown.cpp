#include "ui/parts/countdown.h"

#include "engine/scene/component_type.h"
#include "foundation/time/date_extensions.h"
#include "foundation/time/date_time_provider.h"

#include <fmt/format.h>

namespace velmora
{
namespace
{
const RegisterComponent<Countdown> CountdownRegistered;

std::string MinutesText(TimeSpan time)
{
    return fmt::format("{:02}:{:02}", time.Minutes(), time.Seconds());
}

std::string ClockText(int hours, TimeSpan time)
{
    return fmt::format("{:02}:{}", hours, MinutesText(time));
}
}

std::string TimeText(TimeSpan time, TimeForm form)
{
    bool hasDays = time.Days() >= 1, hasHours = hasDays || time.Hours() >= 1;
    auto allHours = static_cast<int>(time.TotalHours());
    switch (form)
    {
    case TimeForm::Minutes:
        return MinutesText(time);
    case TimeForm::Clock:
        return hasHours ? ClockText(time.Hours(), time) : MinutesText(time);
    case TimeForm::Hours:
        return ClockText(allHours, time);
    case TimeForm::Event:
        return hasDays ? DateExtensions::TimeFromTimeSpan(time) : ClockText(allHours, time);
    case TimeForm::Offer:
        return hasHours ? "Time left: " + DateExtensions::TimeFromTimeSpan(time) : ClockText(allHours, time);
    case TimeForm::Lives:
        if (hasDays)
            return fmt::format("<size=50%>{}d {}h {}m</size>", time.Days(), time.Hours(), time.Minutes());
        return hasHours ? "<size=70%>" + ClockText(time.Hours(), time) + "</size>" : MinutesText(time);
    }
    throw std::out_of_range(fmt::format("There is no form {} of times", static_cast<int>(form)));
}

void Countdown::Describe(Fields<Countdown>& fields)
{
    fields("label", &Countdown::_label)("form", &Countdown::_form)("endText", &Countdown::_endText);
}

void Countdown::SetEnd(DateTime end)
{
    _end = end;
    _hasEnded = false;
    Show();
}

void Countdown::SetTimeLeft(TimeSpan timeLeft)
{
    SetEnd(DateTimeProvider::Instance->Now() + timeLeft);
}

TimeSpan Countdown::TimeLeft() const
{
    return _end ? std::max(*_end - DateTimeProvider::Instance->Now(), TimeSpan()) : TimeSpan();
}

void Countdown::Update()
{
    if (!_end)
        return;
    Show();
    if (TimeLeft() == TimeSpan() && !std::exchange(_hasEnded, true))
        Ended.Raise();
}

void Countdown::Show()
{
    if (!_end || !_label)
        return;
    TimeSpan left = TimeLeft();
    _label->SetText(left == TimeSpan() ? _endText : TimeText(left, _form));
}
}
