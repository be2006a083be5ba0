/*
 * Offers a newcomer the first-time tournament, and finishes the tournament they have played as
 * soon as its level is known. Both initializers do nothing once the finished flag is set.
 */
#include "tournaments/first/first_tournament.h"

#include <algorithm>

namespace velmora
{
void TournamentsFtueModelInitializer::Initialize()
{
    if (_first.IsFistTournamentFinished() || _played.IsLastPlayedLevelTournamentLevel())
        return;
    auto& all = _configurations.Configurations();
    // If several configurations carry the flag, the first in the list wins.
    auto first = std::ranges::find_if(all, [](auto& configuration) { return configuration->FirstTimeTournament; });
    if (first == all.end())
        _logger.Error("Tournaments does not have FirstTimeTournament configuration");
    else
        _tournaments.CheckTournamentConfigurationAndTryAddToModel(1, *first);
}

void TournamentFtueHistoryController::Initialize()
{
    auto& played = _played.Payload();
    if (_first.IsFistTournamentFinished() || !played)
        return;
    auto configuration = _configurations.Find(played->TournamentId);
    // The flag is set after TryFinish succeeds; otherwise it stays unset, and a later Initialize
    // can try again.
    if (!configuration)
        _logger.Error("Cannot generate leaderboard because no more tournament with that id, tournamentId=\"{}\"",
                      played->TournamentId);
    else if (_finisher.TryFinish(*played, *configuration))
        _first.UpdateFirstTournamentFinishedValue();
}
}
