/*
 * Listens to the level loader for entries and to the stored boards for results, and sends a live
 * event for each. AddBoard stands outside the class so that other trackers can describe a board
 * with the same parameters.
 */
#pragma once

#include "analytics/send_analytics_controller.h"
#include "tournaments/entry/tournament_level_loader.h"
#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tournaments/played/tournaments_model.h"

namespace velmora
{
// What a report tells of a board and of what the tournament cost.
void AddBoard(AnalyticsEventParametersBuilder& report, const LeaderboardPayload& board,
              const TournamentsModel& tournaments);

// Reports who enters a tournament, and how it ends.
class TournamentsAnalyticsTracker : public IInitializable
{
public:
    TournamentsAnalyticsTracker(TournamentLevelLoader& levelLoader, LeaderboardPayloadService& boards,
                                const TournamentsModel& tournaments, const TournamentActiveLevelModel& activeLevel,
                                ISendAnalyticsController& analytics)
        : _levelLoader(levelLoader)
        , _boards(boards)
        , _tournaments(tournaments)
        , _activeLevel(activeLevel)
        , _analytics(analytics)
    {
    }
    // Subscribes only, so boards that were stored earlier aren't reported again.
    void Initialize() override;

private:
    void OnTournamentStarting();
    void OnLeaderboardAdded(Guid guid);

    TournamentLevelLoader& _levelLoader;
    LeaderboardPayloadService& _boards;
    const TournamentsModel& _tournaments;
    // Read at the moment of starting, so it must already describe the tournament being entered.
    const TournamentActiveLevelModel& _activeLevel;
    ISendAnalyticsController& _analytics;
};
}
