#pragma once

#include "engine/widgets/label.h"
#include "foundation/platform/app_life_cycle_notifier.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "ui/windows/base_window_presenter.h"

namespace velmora
{
// How long a level against time was put aside, all in all. It waits for its player, but not for ever.
struct ResumeModel
{
    static constexpr float WaitingTime = 900;

    float TotalPauseDuration = 0; // seconds

    bool IsPauseTimeExpired() const { return TotalPauseDuration > WaitingTime; }
    float TimeLeft() const { return std::max(WaitingTime - TotalPauseDuration, 0.f); }
};

struct ResumeWindowProps : WindowProperties
{
    explicit ResumeWindowProps(DateTime endTime)
        : EndTime(endTime)
    {
    }
    DateTime EndTime;
};

// Meets who comes back to a level against time, and tells until when it waits.
class ResumeWindow : public BaseWindow
{
public:
    static void Describe(Fields<ResumeWindow>& fields);

protected:
    void OnPropertiesSet() override;

private:
    Ref<Label> _time;
};

class ResumeWindowPresenter : public BaseWindowPresenter<ResumeWindow, ResumeWindowProps>
{
public:
    explicit ResumeWindowPresenter(UIFrame& frame)
        : BaseWindowPresenter(frame, "ResumeWindow")
    {
    }
};

// Stops the level's clock while the game is put away, until the player goes on.
class ResumeWindowController : public IInitializable, public IDisposable
{
public:
    ResumeWindowController(IAppLifeCycleNotifier& app, PausableTimeTicker& ticker, const TimeSpanLevelFailModel& clock,
                           const ResumeModel& pauses, ResumeWindowPresenter& window, CancellationToken lifetimeToken)
        : _app(app)
        , _ticker(ticker)
        , _clock(clock)
        , _pauses(pauses)
        , _window(window)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }
    void Initialize() override;
    // The ticker outlives the level.
    void Dispose() override { GoOn(); }

private:
    void OnPauseStateChanged(bool isPaused);
    Task<> AskAsync();
    void GoOn() { _ticker.SetIsPaused(false); }

    IAppLifeCycleNotifier& _app;
    PausableTimeTicker& _ticker;
    const TimeSpanLevelFailModel& _clock;
    const ResumeModel& _pauses;
    ResumeWindowPresenter& _window;
    CancellationToken _lifetimeToken;
};

// Gives the level the time back that it was paused for. Whoever stays away too long in all loses it, and the level.
class ResumeController : public IInitializable, public ITickable
{
public:
    ResumeController(ResumeModel& pauses, PausableTimeTicker& ticker, TimeSpanLevelFailModel& clock,
                     TimeSpanLevelFailController& fail)
        : _pauses(pauses)
        , _ticker(ticker)
        , _clock(clock)
        , _fail(fail)
    {
    }
    void Initialize() override { _ticker.PauseStateChanged.Add(this, &ResumeController::OnPauseStateChanged); }
    // A shot that still flies is judged by the right time.
    void Tick() override
    {
        if (_ticker.IsPaused())
            MakeUpForPause();
    }

private:
    void OnPauseStateChanged(bool isPaused);
    void MakeUpForPause();

    ResumeModel& _pauses;
    PausableTimeTicker& _ticker;
    TimeSpanLevelFailModel& _clock;
    TimeSpanLevelFailController& _fail;
    float _madeUpUntil = 0;
    float _secondsPaused = 0; // as the clock had it then: an ad over the level counts there too
};
}
