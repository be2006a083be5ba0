/*
 * Gives developers console options for trying a ranks table and for making a board. Both actions
 * take no arguments and are const, so what they work from is held in the fields at the end and
 * outlasts a single call.
 */
#pragma once

#include "foundation/debug/base_debug_options_model.h"
#include "tournaments/configuration/tournaments_configuration_service.h"
#include "tournaments/leaderboard/leaderboard_payload_generator.h"

namespace velmora
{
// For developers: tries a ranks table out, and makes boards that can be collected.
class TournamentsDebugOptionsModel : public BaseDebugOptionsModel
{
public:
    TournamentsDebugOptionsModel(const RanksCalculator& ranks, const LeaderboardPayloadGenerator& generator,
                                 const ITournamentsConfigurationService& configurations)
        : _ranks(ranks)
        , _generator(generator)
        , _configurations(configurations)
    {
    }
    std::vector<ConsoleOption> ConsoleOptions() override;

private:
    void Calculate() const;
    void GenerateLeaderboard() const;

    const RanksCalculator& _ranks;
    // Held as const, yet its Generate is const too and still adds a board to the player's own.
    const LeaderboardPayloadGenerator& _generator;
    const ITournamentsConfigurationService& _configurations;
    int _userScore = 0;
    std::string _ranksConfigFileId;
    int _tournamentIndex = 0;
};
}
