#pragma once

#include "engine/events/event.h"
#include "level/file/bubble_level_vo.h"
#include "level/results/level_result.h"

#include <string>
#include <string_view>
#include <vector>

namespace velmora
{
// How a level ended that a bot has played.
struct SimulatedPlay
{
    bool IsWon = false;
    CompletionGrade Grade = CompletionGrade::Regular;
    int ShotsLeft = 0;
    bool operator==(const SimulatedPlay&) const = default;

    // As a worker tells it.
    std::string ToText() const;
    static SimulatedPlay Parse(std::string_view text);
};

// While it is on, levels open in a scene of their own, where they are played by the game's rules, and nothing is waited
// for that only shows the play.
struct Simulation
{
    static constexpr const char* SceneName = "BubbleSimulator";

    bool IsOn = false;
    bool HasRetries = false; // each play is the next try of somebody who lost the one before; else all are first tries
    Event<const SimulatedPlay&> Played;

    // What a level has that can't be simulated; empty when it has nothing of that kind.
    static std::string FindObstacle(const BubbleLevelVo& level);
    // How often a level was won and lost, at which grades, and with how many shots left.
    static std::string Heading();
    static std::string Row(int level, const std::vector<SimulatedPlay>& plays);
};
}
