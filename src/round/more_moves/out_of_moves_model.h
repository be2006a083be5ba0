/*
 * Counts the moves that a player gains in a level and adds them to its shots. Moves for coins and
 * moves from ads have separate counters and events, but take the same path through Add. The
 * conditions on the next attempt are checked against these counters.
 */
#pragma once

#include "foundation/values/reactive_property.h"
#include "level/session/bubble_level_model.h"

namespace velmora
{
// How often the player has got more moves in this level, and how many.
struct OutOfMovesModel
{
    ReactiveProperty<int> AttemptNumberFromAds;
    ReactiveProperty<int> AddedMovesCountFromAds;
    ReactiveProperty<int> AddedMovesCount;
    ReactiveProperty<int> AttemptNumber;
};

// Gives them.
class OutOfMovesGoodsApplier
{
public:
    OutOfMovesGoodsApplier(OutOfMovesModel& model, BubbleLevelModel& level)
        : _model(model)
        , _level(level)
    {
    }

    Event<> MovesAdded;
    Event<> MovesFromAdsAdded;

    void AddMoves(int moves) { Add(moves, _model.AttemptNumber, _model.AddedMovesCount, MovesAdded); }
    void AddMovesFromAds(int moves)
    {
        Add(moves, _model.AttemptNumberFromAds, _model.AddedMovesCountFromAds, MovesFromAdsAdded);
    }

private:
    // One call is one attempt, however many moves it brings: AddMoves(5) raises the attempts by 1,
    // the total by 5 and the shots five times. The event comes last, so listeners find the
    // counters and the shots up to date.
    void Add(int moves, ReactiveProperty<int>& attempts, ReactiveProperty<int>& added, Event<>& told)
    {
        attempts.SetValue(attempts.Value() + 1);
        added.SetValue(added.Value() + moves);
        for (int i = 0; i < moves; i++)
            _level.IncrementShotsLeft();
        told();
    }

    OutOfMovesModel& _model;
    BubbleLevelModel& _level;
};
}
