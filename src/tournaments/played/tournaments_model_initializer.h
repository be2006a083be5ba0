#pragma once

#include "tournaments/configuration/tournaments_configuration_service.h"
#include "tournaments/configuration/tournaments_level_service.h"
#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tournaments/played/tournaments_history_model.h"
#include "tournaments/played/tournaments_model.h"

namespace velmora
{
// Fills the list of tournaments, and keeps to what is played and what has results.
class TournamentsModelInitializer : public IInitializable
{
public:
    TournamentsModelInitializer(TournamentsModel& model, ITournamentsConfigurationService& configurations,
                                const TournamentsLevelService& levels, LeaderboardPayloadService& boards,
                                TournamentsHistoryModel& history)
        : _model(model)
        , _configurations(configurations)
        , _levels(levels)
        , _boards(boards)
        , _history(history)
    {
    }

    void Initialize() override;
    // A tournament to enter, and what was played of it. False when its level can't be played: then it isn't offered.
    bool CheckTournamentConfigurationAndTryAddToModel(
        int priority, std::shared_ptr<const TournamentConfiguration> tournamentConfiguration);
    // The limit of its level. Nothing, and an error in the log, when there is none.
    std::optional<TimeSpan> TryGetDuration(const TournamentConfiguration& tournamentConfiguration) const;

private:
    void AddOutgrown();
    void AddPlayed(const Guid& guid, const std::string& tournamentId);
    // Also of one whose end is still to come.
    const LeaderboardPayload* FindBoard(const Guid& guid) const;
    void OnLeaderboardAdded(Guid guid);
    void OnHistoryAdded(Guid guid);
    void OnRemoved(Guid guid) { _model.TryRemove(guid); }

    TournamentsModel& _model;
    ITournamentsConfigurationService& _configurations;
    const TournamentsLevelService& _levels;
    LeaderboardPayloadService& _boards;
    TournamentsHistoryModel& _history;
    DravoLoggerOf<TournamentsModelInitializer> _logger;
    int _nextPriority = 1;
};
}
