#pragma once

#include "engine/container/lifecycle.h"
#include "race/model/race_event_model.h"

namespace velmora
{
// Notes when the player reaches the finish with the level they win, not when they next see the lobby: who ends the game
// in between keeps their place.
class RaceEventFinishController : public IInitializable
{
public:
    RaceEventFinishController(RaceEventModel& race, IUserModel& user)
        : _race(race)
        , _user(user)
    {
    }

    void Initialize() override { _user.UserLevelChanged.Add(this, &RaceEventFinishController::OnUserLevelChanged); }

private:
    void OnUserLevelChanged() { _race.NoteUserFinish(); }

    RaceEventModel& _race;
    IUserModel& _user;
};
}
