#pragma once

#include "analytics/send_analytics_controller.h"
#include "foundation/scenes/scene_loader.h"
#include "foundation/time/date_time_provider.h"

namespace velmora
{
// Reports how long the player waited for each scene.
class SceneLoaderAnalyticsReporter : public IInitializable
{
public:
    SceneLoaderAnalyticsReporter(ISceneLoader& sceneLoader, ISendAnalyticsController& sendAnalyticsController)
        : _sceneLoader(sceneLoader)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override;

private:
    void OnExecuting();
    void OnExecuted();

    ISceneLoader& _sceneLoader;
    ISendAnalyticsController& _sendAnalyticsController;
    DateTime _executionStartTime;
    std::string _sceneName;
    std::string _prevSceneName;
    DravoLoggerOf<SceneLoaderAnalyticsReporter> _logger;
};
}
