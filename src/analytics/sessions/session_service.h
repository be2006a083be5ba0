/*
 * Ties the session record to the life of the application: Initialize subscribes and takes a first
 * reading, Tick goes on from there, and Dispose saves once more. The collaborators are held by
 * reference, so they have to outlive the service.
 */
#pragma once

#include "account/session_model.h"
#include "analytics/server_log_controller.h"
#include "engine/container/lifecycle.h"
#include "engine/events/signal_bus.h"
#include "engine/outside/session.h"
#include "foundation/platform/app_life_cycle_notifier.h"

namespace velmora
{
// Keeps the record of the player's sittings up to date, and notices when nobody plays any more.
class SessionService : public IInitializable, public ITickable, public IDisposable
{
public:
    static constexpr double SecondsToIdle = 10;

    SessionService(Session& session, ISessionModel& sessionModel, IServerLogController& serverLog, SignalBus& signals,
                   IAppLifeCycleNotifier& application)
        : _session(session)
        , _sessionModel(sessionModel)
        , _serverLog(serverLog)
        , _signals(signals)
        , _application(application)
    {
    }
    void Initialize() override;
    void Tick() override;
    void Dispose() override { SaveSessionTime(); }

private:
    void UpdateSession();
    void SaveSessionTime();
    void OnStateChanged(SessionState state);
    void OnMemoryShort() { _serverLog.SendClientLog("Low memory warning"); }

    Session& _session;
    ISessionModel& _sessionModel;
    IServerLogController& _serverLog;
    SignalBus& _signals;
    IAppLifeCycleNotifier& _application;
    // Measured on the scale of Time::Now. As it starts at 0, a player who touches nothing counts
    // as idle once Time::Now reaches 10.
    double _lastInputTime = 0;
    // The state last signalled.
    bool _isIdle = false;
    DravoLoggerOf<SessionService> _logger;
};
}
