/*
 * Offers values of the running game for change by developers: the user's progress, the feature
 * switches and the lives. Each page builds its options from lambdas that read and write the model
 * directly, and they hold the page's own pointer, so a page has to outlive the options it
 * returned. The installer at the end binds the pages into a container.
 */
#include "account/user_model.h"
#include "economy/lives/lives_model.h"
#include "engine/scene/scene_manager.h"
#include "foundation/debug/base_debug_options_model.h"
#include "level/features/features_model.h"
#include "program/debug/debug_console_analytics_tracker.h"
#include "program/debug/services_debug_options_model.h"

namespace velmora
{
namespace
{
class DebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit DebugOptionsModel(IUserModel& user)
        : _user(user)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        // Level and stars are set outright, while coins go through AddUserCoins as a difference:
        // going from 100 to 250 adds 150, and back again adds -150.
        return {
            Number(
                "User", "Level", [this] { return _user.UserLevel(); }, [this](int to) { _user.SetUserLevel(to); }),
            Number(
                "User", "Stars", [this] { return _user.UserStars(); }, [this](int to) { _user.SetUserStars(to); }),
            Number(
                "User", "Coins", [this] { return _user.UserCoins(); },
                [this](int to) { _user.AddUserCoins(to - _user.UserCoins()); }),
        };
    }

private:
    IUserModel& _user;
};

class FeaturesDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit FeaturesDebugOptionsModel(IFeaturesModel& features)
        : _features(features)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        using enum FeatureType;
        std::vector<ConsoleOption> options;
        // Both lambdas copy the type, as they are called long after the loop variable is gone.
        for (auto type : {Lives, DailyBonus, RaceEvent, CollectionEvent, PreLevelBoosters, TapToShoot, WinStreak,
                          TrackInput, TrackUserActivity})
            options.push_back(Switch(
                "Features", std::string(EnumName(type)), [this, type] { return _features.IsFeatureEnabled(type); },
                [this, type](bool isEnabled) { _features.SetFeatureEnabled(type, isEnabled); }));
        return options;
    }

private:
    IFeaturesModel& _features;
};

class LivesDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    explicit LivesDebugOptionsModel(ILivesModel& lives)
        : _lives(lives)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override
    {
        // The seconds are only kept in this page until the button is pressed, which turns them
        // into a TimeSpan. Pressed before they are set, it passes a span of zero.
        return {
            Number(
                "Lives", "Lives", [this] { return _lives.UserLives(); }, [this](int to) { _lives.SetUserLives(to); }),
            Number(
                "Lives", "SecondsToAddToUnlimited", [this] { return _seconds; }, [this](int to) { _seconds = to; }),
            Button("Lives", "MakeLivesUnlimited",
                   [this] { _lives.MakeLivesUnlimited(TimeSpan::FromSeconds(_seconds)); }),
        };
    }

private:
    ILivesModel& _lives;
    int _seconds = 0;
};

// What developers change while they play.
class ProjectDebugInstaller : public IInstaller
{
public:
    void InstallBindings(Container& container) override
    {
        container.Bind<DebugOptionsModel>();
        container.Bind<FeaturesDebugOptionsModel>();
        container.Bind<ServicesDebugOptionsModel>();
        container.Bind<DebugConsoleAnalyticsTracker>();
        // The page needs a lives model for its constructor, so it is bound only where the
        // container has one.
        if (container.Has<ILivesModel>())
            container.Bind<LivesDebugOptionsModel>();
    }
};
const RegisterNamed<IInstaller, ProjectDebugInstaller> ProjectDebugInstallerRegistered;
}
}
