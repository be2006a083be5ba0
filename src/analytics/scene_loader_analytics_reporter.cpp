#include "analytics/scene_loader_analytics_reporter.h"

#include "analytics/server_log_fields.h"

namespace velmora
{
void SceneLoaderAnalyticsReporter::Initialize()
{
    _sceneLoader.Executing.Add(this, &SceneLoaderAnalyticsReporter::OnExecuting);
    _sceneLoader.Executed.Add(this, &SceneLoaderAnalyticsReporter::OnExecuted);
}

void SceneLoaderAnalyticsReporter::OnExecuting()
{
    _executionStartTime = DateTimeProvider::Instance->Now();
    _sceneName = _sceneLoader.SceneName();
    _prevSceneName = SceneManager::ActiveName();
    _logger.Trace("load started: SceneName=\"{}\"", _sceneName);
}

void SceneLoaderAnalyticsReporter::OnExecuted()
{
    auto duration = DateTimeProvider::Instance->Now() - _executionStartTime;
    _sendAnalyticsController.TrackEvent(
        AnalyticsEvent::SceneLoaded,
        AnalyticsEventParametersBuilder()
            .AddOrSetParameter(ServerLogFields::PrevSceneName, _prevSceneName)
            .AddOrSetParameter(ServerLogFields::Duration, duration.Ticks() / TimeSpan::TicksPerMillisecond));
    _logger.Trace("load completed: SceneName=\"{}\"", _sceneName);
}
}
