#pragma once

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "level/records/tournament_active_level_model.h"
#include "round/score/score_model.h"
#include "tournaments/entry/tournament_entry_fee.h"

namespace velmora
{
// Saves the player's points while they are made: whatever ends the level, they count.
class TournamentsScoreTracker : public IInitializable
{
public:
    TournamentsScoreTracker(ScoreModel& score, TournamentActiveLevelModel& activeLevel, TournamentEntryFee& fee)
        : _score(score)
        , _activeLevel(activeLevel)
        , _fee(fee)
    {
    }
    void Initialize() override
    {
        _score.ScoreChanged.Add(this, [this](int total) { _activeLevel.SetScore(total); });
        MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &TournamentsScoreTracker::OnIntroFinished);
    }

private:
    // The player plays: from now on nothing is given back.
    void OnIntroFinished() { _fee.Use(); }

    ScoreModel& _score;
    TournamentActiveLevelModel& _activeLevel;
    TournamentEntryFee& _fee;
};
}
