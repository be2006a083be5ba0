#include "level/features/features_model.h"
#include "level/records/levels_model.h"
#include "level/records/levels_repository.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
class Availability : public testing::Test
{
protected:
    struct Version : IAppVersionModel
    {
        velmora::AppVersion AppVersion() const override { return *velmora::AppVersion::Parse("1.2.0"); }
    } version;
    InMemoryPlayerPrefsRepository preferences;
    UserModel user{preferences};
    SessionModel session{preferences};
    UserGroupAvailabilityRule group{user};
    UserLevelAvailabilityRule level{user};
    UserSegmentsAvailabilityRule segments{user};
    UserCoinsBalanceAvailabilityRule coins{user};
    UserPropertiesConfigAvailabilityRule properties{group, level, segments, coins};
    SessionAvailabilityRule sessions{session};
    ApplicationVersionAvailabilityRule versions{version};
    PlatformAvailabilityRule platforms;
    ConfigAvailabilityValidator validator{{&properties, &sessions, &versions, &platforms}};

    Availability()
    {
        user.SetUserLevel(9);
        user.SetUserABGroup("b");
        user.SetSegments({"Payers", "Whales"});
        user.SetUserCoins(300);
        session.UpdateSession(3, 1, 4 * 60000);
        session.TotalSucceededLevelsCount = 2;
    }
};

TEST_F(Availability, ARowHoldsForWhomItIsMeant)
{
    struct Case
    {
        const char *column, *cell;
        bool now, soon;
    };
    for (auto [column, cell, now, soon] : {
             Case{"from_level", "", true, true},
             Case{"ab_group", "all", true, true},
             Case{"ab_group", "All", false, false},
             Case{"ab_group", "b", true, true},
             Case{"from_level", "10", false, true},
             Case{"from_level", "11", false, false},
             Case{"to_level", "9", true, true},
             Case{"levels", "1-5;/9", true, true},
             Case{"levels", "/5", false, true},
             Case{"segments", "payers;whales", true, true},
             Case{"segments", "payers;", false, false},
             Case{"platforms", "Android;linux", true, true},
             Case{"platforms", "Android; Linux", false, false},
             Case{"to_app_version", "1.2", false, false},
             Case{"required_app_version", "1.2.0", true, true},
             Case{"from_app_version", "1.2.0.1", false, false},
             Case{"from_app_version", "soon", true, true},
             Case{"coins_balance", "0-100", false, true},
             Case{"coins_balance", "nonsense", false, true},
             Case{"session_count", "5", false, true},
             Case{"session_time_minutes", "6-10", false, true},
             Case{"session_completed_levels_count", "3", false, true},
             Case{"session_failed_levels_count", "2", false, false},
         })
    {
        auto rows = CSVParser::Parse<FeatureConfigPayload>(
            std::string("feature_name,is_enabled,") + column + "\nAds,true," + cell, "t");
        ASSERT_EQ(rows.size(), 1u) << column;
        EXPECT_EQ(validator.IsAvailable(rows[0]), now) << column << " " << cell;
        EXPECT_EQ(validator.IsAvailableOrAboutToReach(rows[0]), soon) << column << " " << cell;
        EXPECT_EQ(validator.NotAvailableRules(rows[0]).empty(), now);
    }
}

TEST_F(Availability, FeaturesAreAskedAnewEachTime)
{
    using enum FeatureType;
    FeaturesModel features(validator, {Tutorials, Notifications});
    EXPECT_TRUE(features.IsFeatureEnabled(Tutorials));
    EXPECT_FALSE(features.IsFeatureEnabled(RaceEvent));
    features.SetFeatureConfigPayloads(CSVParser::Parse<FeatureConfigPayload>(
        "feature_name,is_enabled,from_level\nRACEEVENT,true,10\nLives,false,3\nNothing,true,\nTutorials,false,",
        "features.csv"));
    EXPECT_FALSE(features.IsFeatureEnabled(Tutorials));
    EXPECT_FALSE(features.IsFeatureEnabled(RaceEvent));
    EXPECT_EQ(features.TryGetUnlockLevel(RaceEvent), 10);
    EXPECT_EQ(features.TryGetUnlockLevel(Lives), 3);
    EXPECT_EQ(features.TryGetUnlockLevel(Tutorials), std::nullopt);
    user.SetUserLevel(10);
    EXPECT_TRUE(features.IsFeatureEnabled(RaceEvent));

    BubbleLevelVo file;
    file.Features = {{RaceEvent, false}};
    EXPECT_FALSE(features.IsFeatureEnabled(RaceEvent, &file));
    EXPECT_TRUE(features.IsFeatureEnabled(RaceEvent, nullptr));
    int changes = 0;
    features.FeatureStateChanged.Add(this, [&](FeatureType, bool) { changes++; });
    features.SetFeatureEnabled(Lives, true);
    features.SetFeatureEnabled(Lives, true);
    EXPECT_EQ(changes, 1);

    features.SetFeatureEnabled(RaceEvent, false);
    EXPECT_FALSE(features.IsFeatureEnabled(RaceEvent));
    features.SetFeatureEnabled(RaceEvent, true);
    user.SetUserLevel(9);
    EXPECT_TRUE(features.IsFeatureEnabled(RaceEvent)) << "it stays as it was switched";
    features.SetFeatureConfigPayloads({});
    EXPECT_FALSE(features.IsFeatureEnabled(RaceEvent)) << "until the tables are read anew";
}

TEST_F(Availability, ALevelMayHaveAnotherFileForLaterAttempts)
{
    struct Files : IRemoteConfigProvider
    {
        std::optional<std::string> TryGetConfig(const std::string& path, bool) const override
        {
            return path == "missing.json" ? std::nullopt : std::optional("text of " + path);
        }
    } files;
    LevelsModel record(preferences);
    LevelsRepository levels(files, record, nullptr);
    auto rows = CSVParser::Parse<LevelVo>("order,attempt,name,released,coins_reward,reward_per_shot,chargeable_booster_"
                                          "max_charge,tutorial,level_difficulty\n"
                                          "5,3,hard.json,true,10,2,8,,Hard\n"
                                          "5,,easy.json,true,10,2,8,Shoot;Nonsense;Bounce,Regular\n"
                                          "7,2,missing.json,true,1,1,1,,0\n",
                                          "levels.csv");
    ASSERT_EQ(rows.size(), 3u);
    levels.AddLevels(rows);
    EXPECT_EQ(levels.GetConfig(5), "text of easy.json");
    EXPECT_EQ(levels.FindLevelVoById(5)->TutorialSteps, (std::vector{TutorialStep::Shoot, TutorialStep::Bounce}));
    EXPECT_EQ(levels.FindLevelVoById(5)->Name(), "easy");
    EXPECT_THROW(levels.GetConfig(7), std::out_of_range);
    record.SetLevelIterationsCount(2);
    EXPECT_EQ(levels.GetConfig(5), "text of hard.json");
    EXPECT_THROW(levels.GetConfig(7), std::runtime_error);
}
}
