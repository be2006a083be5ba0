#pragma once

#include "engine/container/lifecycle.h"
#include "engine/outside/ids.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/preferences/player_prefs_repository.h"

namespace velmora
{
// The tournaments that the player has played and whose end is still to come.
class TournamentsHistoryModel : public IInitializable
{
public:
    struct HistoryPayload
    {
        engine::Guid Guid;
        std::string TournamentId;
        int Score = 0;
        DateTime StartTime; // when the player entered
    };

    explicit TournamentsHistoryModel(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    Event<Guid> PayloadAdded; // and saved
    Event<Guid> PayloadRemoved;

    void Initialize() override;
    const OrderedMap<Guid, HistoryPayload>& HistoryPayloads() const { return _played; }
    const HistoryPayload* Find(const Guid& guid) const { return _played.Find(guid); }
    void Add(HistoryPayload historyPayload);
    void Remove(Guid id);

private:
    static constexpr const char* HistoryKey = "TournamentsHistory";

    void Save();

    IPlayerPrefsRepository& _preferences;
    OrderedMap<Guid, HistoryPayload> _played;
    DravoLoggerOf<TournamentsHistoryModel> _logger;
};
}
