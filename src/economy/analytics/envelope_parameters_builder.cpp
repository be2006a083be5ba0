/*
 * Fills the common part of a record by writing the user's fields directly and leaving goods, build
 * and machine to the two reports. Values are read anew at each call, so a record shows the state
 * at that moment.
 */
#include "economy/analytics/envelope_parameters_builder.h"

#include "engine/scene/scene_manager.h"

namespace velmora
{
// Those who read the records know them in this order.
void EnvelopeParametersBuilder::Build(AnalyticsEventParametersBuilder& parameters) const
{
    parameters.SetUserId(_userModel.UserId())
        .SetUserName(_userModel.UserName())
        .SetUserLevel(_userModel.UserLevel())
        .SetUserStars(_userModel.UserStars())
        .SetUserCoins(_userModel.UserCoins())
        .SetSceneName(SceneManager::ActiveName());
    _ownedGoods.SetBoosters(parameters);
    parameters.SetABVersion(_userModel.UserABGroup()).SetTotalSessionsTime(_sessionModel.TotalSessionsTime());
    _buildAndMachine.SetSessionTime(parameters);
    _buildAndMachine.SetBuild(parameters);
    _buildAndMachine.SetSession(parameters);
    _buildAndMachine.SetDevice(parameters);
    _buildAndMachine.SetAutomatedScenarioRun(parameters);
    _buildAndMachine.SetIsDebug(parameters);
    // Goods of a feature that is switched off are left out altogether instead of being told as
    // zero. Ordinary boosters above have no such switch.
    if (_features.IsFeatureEnabled(FeatureType::Lives))
        _ownedGoods.SetLives(parameters);
    if (_features.IsFeatureEnabled(FeatureType::PreLevelBoosters))
        _ownedGoods.SetPreLevelBoosters(parameters);
    if (_features.IsFeatureEnabled(FeatureType::Tournaments))
        _ownedGoods.SetTickets(parameters);
    _buildAndMachine.SetEnvironment(parameters);
}
}
