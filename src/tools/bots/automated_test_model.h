#pragma once

#include "engine/events/event.h"
#include "game.h"

#include <optional>
#include <string>
#include <string_view>

namespace velmora
{
// How well the bot plays.
enum class SkillSegmentVariant : std::int32_t
{
    Empty = 0,
    Skilled = 1,
    Normal = 2,
    NonSkilled = 3
};

struct SkillSegmentVariantExtension
{
    // As scenarios write it.
    static std::string_view ToFriendlyName(SkillSegmentVariant variant);
    // Empty for an unknown word.
    static SkillSegmentVariant ToSkillSegmentVariant(std::string_view text);
};

// How one run ended.
enum class TestRunResult : std::int32_t
{
    Complete = 0,
    Failed = 1,
    Exception = 2,
    Timeout = 3
};

// A test lets a bot play one level again and again. This is how often, how fast and how well, and how far it is.
struct AutomatedTestModel
{
    int TestRunIndex = 0; // runs that are over
    int TestRunWinCount = 0;
    std::optional<int> Repeats;    // so many runs
    std::optional<int> WinRepeats; // or as many as it takes to win so often
    float Speed = 1;
    int ExtraBubbles = 0; // shots that the level gets beside its own; negative ones are taken away
    SkillSegmentVariant BotSkill = SkillSegmentVariant::Normal;

    std::optional<TestRunResult> EndedWith; // its last run, unless somebody stopped it before
    bool HasGivenUp = false;

    Event<const std::string&, TestRunResult> RunFinished; // with its line for the log

    // Who waits for wins alone would play a level for ever that can't be won.
    bool IsHopeless() const
    {
        constexpr int MostLossesPerWin = 200;
        return !Repeats && TestRunIndex - TestRunWinCount >= MostLossesPerWin * (TestRunWinCount + 1);
    }
    bool ShouldRunAutoTest() const
    {
        return (Repeats || WinRepeats) && !IsHopeless() && (!Repeats || TestRunIndex < *Repeats) &&
               (!WinRepeats || TestRunWinCount < *WinRepeats);
    }
    std::string RunsText(int run) const
    {
        return std::to_string(run) + "/" + (Repeats ? std::to_string(*Repeats) : "∞");
    }
};
}
