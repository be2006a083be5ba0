/*
 * Plays whole scenarios with a player on level 8 and checks what they leave behind. Play starts a
 * scenario and returns its task, WaitFor drives the frames until that task is done, and
 * RunFinished meanwhile adds one entry to results for each run. However a scenario ends,
 * ExpectNoTestMode afterwards wants normal speed, tutorials switched on and no automated test
 * pending.
 */
#include "account/user_model.h"
#include "engine/tasks/time.h"
#include "foundation/scenes/scene_loader.h"
#include "level/features/features_model.h"
#include "level/records/failed_levels_model.h"
#include "tests/play/player.h"
#include "tools/bots/bot.h"
#include "tools/bots/runs/level_test.h"
#include "tools/bots/scenarios/automated_test_scenario_runner.h"

#include <gmock/gmock.h>

namespace velmora
{
namespace
{
using testing::ElementsAre;
using testing::HasSubstr;

class BotRuns : public testing::Test
{
protected:
    BotRuns()
        : player(8)
    {
        player.WaitForTurn();
        player.Get<AutomatedTestModel>().RunFinished.Add(this, [this](const std::string&, TestRunResult result)
                                                         { results.push_back(result); });
        // Taken before any scenario starts, so that a test can tell whether the features came back
        // as they were.
        before = Features();
    }

    // One digit for each feature in the order of the enum, so two states can be compared as plain
    // strings.
    std::string Features()
    {
        std::string features;
        for (auto type : EnumValues<FeatureType>())
            features += player.Get<IFeaturesModel>().IsFeatureEnabled(type) ? '1' : '0';
        return features;
    }
    Task<> Play(std::string scenario) { return player.Get<AutomatedTestScenarioRunner>().RunAsync({scenario}); }
    void WaitFor(const Task<>& test)
    {
        player.WaitFor([&] { return test.IsDone(); }, 300);
    }
    // Tutorials serve as the sign for all features: a running scenario switches them off, so
    // finding them on means that the features were given back.
    void ExpectNoTestMode()
    {
        EXPECT_EQ(Time::Scale, 1);
        EXPECT_TRUE(player.Get<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tutorials));
        EXPECT_FALSE(player.Get<AutomatedTestModel>().ShouldRunAutoTest());
    }

    Player player;
    std::vector<TestRunResult> results;
    std::string before;
};

TEST_F(BotRuns, BookEachWinOnceAndLeadHome)
{
    auto& user = player.Get<IUserModel>();
    int coins = user.UserCoins();
    // The level just before the one that brings WinStreak, so that winning it unlocks a feature in
    // the middle of the scenario.
    int last = LevelFrom("features", "WinStreak") - 1;
    auto test = Play(fmt::format("group b, runs 2, speed 10, extrabubbles 30, play {}", last));
    // The speed shows that the scenario has taken hold; before that the features would still be
    // the player's own.
    player.WaitFor([] { return Time::Scale == 10; });
    EXPECT_FALSE(player.Get<IFeaturesModel>().IsFeatureEnabled(FeatureType::Tutorials));
    player.WaitFor([&] { return results.size() == 1; }, 100);
    // Now the second run is on. The first win is already booked, but the features have to stay
    // fixed until the scenario ends.
    player.WaitFor([&] { return player.IsInLevel() && player.IsTurn(); });
    EXPECT_EQ(user.UserLevel(), last + 1);
    EXPECT_FALSE(player.Get<IFeaturesModel>().IsFeatureEnabled(FeatureType::WinStreak)) << "the win unlocked it";
    WaitFor(test);
    EXPECT_TRUE(player.Get<IFeaturesModel>().IsFeatureEnabled(FeatureType::WinStreak));
    EXPECT_TRUE(test.IsSuccessful());
    EXPECT_THAT(results, ElementsAre(TestRunResult::Complete, TestRunResult::Complete));
    // Both runs play the same level, so the user rises by one level only, while each win brings a
    // star.
    EXPECT_EQ(user.UserLevel(), last + 1);
    EXPECT_EQ(user.UserStars(), 2);
    EXPECT_GT(user.UserCoins(), coins);
    EXPECT_EQ(SceneManager::ActiveName(), SceneNames::Lobby);
    ExpectNoTestMode();
    EXPECT_THAT(player.errors, ElementsAre());
}

TEST_F(BotRuns, RecordEachLossOnce)
{
    // Ninety bubbles fewer leave too few shots to win, so each of the three runs is lost.
    auto test = Play("runs 3, speed 10, extrabubbles -90, play 8");
    // A look between the runs shows that losses are booked one by one and not all at the end.
    player.WaitFor([&] { return results.size() == 2; });
    EXPECT_EQ(player.Get<FailedLevelsModel>().FailsCount(), 2);
    WaitFor(test);
    EXPECT_EQ(player.Get<FailedLevelsModel>().FailsCount(), 3);
    EXPECT_EQ(player.Get<IUserModel>().UserLevel(), 8);
    EXPECT_EQ(Features(), before);
    ExpectNoTestMode();
    EXPECT_THAT(player.errors, ElementsAre());
}

// Throws as soon as the bot looks for a shot, which makes every run with it fail.
struct BrokenEdges : IAutomatedTestEdgesCalculator
{
    Edges Calculate(Vec2, const BubbleViewsRepository&) override { throw std::runtime_error("no eyes"); }
};

// One player goes through all these endings in turn, so each part also relies on the one before
// having cleaned up.
TEST_F(BotRuns, EndWhateverHappens)
{
    // The bot fails.
    SceneManager::Installing.Add(this,
                                 [](const std::string& scene, Container& container)
                                 {
                                     if (scene == SceneNames::Level)
                                         container.Decorate<IAutomatedTestEdgesCalculator, BrokenEdges>();
                                 });
    auto test = Play("runs 2, play 3");
    WaitFor(test);
    // The hook would act on each later level as well, and the next part adds its own under the
    // same key.
    SceneManager::Installing.Remove(this);
    // A run that throws doesn't stop the scenario; the second is still played.
    EXPECT_THAT(results, ElementsAre(TestRunResult::Exception, TestRunResult::Exception));
    EXPECT_THAT(player.errors, testing::Each(HasSubstr("no eyes")));
    ExpectNoTestMode();

    // The scene of the second run can't be built.
    results.clear();
    player.errors.clear();
    SceneManager::Installing.Add(this,
                                 [this](const std::string& scene, Container&)
                                 {
                                     // results is empty while the first level is built and filled
                                     // once that run is over, so the second level is the first to
                                     // fail.
                                     if (scene == SceneNames::Level && !results.empty())
                                         throw std::runtime_error("no level");
                                 });
    test = Play("runs 9, speed 10, play 3");
    WaitFor(test);
    SceneManager::Installing.Remove(this);
    // Nine runs were asked for, but a scene that can't be built ends the scenario after the
    // second.
    EXPECT_THAT(results, ElementsAre(TestRunResult::Complete, TestRunResult::Exception));
    EXPECT_EQ(SceneManager::ActiveName(), SceneNames::Lobby);
    EXPECT_THAT(player.errors, testing::Each(HasSubstr("no level")));
    ExpectNoTestMode();

    // The level can't be won.
    test = Play("win_runs 1, speed 10, extrabubbles -90, play 8");
    player.WaitFor([] { return Time::Scale == 10; });
    // Jumps close to the point of giving up, so that the test needn't sit through some two hundred
    // lost runs.
    player.Get<AutomatedTestModel>().TestRunIndex = 199;
    WaitFor(test);
    EXPECT_THAT(test.ErrorMessage(), HasSubstr("gave up"));
    EXPECT_EQ(SceneManager::ActiveName(), SceneNames::Lobby);
    ExpectNoTestMode();
    // The scenarios below don't name extrabubbles, and their level has to be winnable again.
    player.Get<AutomatedTestModel>().ExtraBubbles = 0;

    // There is no such level.
    test = Play("speed 10, play 999");
    WaitFor(test);
    EXPECT_THAT(test.ErrorMessage(), HasSubstr("levelID=\"999\""));
    ExpectNoTestMode();

    // Nothing is to be played.
    WaitFor(Play("runs 0, play 3"));
    // With no runs to play the level is opened all the same and left to the player.
    EXPECT_TRUE(player.IsInLevel());
    ExpectNoTestMode();

    // Somebody stops it, and plays on.
    test = Play("win_runs 99, play 3");
    player.WaitFor([&] { return player.Get<AutomatedTestModel>().TestRunWinCount == 1; }, 100);
    // Gives a window left over from the won run time to show itself.
    player.Wait(3);
    EXPECT_FALSE(player.Sees("Continue")) << "the window of the run before";
    MessageDispatcher::SendMessage(BubbleEvents::StopAutoLevel);
    WaitFor(test);
    EXPECT_TRUE(player.IsInLevel());
    ExpectNoTestMode();
    player.WaitForTurn();
    // A shot by hand works only if the bot has let go of the level.
    player.ShootWell();
    player.WaitForTurn();

    // Nobody has started it: its runs alone bring the bot.
    player.Get<AutomatedTestModel>().Repeats = 5;
    player.Get<AutomatedTestModelController>().StopAutomatedTestLevel();
    ExpectNoTestMode();

    // Somebody leaves.
    test = Play("runs 99, play 3");
    // One run is over and many are left, so going home interrupts the scenario midway.
    player.WaitFor([&] { return player.Get<AutomatedTestModel>().TestRunIndex == 1; }, 100);
    player.GoHome();
    WaitFor(test);
    ExpectNoTestMode();
}
}
}
