#include "tournaments/played/tournaments_history_model.h"

namespace velmora
{
void FromJson(const Json& json, TournamentHistoryPayload& played)
{
    played = {json.Get<Guid>("Guid"), json.Get<std::string>("TournamentId"), json.Get<int>("Score"),
              json.Get<DateTime>("StartTime")};
    played.CostCoins = json.Get("CostCoins", 0);
    played.CostTickets = json.Get("CostTickets", 0);
}

Json ToJson(const TournamentHistoryPayload& played)
{
    return Json::Object({{"Guid", ToJson(played.Guid)},
                         {"TournamentId", played.TournamentId},
                         {"Score", played.Score},
                         {"StartTime", ToJson(played.StartTime)},
                         {"CostCoins", played.CostCoins},
                         {"CostTickets", played.CostTickets}});
}

void TournamentsHistoryModel::Add(HistoryPayload historyPayload)
{
    Guid guid = historyPayload.Guid;
    if (!TryAdd(std::move(historyPayload)))
        _logger.Error("History for this tournament already existed, tournamentId=\"{}\"", guid.ToText());
}
}
