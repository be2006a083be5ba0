#pragma once

#include "engine/events/event.h"
#include "foundation/values/balance.h"

#include <utility>

namespace velmora
{
// The points of the level that is played.
class ScoreModel
{
public:
    Event<int> ScoreChanged; // the total now

    int ShotsWithBounceCount = 0;
    int ShotsWithPopCount = 0; // in a row

    int TotalScore() const { return _totalScore; }
    // What there was for the end of the level is part of the total.
    int LevelCompleteScore() const { return _levelCompleteScore; }
    int TimeLeftScore() const { return _timeLeftScore; }
    // What the shots brought, and what was left.
    int BubblesScore() const { return _totalScore - _levelCompleteScore - _timeLeftScore; }

    // With what the celebration of a won level still counts up.
    int FinalScore() const { return AsBalance(std::int64_t{_totalScore} + _awaitedScore); }

    void Await(int points) { _awaitedScore += points; }
    void AddAwaited(int points)
    {
        _awaitedScore -= points;
        Add(points);
    }
    void Add(int points)
    {
        if (points == 0)
            return;
        _totalScore = AsBalance(std::int64_t{_totalScore} + points);
        ScoreChanged(_totalScore);
    }
    void SetLevelCompleteScore(int points) { Set(_levelCompleteScore, points); }
    void SetTimeLeftScore(int points) { Set(_timeLeftScore, points); }

private:
    void Set(int& part, int points)
    {
        if (std::exchange(part, points) != points)
            Add(points);
    }

    int _totalScore = 0;
    int _awaitedScore = 0;
    int _levelCompleteScore = 0;
    int _timeLeftScore = 0;
};
}
