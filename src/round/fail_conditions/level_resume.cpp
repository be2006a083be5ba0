#include "round/fail_conditions/level_resume.h"

#include "foundation/time/date_time_provider.h"
#include "ui/presenter_waits.h"

namespace velmora
{
namespace
{
const RegisterComponent<ResumeWindow> ResumeWindowRegistered;
}

void ResumeWindow::Describe(Fields<ResumeWindow>& fields)
{
    fields.Of<BaseWindow>()("time", &ResumeWindow::_time);
}

void ResumeWindow::OnPropertiesSet()
{
    BaseWindow::OnPropertiesSet();
    if (auto* properties = WindowProperties<ResumeWindowProps>())
        _time->SetText(properties->EndTime.Format("hh:mm tt"));
}

void ResumeWindowController::Initialize()
{
    _app.ApplicationPauseStateChanged.Add(this, &ResumeWindowController::OnPauseStateChanged);
}

void ResumeWindowController::OnPauseStateChanged(bool isPaused)
{
    // A level that is lost waits for its rescue as long as it takes.
    if (!isPaused || _clock.IsLevelFinished() || _pauser.IsLevelFailing() || _ticker.IsPaused())
        return;
    _ticker.SetIsPaused(true);
    Forget(AskAsync());
}

// The clock goes on in any case, also when the window can't be shown.
Task<> ResumeWindowController::AskAsync()
{
    Disposable goOn([this] { GoOn(); });
    // They may be gone again before it is.
    co_await WaitWindowClosedAsync(_window, _lifetimeToken);
    auto end = DateTimeProvider::Instance->Now() + TimeSpan::FromSeconds(_pauses.TimeLeft());
    if (co_await _window.TryInstantiateAndOpenWindowAsync(std::make_shared<ResumeWindowProps>(end), {}, _lifetimeToken))
        co_await EventWait(_window.WindowClosing).Wait(_lifetimeToken);
}

void ResumeController::OnPauseStateChanged(bool isPaused)
{
    if (isPaused || !_clock.IsRunning())
        return;
    _pauses.TotalPauseDuration += _ticker.PauseDeltaTime;
    if (!_pauses.IsPauseTimeExpired())
        return;
    _clock.RunOut();
    _ticker.ForceTick();
    _fail.Fail();
}
}
