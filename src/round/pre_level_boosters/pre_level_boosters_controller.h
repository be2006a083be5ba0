#pragma once

#include "analytics/send_analytics_controller.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "engine/container/container.h"
#include "level/difficulty/challenge_model.h"
#include "round/pre_level_boosters/i_pre_level_booster_controller.h"
#include "shooting/i_bubble_shooter_controller.h"

namespace velmora
{
// Begins a level with the boosters that the player has chosen. They are paid with the first shot: a level that was only
// looked at costs none. One that fails costs nothing either.
class PreLevelBoostersController : public IInitializable
{
public:
    PreLevelBoostersController(PreLevelBoosterModel& model, PreLevelBoostersInventoryModel& inventory,
                               All<IPreLevelBoosterController> controllers,
                               ISendAnalyticsController& sendAnalyticsController, IBubbleShooterController& shooter,
                               ChallengeModel& challenge)
        : _model(model)
        , _inventory(inventory)
        , _controllers(std::move(controllers))
        , _sendAnalyticsController(sendAnalyticsController)
        , _shooter(shooter)
        , _challenge(challenge)
    {
    }

    void Initialize() override;

private:
    static constexpr int SpentAmount = 1; // of each

    void Start(IPreLevelBoosterController& booster);
    void OnShot();
    void Spend();

    PreLevelBoosterModel& _model;
    PreLevelBoostersInventoryModel& _inventory;
    All<IPreLevelBoosterController> _controllers;
    ISendAnalyticsController& _sendAnalyticsController;
    IBubbleShooterController& _shooter;
    ChallengeModel& _challenge;
    OrderedSet<PreLevelBooster> _serving; // in this level
    bool _boostersTaken = false;
};
}
