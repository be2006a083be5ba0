/*
 * Listens to the lives model and passes refills, lives from ads and losses on to analytics, with
 * the refill price from the lives config. Nothing is reported before Initialize. All three
 * collaborators are references, so they have to outlive the reporter.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "economy/lives/lives_model.h"
#include "engine/container/lifecycle.h"

namespace velmora
{
// Reports lives that come and go.
class LivesAnalyticsReporter : public IInitializable
{
public:
    LivesAnalyticsReporter(ILivesModel& lives, const ILivesConfig& config,
                           ISendAnalyticsController& sendAnalyticsController)
        : _lives(lives)
        , _config(config)
        , _sendAnalyticsController(sendAnalyticsController)
    {
    }
    void Initialize() override;

private:
    void OnLivesRefilled();
    void OnLivesRestoredFromAds(int amount);
    void OnUserLivesChanged(int lives, int before);

    ILivesModel& _lives;
    const ILivesConfig& _config;
    ISendAnalyticsController& _sendAnalyticsController;
};
}
