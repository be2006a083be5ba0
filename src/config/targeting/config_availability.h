/*
 * Declares the rules that decide for whom and when a configuration row counts, and the validator
 * that joins them. Each rule reads one group of the row's fields and compares it with a model it
 * holds by reference, or with a constant for the platform. Nothing is cached, so an answer holds
 * only for the moment of the call, and the models must live longer than the rules. Rules whose
 * condition can't be approached by playing on give the same answer to both questions.
 */
#pragma once

#include "account/session_model.h"
#include "account/user_model.h"
#include "config/targeting/config_payload.h"
#include "engine/container/container.h"

#include <string>
#include <vector>

namespace velmora
{
// One kind of condition that a row of a configuration table can set.
class IConfigAvailabilityRule
{
public:
    virtual ~IConfigAvailabilityRule() = default;
    virtual bool IsAvailable(const AConfigPayload& config) const = 0;
    // Also when one more level or a few more minutes of play are all that is missing.
    virtual bool IsAvailableOrAboutToReach(const AConfigPayload& config) const = 0;
};

// Says whether a row is meant for this player, now. It asks anew each time.
class ConfigAvailabilityValidator
{
public:
    // The rules given here are the whole test: a condition in a row has no effect on the validator
    // unless a rule for it is among them.
    explicit ConfigAvailabilityValidator(All<IConfigAvailabilityRule> rules)
        : _rules(std::move(rules))
    {
    }

    bool IsAvailable(const AConfigPayload& config) const;
    // Each rule is asked in its looser sense on its own, so a row can pass while both a level and
    // some minutes are still missing.
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const;
    // Empty exactly when IsAvailable would say yes. The pointers are those of the validator's own
    // rules, not copies.
    std::vector<IConfigAvailabilityRule*> NotAvailableRules(const AConfigPayload& config) const;

private:
    All<IConfigAvailabilityRule> _rules;
};

// What game this is.
class IAppVersionModel
{
public:
    virtual ~IAppVersionModel() = default;
    // The return type needs its namespace, since the function of the same name hides it within the
    // class.
    virtual velmora::AppVersion AppVersion() const = 0;
    // Whether it may still be played. Nobody knows before the tables have been read.
    std::optional<bool> IsAppVersionSupported;
};

class ApplicationVersionAvailabilityRule : public IConfigAvailabilityRule
{
public:
    explicit ApplicationVersionAvailabilityRule(IAppVersionModel& appVersionModel)
        : _appVersionModel(appVersionModel)
    {
    }
    bool IsAvailable(const AConfigPayload& config) const override;
    // More play doesn't change the version, so nothing can be about to be reached.
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override { return IsAvailable(config); }

private:
    IAppVersionModel& _appVersionModel;
};

class PlatformAvailabilityRule : public IConfigAvailabilityRule
{
public:
    // Fixed when the program is built; rows are compared with it regardless of case.
    static constexpr const char* CurrentPlatform = "Linux";
    bool IsAvailable(const AConfigPayload& config) const override;
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override { return IsAvailable(config); }
};

// Compares the row with the running session: its number, its length in minutes, and its counts of
// levels completed, failed, finished and completed in a row.
class SessionAvailabilityRule : public IConfigAvailabilityRule
{
public:
    explicit SessionAvailabilityRule(ISessionModel& sessionModel)
        : _sessionModel(sessionModel)
    {
    }
    bool IsAvailable(const AConfigPayload& config) const override;
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override;

private:
    // Adds the given minutes and levels to the session's figures before comparing them. With 0 and
    // 0 it judges the present; the same number of levels is added to each of the level counts.
    bool Matches(const AConfigPayload& config, float moreMinutes, int moreLevels) const;
    ISessionModel& _sessionModel;
};

// Lets a row through for one test group, or for everyone when the group is empty or "all".
class UserGroupAvailabilityRule : public IConfigAvailabilityRule
{
public:
    explicit UserGroupAvailabilityRule(IUserModel& userModel)
        : _userModel(userModel)
    {
    }
    bool IsAvailable(const AConfigPayload& config) const override;
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override { return IsAvailable(config); }

private:
    IUserModel& _userModel;
};

class UserLevelAvailabilityRule : public IConfigAvailabilityRule
{
public:
    explicit UserLevelAvailabilityRule(IUserModel& userModel)
        : _userModel(userModel)
    {
    }
    // Needs no model, so a row can be judged for any level, not only for the one the player has.
    static bool IsAvailable(const AConfigPayload& config, int userLevel);
    bool IsAvailable(const AConfigPayload& config) const override
    {
        return IsAvailable(config, _userModel.UserLevel());
    }
    // Looks at the next level alone. At level 9, a row from level 10 gives true, but a row that
    // ends at level 9 gives false, which is why the function below asks about the present level
    // first.
    bool IsAboutToReach(const AConfigPayload& config) const { return IsAvailable(config, _userModel.UserLevel() + 1); }
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override
    {
        return IsAvailable(config) || IsAboutToReach(config);
    }

private:
    IUserModel& _userModel;
};

class UserSegmentsAvailabilityRule : public IConfigAvailabilityRule
{
public:
    explicit UserSegmentsAvailabilityRule(IUserModel& userModel)
        : _userModel(userModel)
    {
    }
    // Every segment of the row must be the player's.
    bool IsAvailable(const AConfigPayload& config) const override;
    // Segments aren't predicted: a player who lacks one now is refused here too.
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override { return IsAvailable(config); }

private:
    IUserModel& _userModel;
};

class UserCoinsBalanceAvailabilityRule : public IConfigAvailabilityRule
{
public:
    explicit UserCoinsBalanceAvailabilityRule(IUserModel& userModel)
        : _userModel(userModel)
    {
    }
    bool IsAvailable(const AConfigPayload& config) const override;
    // The balance never rules a row out here: one that asks for more coins than the player has
    // still passes, and only IsAvailable holds it back.
    bool IsAvailableOrAboutToReach(const AConfigPayload&) const override { return true; }

private:
    IUserModel& _userModel;
};

// All that rows can ask of the player.
class UserPropertiesConfigAvailabilityRule : public IConfigAvailabilityRule
{
public:
    // Keeps references to four rules that exist elsewhere, so these must outlive this one.
    UserPropertiesConfigAvailabilityRule(UserGroupAvailabilityRule& group, UserLevelAvailabilityRule& level,
                                         UserSegmentsAvailabilityRule& segments,
                                         UserCoinsBalanceAvailabilityRule& coins)
        : _group(group)
        , _level(level)
        , _segments(segments)
        , _coins(coins)
    {
    }
    // All four parts must agree. They are asked in the order group, level, segments, coins, and
    // the first refusal ends it.
    bool IsAvailable(const AConfigPayload& config) const override;
    bool IsAvailableOrAboutToReach(const AConfigPayload& config) const override;

private:
    UserGroupAvailabilityRule& _group;
    UserLevelAvailabilityRule& _level;
    UserSegmentsAvailabilityRule& _segments;
    UserCoinsBalanceAvailabilityRule& _coins;
};
}
