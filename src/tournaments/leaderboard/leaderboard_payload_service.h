#pragma once

#include "engine/container/lifecycle.h"
#include "foundation/logging/dravo_logger.h"
#include "foundation/preferences/player_prefs_repository.h"
#include "tournaments/leaderboard/leaderboard_payload.h"
#include "tournaments/saved_list.h"

namespace velmora
{
// The boards that the player has still to see. One goes when its prize is taken.
class LeaderboardPayloadService : public IInitializable
{
public:
    explicit LeaderboardPayloadService(IPlayerPrefsRepository& preferences)
        : _preferences(preferences)
    {
    }

    Event<Guid> PayloadAdded; // and saved
    Event<Guid> PayloadRemoved;

    void Initialize() override;
    const OrderedMap<Guid, LeaderboardPayload>& LeaderboardPayloads() const { return _boards; }
    const LeaderboardPayload* Find(const Guid& guid) const { return _boards.Find(guid); }
    void Add(LeaderboardPayload leaderboardPayload);
    void Remove(Guid guid);

private:
    static constexpr const char* LeaderboardsNameKey = "Leaderboards";

    void Save() { SaveList(_preferences, LeaderboardsNameKey, _boards); }

    IPlayerPrefsRepository& _preferences;
    OrderedMap<Guid, LeaderboardPayload> _boards;
    DravoLoggerOf<LeaderboardPayloadService> _logger;
};
}
