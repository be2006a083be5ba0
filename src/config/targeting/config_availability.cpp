/*
 * Decides whether a configuration row applies, by holding its conditions against the current app
 * version, platform, session and player. The validator asks its rules one after another, and all
 * must agree; each rule looks only at its own fields of the row. A field that is empty or not set
 * restricts nothing. The looser question, whether a row is about to apply, runs the same tests
 * with figures moved a little ahead where a rule supports that.
 */
#include "config/targeting/config_availability.h"

#include "engine/text/text.h"

#include <algorithm>

namespace velmora
{
namespace
{
// An expression that the row leaves out is a null pointer and matches every value, so callers
// needn't check first.
bool Matches(const ExpressionPtr& condition, float value)
{
    return !condition || condition->Match(value);
}
}

bool ConfigAvailabilityValidator::IsAvailable(const AConfigPayload& config) const
{
    // Stops at the first rule that refuses; with no rules at all, every row is available.
    return std::ranges::all_of(_rules, [&](auto* rule) { return rule->IsAvailable(config); });
}

bool ConfigAvailabilityValidator::IsAvailableOrAboutToReach(const AConfigPayload& config) const
{
    return std::ranges::all_of(_rules, [&](auto* rule) { return rule->IsAvailableOrAboutToReach(config); });
}

std::vector<IConfigAvailabilityRule*> ConfigAvailabilityValidator::NotAvailableRules(const AConfigPayload& config) const
{
    // Unlike IsAvailable this asks every rule, so the result names all the reasons and not just
    // the first.
    std::vector<IConfigAvailabilityRule*> rules;
    for (auto* rule : _rules)
        if (!rule->IsAvailable(config))
            rules.push_back(rule);
    return rules;
}

bool ApplicationVersionAvailabilityRule::IsAvailable(const AConfigPayload& config) const
{
    auto version = _appVersionModel.AppVersion();
    // Both ends count as inside. The required version and the "from" version are both lower
    // bounds, so with both set the higher one decides.
    return (!config.RequiredApplicationVersion || *config.RequiredApplicationVersion <= version) &&
           (!config.FromAppVersion || version >= *config.FromAppVersion) &&
           (!config.ToAppVersion || version <= *config.ToAppVersion);
}

bool PlatformAvailabilityRule::IsAvailable(const AConfigPayload& config) const
{
    // One matching name is enough, in upper or lower case: "android;linux" passes for "Linux".
    return config.Platforms.empty() || std::ranges::any_of(Split(config.Platforms, ';'), [](auto name)
                                                           { return EqualIgnoringCase(name, CurrentPlatform); });
}

bool SessionAvailabilityRule::IsAvailable(const AConfigPayload& config) const
{
    // The namespace has to be spelled out, because the member function Matches hides the free one
    // inside this class.
    return velmora::Matches(config.SessionCount, static_cast<float>(_sessionModel.Count())) && Matches(config, 0, 0);
}

bool SessionAvailabilityRule::IsAvailableOrAboutToReach(const AConfigPayload& config) const
{
    // The present figures are tried too, because a condition with an upper limit can hold now and
    // fail once the figures are moved ahead.
    return IsAvailable(config) || Matches(config, 5, 1);
}

bool SessionAvailabilityRule::Matches(const AConfigPayload& config, float moreMinutes, int moreLevels) const
{
    auto matches = [&](const ExpressionPtr& condition, int levels)
    { return velmora::Matches(condition, static_cast<float>(levels + moreLevels)); };
    // Milliseconds become minutes, with the fraction kept by casting before the division: 90000
    // gives 1.5, or 6.5 when five more minutes are added.
    float minutes = static_cast<float>(_sessionModel.SessionTime()) / 60000;
    return velmora::Matches(config.SessionTimeMinutes, minutes + moreMinutes) &&
           matches(config.SessionLevelsCompletedCount, _sessionModel.TotalSucceededLevelsCount) &&
           matches(config.SessionLevelsFailedCount, _sessionModel.TotalFailedLevelsCount) &&
           matches(config.SessionLevelsFinishedCount, _sessionModel.TotalFinishedLevelsCount()) &&
           matches(config.SessionConsecutiveCompletedLevelsCount, _sessionModel.ConsecutiveLevelSuccessCount);
}

bool UserGroupAvailabilityRule::IsAvailable(const AConfigPayload& config) const
{
    // Compared exactly, so "All" is taken for the name of a group and not for everybody.
    return config.UserAbGroup.empty() || config.UserAbGroup == "all" || config.UserAbGroup == _userModel.UserABGroup();
}

bool UserLevelAvailabilityRule::IsAvailable(const AConfigPayload& config, int userLevel)
{
    // Both limits are inclusive: from 5 to 10 takes level 10 and refuses 11. The expression must
    // hold as well.
    return (!config.FromLevel || userLevel >= *config.FromLevel) && (!config.ToLevel || userLevel <= *config.ToLevel) &&
           Matches(config.Levels, static_cast<float>(userLevel));
}

bool UserSegmentsAvailabilityRule::IsAvailable(const AConfigPayload& config) const
{
    return config.Segments.empty() || std::ranges::all_of(Split(config.Segments, ';'),
                                                          [&](auto segment) { return _userModel.HasSegment(segment); });
}

bool UserCoinsBalanceAvailabilityRule::IsAvailable(const AConfigPayload& config) const
{
    return Matches(config.CoinsBalance, static_cast<float>(_userModel.UserCoins()));
}

bool UserPropertiesConfigAvailabilityRule::IsAvailable(const AConfigPayload& config) const
{
    return _group.IsAvailable(config) && _level.IsAvailable(config) && _segments.IsAvailable(config) &&
           _coins.IsAvailable(config);
}

bool UserPropertiesConfigAvailabilityRule::IsAvailableOrAboutToReach(const AConfigPayload& config) const
{
    // The coins rule is left out because it answers true to this question anyway.
    return _group.IsAvailable(config) && _level.IsAvailableOrAboutToReach(config) && _segments.IsAvailable(config);
}
}
