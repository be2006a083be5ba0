#pragma once

#include "engine/widgets/label.h"
#include "foundation/platform/app_life_cycle_notifier.h"
#include "round/fail_conditions/level_clock_pauser.h"
#include "ui/windows/base_window_presenter.h"
#include "ui/windows/screen_ids.h"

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
        : BaseWindowPresenter(frame, ScreenIds::ResumeWindow)
    {
    }
};

// Stops the level's clock while the game is put away, until the player goes on.
class ResumeWindowController : public IInitializable, public IDisposable
{
public:
    ResumeWindowController(IAppLifeCycleNotifier& app, PausableTimeTicker& ticker, const TimeSpanLevelFailModel& clock,
                           const LevelClockPauser& pauser, const ResumeModel& pauses, ResumeWindowPresenter& window,
                           CancellationToken lifetimeToken)
        : _app(app)
        , _ticker(ticker)
        , _clock(clock)
        , _pauser(pauser)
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
    const LevelClockPauser& _pauser;
    const ResumeModel& _pauses;
    ResumeWindowPresenter& _window;
    CancellationToken _lifetimeToken;
};

// Whoever stays away too long in all loses the time that was left, and the level.
class ResumeController : public IInitializable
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

private:
    void OnPauseStateChanged(bool isPaused);

    ResumeModel& _pauses;
    PausableTimeTicker& _ticker;
    TimeSpanLevelFailModel& _clock;
    TimeSpanLevelFailController& _fail;
};
}
