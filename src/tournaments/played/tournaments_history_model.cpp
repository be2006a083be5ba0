#include "tournaments/played/tournaments_history_model.h"

#include "tournaments/saved_list.h"

namespace velmora
{
using HistoryPayload = TournamentsHistoryModel::HistoryPayload;

static void FromJson(const Json& json, HistoryPayload& played)
{
    played = {json.Get<Guid>("Guid"), json.Get<std::string>("TournamentId"), json.Get<int>("Score"),
              json.Get<DateTime>("StartTime")};
}

static Json ToJson(const HistoryPayload& played)
{
    return Json::Object({{"Guid", ToJson(played.Guid)},
                         {"TournamentId", played.TournamentId},
                         {"Score", played.Score},
                         {"StartTime", ToJson(played.StartTime)}});
}

void TournamentsHistoryModel::Initialize()
{
    _played.clear();
    for (auto& played : ReadSavedList<HistoryPayload>(_preferences, HistoryKey))
        _played.TryAdd(played.Guid, played);
}

void TournamentsHistoryModel::Add(HistoryPayload historyPayload)
{
    Guid guid = historyPayload.Guid;
    if (!_played.TryAdd(guid, std::move(historyPayload)))
    {
        _logger.Error("History for this tournament already existed, tournamentId=\"{}\"", guid.ToText());
        return;
    }
    Save();
    Tell("A tournament waits for its end", PayloadAdded, guid);
}

void TournamentsHistoryModel::Remove(Guid id)
{
    _played.Remove(id);
    Save();
    Tell("A tournament waits no more", PayloadRemoved, id);
}

void TournamentsHistoryModel::Save()
{
    SaveList(_preferences, HistoryKey, _played);
}
}
