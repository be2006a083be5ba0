#include "startup/init/app_init_command.h"

#include "engine/base/log.h"

namespace velmora
{
Task<> AppInitCommand::ExecuteAsync()
{
    // Whoever starts anew has left an earlier start behind, which has nothing more to say.
    int start = ++_starts;
    EndExecution();
    Tell("The game starts", AppInitStarted);
    _reachability.ConnectivityIssueReceived.Add(this, &AppInitCommand::EndExecution);
    _execution = CancellationSource{_lifetimeToken};
    auto token = _execution->Token();
    co_await AskForConsentAsync(token);
    bool isSuccessful = co_await _loading.RunAsync(token);
    if (start != _starts)
        co_return;
    EndExecution();
    // Nothing went wrong when the player has closed the game meanwhile.
    _lifetimeToken.ThrowIfCancelled();
    Tell("The game has started", AppInitFinished);
    _model.Initialized = true;
    if (isSuccessful)
        co_return;
    LogError("The game could not start");
    _networkIssues.ShowMessage();
}

// A popup that can't be shown, or was closed in another way, keeps nobody out: the next start asks again.
Task<> AppInitCommand::AskForConsentAsync(CancellationToken token)
{
    if (!_tracking.IsAuthorizationTrackingStatusDetermined())
        co_await _tracking.RequestPermissionsAsync();
    if (!_model.IsTermsAndConditionsAgreed())
        co_await _terms.ShowAsync(token);
}

void AppInitCommand::EndExecution()
{
    _reachability.ConnectivityIssueReceived.Remove(this, &AppInitCommand::EndExecution);
    if (auto execution = std::exchange(_execution, {}))
        execution->Cancel();
}
}
