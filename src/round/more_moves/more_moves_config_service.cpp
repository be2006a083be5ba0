/*
 * Picks the row of the offer table that suits the player right now. Find walks the rows in table
 * order and returns a copy of the first that has the wanted currency and passes Fits, so a row's
 * place in the table is its priority. Fits reads the level record, the attempt counters and the
 * clock anew at each call, so two calls can give different answers.
 */
#include "round/more_moves/more_moves_config_service.h"

#include <algorithm>

namespace velmora
{
namespace
{
constexpr float SecondsPerMove = 2;

// A condition that the row leaves out puts no limit on the value.
bool Holds(const ExpressionPtr& condition, float value)
{
    return !condition || condition->Match(value);
}
}

void MoreMovesConfig::Describe(Columns<MoreMovesConfig>& columns)
{
    columns.Optional("level_attempt", &MoreMovesConfig::LevelAttempt)
        .Optional("level_goal_left", &MoreMovesConfig::LevelGoalLeft)
        .Optional("more_moves_attempt", &MoreMovesConfig::MoreMovesAttempt)
        .Optional("ecpm_cost", &MoreMovesConfig::ECPMCost)
        .Required("cost_type", &MoreMovesConfig::CostType)
        .Required("cost_amount", &MoreMovesConfig::CostAmount)
        .Required("more_move_reward", &MoreMovesConfig::MoreMoveReward)
        .Of<AConfigPayload>();
}

float MoreMovesConfigService::GetNextBuyMoreMovesAttempt(CostType costType) const
{
    switch (costType)
    {
    case CostType::Coins:
        // The purchase under consideration counts too: after two purchases with coins this is 3.
        return static_cast<float>(_model.AttemptNumber.Value() + 1);
    case CostType::Ads:
        return static_cast<float>(_model.AttemptNumberFromAds.Value() + 1);
    }
    throw std::out_of_range("costType");
}

bool MoreMovesConfigService::Any(CostType costType, bool includeFiltered) const
{
    // With includeFiltered a row of this currency is enough, whether or not its conditions hold
    // now.
    return includeFiltered ? std::ranges::find(_configs, costType, &MoreMovesConfig::CostType) != _configs.end()
                           : Find(costType, {}).has_value();
}

std::optional<MoreMovesConfig> MoreMovesConfigService::Find(CostType costType, std::optional<double> revenue) const
{
    for (auto& config : _configs)
        if (config.CostType == costType && Fits(config, revenue))
            return config;
    return {};
}

bool MoreMovesConfigService::Fits(const MoreMovesConfig& config, std::optional<double> revenue) const
{
    // Without a revenue the ECPM condition is passed over, not failed. A revenue of 0.004 for one
    // ad is compared as 4.
    return _validator.IsAvailable(config) && IsTimeFor(config.MoreMoveReward) &&
           Holds(config.LevelAttempt, static_cast<float>(_record.LevelIterationsCount())) &&
           (!revenue || Holds(config.ECPMCost, static_cast<float>(*revenue * 1000))) &&
           Holds(config.LevelGoalLeft, _record.GoalLeftPercentage()) &&
           Holds(config.MoreMovesAttempt, GetNextBuyMoreMovesAttempt(config.CostType));
}

// Nobody pays for moves that they can't use.
bool MoreMovesConfigService::IsTimeFor(int moves) const
{
    // Five moves need at least 10 seconds on the clock. Without a clock there is time for any
    // number.
    return !_clock || _clock->SecondsRemains() >= SecondsPerMove * static_cast<float>(moves);
}
}
