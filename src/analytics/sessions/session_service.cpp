/*
 * Keeps the session model in step with the running session, and works out from touches and held
 * inputs whether the player is idle. Ticks refresh the model, while a change of focus or pause
 * also makes it save.
 */
#include "analytics/sessions/session_service.h"

#include "engine/loop/application.h"
#include "engine/tasks/time.h"
#include "foundation/input/game_input.h"
#include "foundation/signals/project_signals.h"

namespace velmora
{
void SessionService::Initialize()
{
    _session.StateChanged.Add(this, &SessionService::OnStateChanged);
    Application::MemoryShort.Add(this, &SessionService::OnMemoryShort);
    _application.ApplicationFocusChanged.Add(this, &SessionService::SaveSessionTime);
    _application.ApplicationPauseStateChanged.Add(this, &SessionService::SaveSessionTime);
    UpdateSession();
}

// The player may not come back.
void SessionService::SaveSessionTime()
{
    // Refreshes the model first, or the time since the last tick would be missing from what is
    // saved.
    UpdateSession();
    _sessionModel.SaveSessionTime();
}

void SessionService::UpdateSession()
{
    _sessionModel.UpdateSession(_session.Count(), _session.Id(), _session.Milliseconds());
}

void SessionService::Tick()
{
    UpdateSession();
    if (GameInput::Instance->TouchCount() > 0 || Input::IsAnyHeld())
        _lastInputTime = Time::Now;
    bool isIdle = Time::Now - _lastInputTime >= SecondsToIdle;
    // Stores the new state and compares the old one, so the signal fires on a change and not on
    // each tick.
    if (std::exchange(_isIdle, isIdle) != isIdle)
        _signals.Fire(AppInactiveSignal{isIdle});
}

void SessionService::OnStateChanged(SessionState state)
{
    _logger.Info("Session state changed");
    _serverLog.SendClientLog("Session state changed",
                             AnalyticsEventParametersBuilder().SetState("kSession" + std::string(EnumName(state))));
}
}
