#pragma once

#include "tournaments/leaderboard/leaderboard_payload_service.h"
#include "tournaments/played/tournaments_history_model.h"
#include "tournaments/played/tournaments_model.h"
#include "tournaments/played/tournaments_status_model.h"

namespace velmora
{
// Keeps the statuses to what is stored: a board means results, a played tournament without one is still going on.
class TournamentsStatusController : public IInitializable
{
public:
    TournamentsStatusController(TournamentsStatusModel& statuses, const TournamentsModel& model,
                                LeaderboardPayloadService& boards, TournamentsHistoryModel& history)
        : _statuses(statuses)
        , _model(model)
        , _boards(boards)
        , _history(history)
    {
    }
    void Initialize() override;

private:
    void Update(Guid id);

    TournamentsStatusModel& _statuses;
    const TournamentsModel& _model;
    LeaderboardPayloadService& _boards;
    TournamentsHistoryModel& _history;
};
}
