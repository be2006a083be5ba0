/*
 * Follows scenarios from their text to their effect. AutomatedTestParser splits a line into
 * statements, ScenarioParser takes the lines from a file, and GetCommand turns a statement into a
 * function that acts only when it is called. CommandLineTestLabManager reads a whole scenario and
 * reports the outcome through an exit code and a results file.
 */
#include "account/user_model.h"
#include "engine/outside/files.h"
#include "level/records/failed_levels_model.h"
#include "tests/engine/temporary_folder.h"
#include "tests/play/player.h"
#include "tools/bots/scenarios/commands.h"
#include "tools/bots/session/command_line_test_lab_manager.h"

#include <fmt/ranges.h>
#include <gmock/gmock.h>

namespace velmora
{
namespace
{
// Writes the statements as "command(argument|argument)", so that a test compares one string; a
// line that doesn't parse becomes "refused".
std::string Read(const std::string& line)
{
    auto statements = AutomatedTestParser::TryParse(line);
    if (!statements)
        return "refused";
    std::string text;
    for (auto& statement : *statements)
        text += fmt::format("{}({})", statement.Command, fmt::join(statement.Arguments, "|"));
    return text;
}

TEST(Scenarios, AreStatementsWithCommasBetween)
{
    EXPECT_EQ(Read("set level 24, play 24"), "set(level|24)play(24)");
    // Commas at either end are dropped, and tabs and line breaks count as spaces.
    EXPECT_EQ(Read(",, set\t speed \n 10 ,"), "set(speed|10)");
    // In a line "#" is a command like any other; only the file parser skips comments.
    EXPECT_EQ(Read("# warm-up"), "#(warm-up)");
    // An empty statement refuses the whole line. In "play 5, " the comma isn't the last character,
    // so an empty statement remains behind it.
    for (auto line : {"", ",", " ", "set speed 10,,play 5", "play 5, "})
        EXPECT_EQ(Read(line), "refused") << line;

    TemporaryFolder folder;
    WriteFile(folder.Path() / "warm_up.bbtest", "# first\nruns 2\n\n// then\nplay 5\n");
    EXPECT_THAT(ScenarioParser::ParseFile(folder.Path() / "warm_up.bbtest"), testing::ElementsAre("runs 2", "play 5"));
}

TEST(Scenarios, TellWhoeverStartedThemHowTheyWent)
{
    TemporaryFolder folder;
    auto results = folder.Path() / "results.txt";
    // Mixed line ends, a blank line and a comma at the end of a line must not show in the joined
    // scenario.
    WriteFile(folder.Path() / "two.bbtest", "# both\nruns 2,\r\n\r\nplay 5\n");
    auto play = [&](auto end)
    {
        CommandLineTestLabManager lab((folder.Path() / "two.bbtest").string(), results);
        EXPECT_EQ(lab.Scenario(), "runs 2, play 5");
        // A mere information must not reach the results, which are expected to be empty after a
        // good run.
        LogInfo("all is well");
        end(lab);
        return lab.ExitCode();
    };
    EXPECT_EQ(play([](auto& lab) { lab.NotifyHarnessTestIsComplete(); }), 0);
    EXPECT_EQ(ReadText(results), "");
    // Nobody says how it ended, so it counts as failed.
    EXPECT_EQ(play([](auto&) {}), 1);
    EXPECT_EQ(ReadText(results), "The game ended before the scenario did\n");
    EXPECT_EQ(play([](auto& lab) { lab.AbortTestRun("no level"); }), 1);
    EXPECT_EQ(ReadText(results), "no level\n");
    auto failed = [](auto& lab)
    {
        LogError("a fault");
        lab.NoteRun("run 1", TestRunResult::Exception);
        lab.NotifyHarnessTestIsComplete();
    };
    // The completion is reported here too, but the logged error and the failed run outweigh it.
    EXPECT_EQ(play(failed), 1);
    EXPECT_EQ(ReadText(results), "Error\n a fault\nrun 1\n");
    EXPECT_THROW(CommandLineTestLabManager("play", folder.Path() / "nowhere" / "results.txt"), std::runtime_error);
    // On Linux this device opens normally and refuses every write as if the disk were full. The
    // lambda holds results by reference, so play uses the new path.
    results = "/dev/full";
    auto end = [](auto& lab)
    {
        lab.LogToResults("a result");
        lab.NotifyHarnessTestIsComplete();
    };
    EXPECT_EQ(play(end), 1) << "somebody would read half of them";
}

TEST(Scenarios, SetWhatTheyName)
{
    Player player(4);
    player.WaitForTurn();
    auto execute = [](const std::string& line)
    {
        auto statements = AutomatedTestParser::TryParse(line).value();
        for (auto& statement : statements)
        {
            // Empty for an unknown name or a wrong number of arguments. Statements earlier in the
            // line have already run by then.
            auto command = GetCommand(statement);
            if (!command)
                return false;
            Forget(command());
        }
        return true;
    };
    auto& user = player.Get<IUserModel>();
    auto& test = player.Get<AutomatedTestModel>();

    // A loss on record, so that the count of 0 below shows that setting the level clears it.
    player.Get<FailedLevelsModel>().AddLevelGrade(CompletionGrade::FailHard);
    // Case doesn't matter and "set" may be left out, while "add" counts on from the value before:
    // 2.5 + 1 = 3.5.
    EXPECT_TRUE(
        execute("set level 9, COINS 77, Set Stars 5, speed 2.5, add speed 1, runs 3, win_runs 2, extrabubbles -4"));
    EXPECT_EQ(user.UserLevel(), 9);
    EXPECT_EQ(player.Get<FailedLevelsModel>().FailsCount(), 0);
    EXPECT_EQ(user.UserCoins(), 77);
    EXPECT_EQ(user.UserStars(), 5);
    EXPECT_EQ(test.Speed, 3.5f);
    EXPECT_EQ(test.Repeats, 3);
    EXPECT_EQ(test.WinRepeats, 2);
    EXPECT_EQ(test.ExtraBubbles, -4);

    auto& luckiness = player.Get<LuckinessModel>();
    EXPECT_TRUE(execute("bot_skill non_skilled, luckiness 0.5, shooter_bubbles_luckiness_multiplier 2"));
    EXPECT_EQ(test.BotSkill, SkillSegmentVariant::NonSkilled);
    EXPECT_EQ(luckiness.Luckiness(), 0.5f);
    EXPECT_TRUE(luckiness.IsOverwritten);
    EXPECT_EQ(luckiness.GetLuckinessMultiplier(LuckinessFeatureType::ShooterBubbles), 2);
    EXPECT_TRUE(execute("bot_skill Skilled"));
    EXPECT_EQ(test.BotSkill, SkillSegmentVariant::Empty);

    for (auto line : {"speed", "foo 3", "add level 1", "play 1 2", "intro now", "set speed 1 2"})
        EXPECT_FALSE(execute(line)) << line;
    // The number of arguments is right here, so a command exists, and the word that is no number
    // throws.
    EXPECT_THROW(execute("set coins many"), std::invalid_argument);
    EXPECT_EQ(user.UserLevel(), 9) << "a mere check of \"play\" changes nothing";
}
}
}
