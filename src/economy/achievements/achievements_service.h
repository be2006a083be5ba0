/*
 * Three classes carry an achievement from unlocking to its reward. StartLevelAchievementUnlocker
 * reacts to a level being introduced and writes to the user's model; AchievementsAutoCollector
 * listens to that model and calls AchievementsService, which gives the goods. The two listeners
 * share no direct link: the model's event joins them, and each hears nothing until its Initialize
 * has run.
 */
#pragma once

#include "account/user_model.h"
#include "economy/achievements/user_achievements_model.h"
#include "economy/goods/goods_service.h"
#include "level/session/i_bubble_level_controller.h"

namespace velmora
{
// Gives the player what achievements are worth.
class AchievementsService
{
public:
    AchievementsService(IAchievementsConfigurationService& configurations, IUserAchievementsModel& achievements,
                        GoodsService& goods)
        : _configurations(configurations)
        , _achievements(achievements)
        , _goods(goods)
    {
    }
    // Takes ids that are ready to collect. An id missing from the table adds no goods but is still
    // passed on to the model.
    void CollectAchievements(const std::vector<AchievementId>& ids);

private:
    IAchievementsConfigurationService& _configurations;
    IUserAchievementsModel& _achievements;
    GoodsService& _goods;
};

// Those for reaching a level need no click.
class AchievementsAutoCollector : public IInitializable
{
public:
    AchievementsAutoCollector(IAchievementsConfigurationService& configurations, IUserAchievementsModel& achievements,
                              AchievementsService& service)
        : _configurations(configurations)
        , _achievements(achievements)
        , _service(service)
    {
    }
    void Initialize() override;

private:
    // Called both by the event and by Initialize for ids left over, so it must not assume that the
    // unlocking has just happened.
    void OnAchievementUnlocked(const AchievementId& id);

    IAchievementsConfigurationService& _configurations;
    IUserAchievementsModel& _achievements;
    AchievementsService& _service;
};

// As a level begins, all that it and those before it unlock is unlocked.
class StartLevelAchievementUnlocker : public IInitializable
{
public:
    StartLevelAchievementUnlocker(IBubbleLevelController& level, IAchievementsConfigurationService& configurations,
                                  IUserAchievementsModel& achievements, IUserModel& user)
        : _level(level)
        , _configurations(configurations)
        , _achievements(achievements)
        , _user(user)
    {
    }
    void Initialize() override { _level.LevelIntroduced.Add(this, &StartLevelAchievementUnlocker::OnLevelIntroduced); }

private:
    // Compares with the user's level, not with anything the level controller says, and may unlock
    // several achievements at once.
    void OnLevelIntroduced();

    IBubbleLevelController& _level;
    IAchievementsConfigurationService& _configurations;
    IUserAchievementsModel& _achievements;
    IUserModel& _user;
};
}
