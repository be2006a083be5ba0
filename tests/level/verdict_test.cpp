#include "engine/scene/scene.h"
#include "grid/views/bubble_view.h"
#include "level/difficulty/challenge_model.h"
#include "level/difficulty/option_selector.h"
#include "level/session/level_extra_shots_calculator.h"
#include "round/analysis/level_complete_analyzer.h"
#include "round/fail_conditions/out_of_shots_fail_condition.h"
#include "round/goals/goal_analyzers.h"
#include "round/goals/level_goals_analyzer.h"
#include "tests/actions/scripted_random.h"

#include <gtest/gtest.h>

using namespace velmora;

namespace
{
class Verdict : public testing::Test
{
protected:
    InMemoryPlayerPrefsRepository preferences;
    CommonRemoteConfig settings;
    LevelsModel record{preferences};
    BubbleLevelModel level;
    LeadUpModel leadUp;
    ClearAllBubblesLevelGoalAnalyzer clearAll{level};
    CollectBubblesGoalAnalyzer collect{level};
    LeadUpGoalAnalyzer leadUpGoal{leadUp};
    MaxScoreLevelGoalAnalyzer maxScore{level};
    LevelGoalsAnalyzer goals{{&clearAll, &collect, &leadUpGoal, &maxScore}};
    OutOfShotsFailCondition outOfShots{level};
    LevelFailConditionAnalyzer failConditions{{&outOfShots}};
    LevelResultGradeAnalyzer grades{settings};
    LevelCompleteAnalyzer analyzer{goals, failConditions, record, grades};

    void Put(std::initializer_list<std::pair<GridItemType, int>> items)
    {
        for (auto [type, change] : items)
            level.UpdateTypeTotals(type, change);
    }
    CompletionResult Result() { return analyzer.GetResultAsync().Result().Result; }
};

TEST_F(Verdict, ALevelIsWonWhenAllItsGoalsAreReached)
{
    using enum GridItemType;
    level.Init(1, 0, {});
    Put({{Red, 2}, {BlueFruit, 3}, {Rock, 5}, {Ceiling, 13}});
    EXPECT_EQ(Result(), CompletionResult::Undefined) << "a level without goals is never won";
    EXPECT_EQ(goals.CalculateBubblesToClearLeft(), 5) << "obstacles may stay";

    goals.Init({{LevelGoalType::CleaAllBubbles}, {LevelGoalType::CollectBubbles}});
    EXPECT_EQ(goals.CalculateGoalItemsLeft(), 8);
    Put({{BlueFruit, -3}});
    EXPECT_EQ(collect.LevelGoalState().Collected, 3);
    EXPECT_FALSE(goals.IsGoalsReached());
    Put({{Red, -2}});
    level.DecrementShotsLeft();
    EXPECT_EQ(Result(), CompletionResult::Won) << "with the last shot too";

    Put({{Coin, 1}});
    EXPECT_EQ(goals.CalculateGoalItemsLeft(), 2) << "what comes later has to go too";
    EXPECT_EQ(Result(), CompletionResult::Failed);
    EXPECT_EQ(analyzer.FailReasons(),
              (LevelFailConditionAnalyzer::FailReasons{{LevelFailConditionType::OutOfShots, true}}));

    goals.Init({{LevelGoalType::MaxScore}});
    EXPECT_FALSE(goals.IsGoalsReached());
    Put({{Coin, -1}, {Rock, -5}});
    EXPECT_TRUE(goals.IsGoalsReached());
    goals.Init({{LevelGoalType::LeadUp}});
    leadUp.SetLeadUpGridPosition({3, 4});
    EXPECT_EQ(goals.CalculateGoalItemsLeft(), 4);
    leadUp.SetLeadUpGridPosition({3, 0});
    EXPECT_TRUE(goals.IsGoalsReached());
}

TEST_F(Verdict, ACollectGoalStaysOpenUntilThereWasSomethingToCollect)
{
    goals.Init({{LevelGoalType::CollectBubbles}});
    EXPECT_FALSE(goals.IsGoalsReached());
}

TEST_F(Verdict, ABonusLevelPaysForItsCoinsAndIsNeverLost)
{
    using enum GridItemType;
    settings.SetConfigEntries({{.Name = "BonusLevelCoinsExchangeRate", .Value = "1.5"}});
    Scene scene("Level");
    scene.Run();
    IBubblePopController pops;
    auto owner = Make<BubblesCounterModel>(pops);
    auto& counter = *owner;
    counter.InitializeLevel();
    BonusLevelGoalAnalyzer bonus(level, counter, settings);
    auto shoot = [&](int coins)
    {
        counter.FiredBubblesCount++;
        for (int i = 0; i < coins; i++)
        {
            auto& coin = SceneObject::Create("Coin", scene).Add<BubbleView>();
            coin.Construct({.Type = Coin}, {});
            pops.BubblePopped(coin, i == 0);
            level.UpdateTypeTotals(Coin, -1);
        }
    };

    level.Init(2, 0, {});
    Put({{Coin, 5}, {Red, 1}});
    EXPECT_EQ(bonus.GoalItemsLeft(), 5);
    shoot(3);
    EXPECT_EQ(bonus.GoalItemsLeft(), 2);
    EXPECT_FALSE(bonus.IsGoalReached());
    EXPECT_EQ(bonus.LevelGoalState().CurrencyCollected, 5) << "4.5, however often it is asked";
    shoot(1);
    level.DecrementShotsLeft();
    level.DecrementShotsLeft();
    EXPECT_TRUE(bonus.IsGoalReached()) << "no shots left";
    EXPECT_EQ(bonus.LevelGoalState().CurrencyCollected, 7);
}

TEST_F(Verdict, Grades)
{
    using enum CompletionGrade;
    for (auto [shots, grade] : std::initializer_list<std::pair<int, CompletionGrade>>{
             {-1, Regular}, {0, NearFail}, {2, NearFail}, {3, Regular}, {10, WinEasy}})
        EXPECT_EQ(grades.AnalyzeWin(shots), grade) << shots;
    for (auto [bubbles, grade] : std::initializer_list<std::pair<int, CompletionGrade>>{
             {0, Regular}, {1, NearWin}, {5, NearWin}, {6, Regular}, {75, FailHard}})
        EXPECT_EQ(grades.AnalyzeFail(LevelGoalType::CollectBubbles, 0, bubbles), grade) << bubbles;
    EXPECT_EQ(grades.AnalyzeFail(LevelGoalType::LeadUp, 8, 0), FailHard);
    EXPECT_EQ(grades.AnalyzeFail(LevelGoalType::BonusLevel, 99, 99), Regular);
}

TEST_F(Verdict, AnErrorInOneFailConditionIsTheErrorOfAll)
{
    struct Broken : ILevelFailCondition
    {
        velmora::LevelFailConditionType LevelFailConditionType() const override
        {
            return velmora::LevelFailConditionType::TimeSpan;
        }
        Task<bool> CheckAsync() override
        {
            throw std::runtime_error("no clock");
            co_return false;
        }
    } broken;
    LevelFailConditionAnalyzer both({&outOfShots, &broken});
    EXPECT_EQ(both.GetFailReasonsAsync().ErrorMessage(), "no clock");
}

TEST_F(Verdict, HardLevelsBeforeGiveExtraShots)
{
    struct Levels : ILevelsRepository
    {
        std::vector<LevelVo> levels;
        const std::vector<LevelVo>& All() const override { return levels; }
        void AddLevels(const std::vector<LevelVo>&) override {}
        void ClearLevels() override {}
        std::string GetConfig(int) const override { return ""; }
        std::optional<LevelVo> FindLevelVoById(int id) const override
        {
            for (auto& level : levels)
                if (level.ID == id)
                    return level;
            return {};
        }
    } levels;
    for (int id = 1; id <= 3; id++)
    {
        LevelVo vo;
        vo.ID = id;
        vo.UsedForExtraShotsAnalyse = true;
        vo.MinExtraShots = -4;
        vo.MaxExtraShots = 8;
        levels.levels.push_back(vo);
    }
    SucceededLevelsModel won(preferences);
    LevelExtraShotsCalculator extra(won, levels, settings);
    EXPECT_EQ(extra.Calculate(1), 0);
    EXPECT_EQ(extra.Calculate(-1), 0);
    won.AddLevelData(1, 20, 5, {CompletionGrade::FailHard}); // more than hard enough: 1
    won.AddLevelData(2, 0, 0, {});
    EXPECT_EQ(extra.Calculate(2), 8);
    EXPECT_EQ(extra.Calculate(3), 4);
    won.AddLevelData(1, 0, 0, {CompletionGrade::WinEasy}); // too easy: -1
    EXPECT_EQ(extra.Calculate(3), -2);
}

TEST(Difficulty, SteersLuckByHowThePlayerDoes)
{
    ChallengeModel challenge{.InitialShots = 20, .InitialBubbles = 50, .ShotsLeft = 10, .BubblesLeft = 30};
    EXPECT_EQ(challenge.CurrentRatio(), -10);
    EXPECT_EQ(challenge.TargetRatio(), 0);
    EXPECT_FLOAT_EQ(ChallengeModel::CalculateLuckiness(challenge.GoalType, 0, -10), 0.4f);
    EXPECT_EQ(ChallengeModel::CalculateLuckiness(LevelGoalType::MaxScore, 25, -25), 0);
    challenge.HardFails = 1;
    challenge.OutOfBalance = true;
    challenge.UsedPreLevelBoostersCount = 2;
    EXPECT_EQ(challenge.TargetRatio(), 25);
    challenge = {.Complexity = 1.5f, .Iteration = 1};
    EXPECT_EQ(challenge.TargetRatio(), -7) << "toward zero";
}

TEST(Difficulty, ALuckyPlayerGetsTheGoodOption)
{
    LuckinessModel luck;
    luck.SetLuckiness(1.5f);
    EXPECT_EQ(luck.Luckiness(), 0);
    luck.SetLuckiness(0.8f);
    luck.SetLuckinessMultiplier(LuckinessFeatureType::ShooterBubbles, 2);
    LuckinessOptionSelector selector(luck);
    ScriptedRandom random({0.5, 0.3, 0.5});
    EXPECT_EQ(selector.ChooseOption({-1, 0, 1}, LuckinessFeatureType::ShooterBubbles), 2);
    EXPECT_EQ(selector.ChooseOption({-1, 0, 1}, LuckinessFeatureType::ShooterBubbles), 1);
    EXPECT_THROW(selector.ChooseOption({}, LuckinessFeatureType::ShooterBubbles), std::out_of_range);
}
}
