/*
 * Judges whether a level can be simulated, carries the result of a play as text, and sums up many
 * plays as a table. A worker writes ToText, and Parse reads the same three numbers back, so both
 * must keep one order. Heading and Row share their column widths, so a change to one needs the
 * same in the other.
 */
#include "tools/simulator/simulation.h"

#include "engine/base/enum_names.h"

#include <fmt/format.h>

#include <algorithm>
#include <sstream>

namespace velmora
{
std::string SimulatedPlay::ToText() const
{
    return fmt::format("{} {} {}", static_cast<int>(IsWon), static_cast<int>(Grade), ShotsLeft);
}

SimulatedPlay SimulatedPlay::Parse(std::string_view text)
{
    int grade = 0;
    SimulatedPlay play;
    std::istringstream words{std::string(text)};
    words >> play.IsWon >> grade >> play.ShotsLeft;
    play.Grade = static_cast<CompletionGrade>(grade);
    return play;
}

// The first obstacle found is the answer, fail conditions before new rows. Running out of shots is
// the one condition that passes.
std::string Simulation::FindObstacle(const BubbleLevelVo& level)
{
    if (level.FailConditions)
        for (auto& condition : *level.FailConditions)
            if (condition.LevelFailConditionType != LevelFailConditionType::OutOfShots)
                return fmt::format("Fail condition is not supported LevelFailConditionType = \"{}\"",
                                   EnumName(condition.LevelFailConditionType));
    if (level.GenerateRowsConfig)
        return "New rows are not supported";
    return {};
}

// The table fits into the console of a phone's width.
std::string Simulation::Heading()
{
    auto heading = fmt::format("{:>5} {:>5} {:>6} {:>10}", "level", "plays", "won", "shots left");
    for (auto grade : EnumValues<CompletionGrade>())
        heading += fmt::format(" {}", EnumName(grade));
    return heading;
}

std::string Simulation::Row(int level, const std::vector<SimulatedPlay>& plays)
{
    int wins = 0, shotsLeft = 0;
    // Only wins add their shots: wins with 5, 6 and 10 left and one loss give 75.0% and 7.0.
    // Without a win a dash stands there, which also avoids a division by zero.
    for (auto& play : plays)
        if (play.IsWon)
            wins++, shotsLeft += play.ShotsLeft;
    auto row = fmt::format("{:>5} {:>5} {:>5.1f}% {:>10}", level, plays.size(),
                           plays.empty() ? 0.0 : 100.0 * wins / static_cast<double>(plays.size()),
                           wins ? fmt::format("{:.1f}", static_cast<double>(shotsLeft) / wins) : "-");
    // Grades are counted over all plays, lost ones too.
    for (auto grade : EnumValues<CompletionGrade>())
        row += fmt::format(" {:>{}}", std::ranges::count(plays, grade, &SimulatedPlay::Grade), EnumName(grade).size());
    return row;
}
}
