#pragma once

#include "race/competition/bot_timeline.h"
#include "race/competition/race_competitor.h"
#include "race/model/race_event_competitors_model.h"

namespace velmora
{
// A simulated rival. All of it is saved, so that they race on while the game is closed.
class AbstractBotCompetitor : public IRaceCompetitor
{
public:
    bool Finished() const override { return FinishTime() && LastSeenProgress() == Progress(); }
    std::string Name() const override { return _saved.GetName(_index); }
    int Progress() const override { return _saved.GetProgress(_index); }
    int LastSeenProgress() const override { return _saved.GetLastSeenProgress(_index); }
    void SetLastSeenProgress(int level) override { _saved.SetLastSeenProgress(_index, level); }
    int Rank() const override { return _rank; }
    void SetRank(int rank) override { _rank = rank; }
    std::optional<DateTime> FinishTime() const override { return _saved.TryGetFinishTime(_index); }
    void Update() override
    {
        if (!_race.IsRanksFinalised())
            SailOn();
    }

protected:
    AbstractBotCompetitor(int index, const RaceEventModel& race, RaceEventCompetitorsModel& saved)
        : _race(race)
        , _saved(saved)
        , _index(index)
    {
    }

    virtual void SailOn() = 0;
    // They stand still once the race's time is over.
    DateTime RaceTime() const;
    // So many levels after the start, no further than the finish.
    void SetLevelsPassed(int levels);
    void SetFinishTime(std::optional<DateTime> time) { _saved.SetFinishTime(_index, time); }

    const RaceEventModel& _race;

private:
    RaceEventCompetitorsModel& _saved;
    int _index;
    int _rank = -1;
};

// Has a day of their own. Where they stand depends on the time alone.
class BotCompetitor : public AbstractBotCompetitor
{
public:
    BotCompetitor(int index, const RaceEventModel& race, RaceEventCompetitorsModel& saved, BotTimeline timeline,
                  DateTime start)
        : AbstractBotCompetitor(index, race, saved)
        , _timeline(std::move(timeline))
        , _start(start)
    {
    }

private:
    void SailOn() override;

    BotTimeline _timeline;
    DateTime _start;
};

// Comes up behind the player, in leaps while far behind, but doesn't pass them. Moves whenever the standings are told.
class OvertakeBot : public AbstractBotCompetitor
{
public:
    OvertakeBot(int index, const RaceEventModel& race, RaceEventCompetitorsModel& saved)
        : AbstractBotCompetitor(index, race, saved)
    {
    }

private:
    void SailOn() override;
};
}
