#pragma once

#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "level/records/tournament_active_level_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/score/score_model.h"
#include "tournaments/entry/tournament_entry_fee.h"

namespace velmora
{
// Saves the player's points while they are made: whatever ends the level, they count.
class TournamentsScoreTracker : public IInitializable
{
public:
    TournamentsScoreTracker(ScoreModel& score, TournamentActiveLevelModel& activeLevel, TournamentEntryFee& fee,
                            IBubbleLevelController& level)
        : _score(score)
        , _level(level)
        , _activeLevel(activeLevel)
        , _fee(fee)
    {
    }
    void Initialize() override
    {
        _score.ScoreChanged.Add(this, [this](int) { Save(); });
        // What the celebration still counts up is the player's, too.
        _level.LevelWon.Add(this, &TournamentsScoreTracker::Save);
        MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &TournamentsScoreTracker::OnIntroFinished);
    }

private:
    // The player plays: from now on nothing is given back.
    void OnIntroFinished() { _fee.Use(); }
    void Save() { _activeLevel.SetScore(_score.FinalScore()); }

    ScoreModel& _score;
    IBubbleLevelController& _level;
    TournamentActiveLevelModel& _activeLevel;
    TournamentEntryFee& _fee;
};
}
