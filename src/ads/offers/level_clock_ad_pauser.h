#pragma once

#include "ads/providers/i_ads_provider.h"
#include "engine/container/lifecycle.h"
#include "engine/tasks/time.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/more_moves/out_of_moves_window_presenter.h"

namespace velmora
{
// In a level against time the clock stands while the player watches an ad. It stands in the window for more moves
// anyway.
class LevelClockAdPauser : public IInitializable, public ITickable
{
public:
    LevelClockAdPauser(IRewardedAdsProvider& rewarded, const OutOfMovesWindowPresenter& outOfMoves,
                       TimeSpanLevelFailModel* clock)
        : _rewarded(rewarded)
        , _outOfMoves(outOfMoves)
        , _clock(clock)
    {
    }
    void Initialize() override
    {
        _rewarded.DisplayRequested.Add(this, &LevelClockAdPauser::OnAdWanted);
        _rewarded.DisplayFailed.Add(this, &LevelClockAdPauser::OnAdGone);
        _rewarded.Hidden.Add(this, &LevelClockAdPauser::OnAdGone);
    }
    void Tick() override
    {
        if (_clock && _isWatching && !_outOfMoves.IsWindowOpen())
            _clock->SecondsPaused += Time::RealDelta;
    }

private:
    void OnAdWanted() { _isWatching = true; }
    void OnAdGone() { _isWatching = false; }

    IRewardedAdsProvider& _rewarded;
    const OutOfMovesWindowPresenter& _outOfMoves;
    TimeSpanLevelFailModel* _clock; // not every level has one
    bool _isWatching = false;
};
}
