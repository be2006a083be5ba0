/*
 * Sends one live event when a tournament starts and one when its board is stored. Both begin in
 * NewReport with the same event name and differ in state. The first takes its ids from the active
 * level, the second from the board, and AddBoard is shared with the window's tracker.
 */
#include "tournaments/reports/tournaments_analytics_tracker.h"

#include "analytics/server_log_fields.h"
#include "economy/goods/goods_report.h"
#include "live_events/live_event_names.h"

namespace velmora
{
namespace
{
// Where no table knows the tournament any more, nobody knows what it cost.
void AddPrices(AnalyticsEventParametersBuilder& report, const TournamentPayload* tournament)
{
    // The prices are then left out altogether, which differs from a reported price of zero.
    if (!tournament || tournament->TournamentConfiguration->LevelConfigFile.empty())
        return;
    report.SetPriceCoins(tournament->TournamentConfiguration->CostCoins);
    report.AddOrSetParameter(ServerLogFields::PriceTournamentTickets, tournament->TournamentConfiguration->CostTickets);
}

AnalyticsEventParametersBuilder NewReport(LiveEventStates state)
{
    AnalyticsEventParametersBuilder report;
    report.SetLiveEventName(LiveEventNames::Tournaments).SetLiveEventState(state);
    return report;
}
}

void AddBoard(AnalyticsEventParametersBuilder& report, const LeaderboardPayload& board,
              const TournamentsModel& tournaments)
{
    AddPrices(report, tournaments.TryGetValue(board.TournamentHash));
    // A place that wins nothing has no reward, and the report then carries no goods.
    if (auto* reward = board.PlayerReward())
        SetGoods(report, reward->Goods);
    report.SetPlaceFinished(board.PlayerPlace).SetLevelScore(board.PlayerScore()).SetTournamentId(board.AnalyticsId());
}

void TournamentsAnalyticsTracker::Initialize()
{
    // The deferred start is ignored here, so reporting doesn't hold up the level.
    _levelLoader.TournamentStarting.Add(this, [this](IDeferredInvocation&) { OnTournamentStarting(); });
    _boards.PayloadAdded.Add(this, &TournamentsAnalyticsTracker::OnLeaderboardAdded);
}

void TournamentsAnalyticsTracker::OnTournamentStarting()
{
    auto report = NewReport(LiveEventStates::Joined);
    // The active level has to be filled in before TournamentStarting is raised, since both the
    // price and the id depend on it.
    AddPrices(report, _tournaments.TryGetValue(_activeLevel.TournamentId()));
    report.SetTournamentId(_activeLevel.TournamentAnalyticsId());
    _analytics.TrackEvent(AnalyticsEvent::LiveEvent, std::move(report));
}

void TournamentsAnalyticsTracker::OnLeaderboardAdded(Guid guid)
{
    // The event brings only the guid, and without a board under it nothing is sent.
    auto* board = _boards.Find(guid);
    if (!board)
        return;
    auto report = NewReport(LiveEventStates::Finished);
    AddBoard(report, *board, _tournaments);
    // The scores keep the order of the board's results.
    std::vector<int> scores;
    for (auto& result : board->Results)
        scores.push_back(result.Score);
    report.SetLeaderboardResults(scores);
    _analytics.TrackEvent(AnalyticsEvent::LiveEvent, std::move(report));
}
}
