#pragma once

#include "engine/container/lifecycle.h"
#include "engine/tasks/task.h"
#include "race/competition/competitor_provider.h"

namespace velmora
{
// The standings of the race, in the lobby: who is where, and whether it is decided. They are kept up to date while
// anybody may look.
class RaceEventCompetitionController : public IInitializable, public IDisposable
{
public:
    using Competitors = std::vector<std::shared_ptr<IRaceCompetitor>>;

    RaceEventCompetitionController(RaceEventModel& race, IUserModel& user, CompetitorProvider& bots,
                                   RaceEventCompetitorsModel& saved)
        : _race(race)
        , _user(user)
        , _bots(bots)
        , _saved(saved)
    {
    }

    Event<> CompetitorsUpdated;

    void Initialize() override;
    void Dispose() override { StopUpdates(); }

    // The player first, then the rivals, lane by lane, as they stand now. Nobody while no race is joined.
    Competitors GetCompetitors();

private:
    static constexpr double UpdateIntervalSeconds = 60;
    static constexpr int FinishedToEndRace = 3;

    void OnJoinedToEvent();
    void OnEventFinished();
    void StartUpdates();
    void StopUpdates();
    Task<> UpdateLoopAsync(CancellationToken token);
    void CreateCompetitors();
    void Update();

    RaceEventModel& _race;
    IUserModel& _user;
    CompetitorProvider& _bots;
    RaceEventCompetitorsModel& _saved;
    Competitors _competitors;
    std::optional<CancellationSource> _updates;
};
}
