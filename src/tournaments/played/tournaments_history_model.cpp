/*
 * Converts played tournaments to and from JSON, and adds them to the saved history, which logs an
 * error when the entry can't be added.
 */
#include "tournaments/played/tournaments_history_model.h"

namespace velmora
{
void FromJson(const Json& json, TournamentHistoryPayload& played)
{
    played = {json.Get<Guid>("Guid"), json.Get<std::string>("TournamentId"), json.Get<int>("Score"),
              json.Get<DateTime>("StartTime")};
    // A missing board is written as an empty value, so only an object is read back, and the
    // optional stays empty otherwise.
    if (auto& board = json["Board"]; board.IsObject())
        played.Board = board.As<LeaderboardPayload>();
}

Json ToJson(const TournamentHistoryPayload& played)
{
    return Json::Object({{"Guid", ToJson(played.Guid)},
                         {"TournamentId", played.TournamentId},
                         {"Score", played.Score},
                         {"StartTime", ToJson(played.StartTime)},
                         {"Board", played.Board ? ToJson(*played.Board) : Json()}});
}

void TournamentsHistoryModel::Add(HistoryPayload historyPayload)
{
    // Copied first, as the payload has been moved from by the time the error is logged.
    Guid guid = historyPayload.Guid;
    if (!TryAdd(std::move(historyPayload)))
        _logger.Error("History for this tournament already existed, tournamentId=\"{}\"", guid.ToText());
}
}
