#pragma once

#include "analytics/send_analytics_controller.h"
#include "economy/pre_level_boosters/pre_level_booster_model.h"
#include "economy/pre_level_boosters/pre_level_boosters_inventory_model.h"
#include "engine/container/container.h"
#include "level/difficulty/challenge_model.h"
#include "level/session/bubble_level_model.h"
#include "round/pre_level_boosters/i_pre_level_booster_controller.h"

namespace velmora
{
// Begins a level with the boosters that the player has chosen. They are paid with the first shot: a level that was only
// looked at costs none. One that fails costs nothing either.
class PreLevelBoostersController : public IInitializable, public IDisposable
{
public:
    PreLevelBoostersController(PreLevelBoosterModel& model, PreLevelBoostersInventoryModel& inventory,
                               All<IPreLevelBoosterController> controllers,
                               ISendAnalyticsController& sendAnalyticsController, BubbleLevelModel& level,
                               ChallengeModel& challenge)
        : _model(model)
        , _inventory(inventory)
        , _controllers(std::move(controllers))
        , _sendAnalyticsController(sendAnalyticsController)
        , _level(level)
        , _challenge(challenge)
    {
    }

    void Initialize() override;
    void Dispose() override;

private:
    static constexpr int SpentAmount = 1; // of each

    void Start(IPreLevelBoosterController& booster);
    void OnShotsLeftChanged(int value, int previous);
    void Spend();

    PreLevelBoosterModel& _model;
    PreLevelBoostersInventoryModel& _inventory;
    All<IPreLevelBoosterController> _controllers;
    ISendAnalyticsController& _sendAnalyticsController;
    BubbleLevelModel& _level;
    ChallengeModel& _challenge;
    OrderedSet<PreLevelBooster> _serving; // in this level
    bool _boostersTaken = false;
};
}
