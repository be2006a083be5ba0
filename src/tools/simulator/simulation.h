#pragma once

#include "level/file/bubble_level_vo.h"
#include "level/results/level_result.h"

#include <string>
#include <vector>

namespace velmora
{
struct SimulatedPlay
{
    bool IsWon = false;
    CompletionGrade Grade = CompletionGrade::Regular;
    int ShotsLeft = 0;
};

// While it is on, levels are played by the game's rules, but nothing is waited for that only shows the play.
struct Simulation
{
    bool IsOn = false;
    std::vector<SimulatedPlay> Plays;

    // What a level has that can't be simulated; empty when it has nothing of that kind.
    static std::string FindObstacle(const BubbleLevelVo& level);
    // How often a level was won and lost, at which grades, and with how many shots left.
    static std::string Heading();
    static std::string Row(int level, const std::vector<SimulatedPlay>& plays);
};
}
