/*
 * Builds the named values that a scenario can read and change. Property takes an entry's kind from
 * what its getter returns, and the setter unpacks that same kind. The player's entries write to
 * the account, the records and the preferences, and two of them also ask for a restart. The test's
 * entries write to the models of the next test and of luckiness. The functions hold this, so the
 * object must outlive the entries that it gave out.
 */
#include "tools/bots/scenarios/scenario_properties.h"

#include "engine/text/text.h"
#include "foundation/environments/environments_config.h"

namespace velmora
{
namespace
{
template <class Get, class Set>
ScenarioProperty Property(std::string name, Get get, Set set)
{
    using T = std::invoke_result_t<Get>;
    // A value of another kind than T makes std::get throw std::bad_variant_access, so callers
    // convert to the kind that Get returns.
    return {std::move(name), [get] { return ScenarioProperty::Value(get()); },
            [set](auto& value) { set(std::get<T>(value)); }};
}
}

std::vector<ScenarioProperty> PlayerScenarioProperties::Properties()
{
    constexpr auto Environment = IEnvironmentsConfig::ActiveEnvironmentIndexPlayerPrefsKey;
    return {Property(
                "group", [this] { return _user.UserABGroup().value_or(""); },
                [this](const std::string& group)
                {
                    // Stored before the restart is asked for, so that the new group is in place by
                    // then. The same order holds for env below.
                    _user.SetUserABGroup(group);
                    _restart.Execute();
                }),
            Property(
                "coins", [this] { return _user.UserCoins(); }, [this](int coins) { _user.SetUserCoins(coins); }),
            Property(
                "env", [this] { return _preferences.GetInt(Environment); },
                [this](int index)
                {
                    _preferences.SetInt(Environment, index);
                    _restart.Execute();
                }),
            Property(
                "level", [this] { return _user.UserLevel(); }, [this](int level) { SetLevel(level); }),
            Property("stars", [this] { return _user.UserStars(); }, [this](int stars) { _user.SetUserStars(stars); })};
}

void PlayerScenarioProperties::SetLevel(int level)
{
    // Fails and iterations counted so far belong to the level before, so they are set back along
    // with it.
    _user.SetUserLevel(level);
    _failed.ResetFails();
    _record.SetLevelIterationsCount(0);
}

std::vector<ScenarioProperty> TestScenarioProperties::Properties()
{
    // Optional counts read as 0 while they are unset, which also gives their entries the kind int
    // from the start.
    std::vector properties{
        Property(
            "extrabubbles", [this] { return _test.ExtraBubbles; }, [this](int shots) { _test.ExtraBubbles = shots; }),
        Property(
            "runs", [this] { return _test.Repeats.value_or(0); }, [this](int runs) { _test.Repeats = runs; }),
        Property(
            "win_runs", [this] { return _test.WinRepeats.value_or(0); }, [this](int runs) { _test.WinRepeats = runs; }),
        Property(
            "speed", [this] { return _test.Speed; }, [this](float speed) { _test.Speed = speed; }),
        Property(
            "luckiness", [this] { return _luckiness.Luckiness(); },
            [this](float luckiness)
            {
                _luckiness.SetLuckiness(luckiness);
                _luckiness.IsOverwritten = true;
            }),
        Property(
            "bot_skill", [this] { return std::string(SkillSegmentVariantExtension::ToFriendlyName(_test.BotSkill)); },
            [this](const std::string& word)
            { _test.BotSkill = SkillSegmentVariantExtension::ToSkillSegmentVariant(word); })};
    // The feature is captured by value, because the functions are called after the loop has ended.
    for (auto feature : EnumValues<LuckinessFeatureType>())
        properties.push_back(Property(
            CamelCaseToUnderscore(EnumName(feature)) + "_luckiness_multiplier",
            [this, feature] { return _luckiness.GetLuckinessMultiplier(feature); },
            [this, feature](float multiplier) { _luckiness.SetLuckinessMultiplier(feature, multiplier); }));
    return properties;
}
}
