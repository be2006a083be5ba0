#pragma once

#include "race/model/race_event_model.h"

namespace velmora
{
// One of the five in a race. Progress counts as the player's level does, so that all can be compared.
class IRaceCompetitor
{
public:
    virtual ~IRaceCompetitor() = default;

    // At the finish, and the player has seen it.
    virtual bool Finished() const = 0;
    virtual std::string Name() const = 0;
    virtual int Progress() const = 0;
    virtual int LastSeenProgress() const = 0;
    virtual void SetLastSeenProgress(int level) = 0;
    // 0: the first.
    virtual int Rank() const = 0;
    virtual void SetRank(int rank) = 0;
    virtual std::optional<DateTime> FinishTime() const = 0;
    // Goes on to where they are by now.
    virtual void Update() = 0;
};

// The player.
class UserCompetitor : public IRaceCompetitor
{
public:
    UserCompetitor(RaceEventModel& race, IUserModel& user)
        : _race(race)
        , _user(user)
    {
    }

    bool Finished() const override { return false; }
    std::string Name() const override { return _user.UserName().value_or(""); }
    int Progress() const override { return _race.UserProgress(); }
    int LastSeenProgress() const override { return _race.LastSeenProgress(); }
    void SetLastSeenProgress(int level) override { _race.SetLastSeenProgress(level); }
    int Rank() const override { return _race.UserRank(); }
    void SetRank(int rank) override { _race.SetUserRank(rank); }
    std::optional<DateTime> FinishTime() const override { return _race.UserFinishTime(); }
    void Update() override { _race.NoteUserFinish(); }

private:
    RaceEventModel& _race;
    IUserModel& _user;
};
}
