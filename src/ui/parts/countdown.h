#pragma once

#include "engine/events/event.h"
#include "engine/time/date_time.h"
#include "engine/widgets/label.h"
#include "game.h"

#include <string>

namespace velmora
{
// How a time reads to players.
enum class TimeForm
{
    Minutes, // "05:10", whatever the hours
    Clock,   // "05:10", from an hour on "01:05:10"
    Hours,   // "26:05:10"
    Event,   // "05:03:09", from a day on "1d 3h"
    Offer,   // "Time left: 2h 5m", in its last hour "00:59:30"
    Lives    // as a clock, from a day on "2d 3h 4m"; the longer, the smaller
};
std::string TimeText(TimeSpan time, TimeForm form);

// Shows how long something still takes, and counts down by itself, also when the clock was changed meanwhile. Until it
// is told an end its label stays as it is.
//
//     {"template": "TimerPill", "name": "Time", "Countdown": {"form": "Event", "endText": "Finished"}}
class Countdown : public Component
{
public:
    static void Describe(Fields<Countdown>& fields);

    // The time is over. One that is told an end in the past raises it too, in the next frame.
    Event<> Ended;

    // By the game's clock.
    void SetEnd(DateTime end);
    void SetTimeLeft(TimeSpan timeLeft);
    // Never below zero.
    TimeSpan TimeLeft() const;
    const Ref<engine::Label>& Label() const { return _label; }

protected:
    void OnEnable() override { Show(); }
    void Update() override;

private:
    void Show();

    Ref<engine::Label> _label;
    TimeForm _form = TimeForm::Event;
    std::string _endText = "Finished";

    std::optional<DateTime> _end;
    bool _hasEnded = false;
};
}
