#pragma once

#include "ads/providers/i_ads_provider.h"
#include "engine/events/message_dispatcher.h"
#include "grid/bubble_events.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/fail_conditions/time_span_level_fail.h"
#include "round/more_moves/out_of_moves_window_presenter.h"
#include "services/ads/ad_network.h"

namespace velmora
{
// In a level against time the clock stands while the player watches an ad. It stands in the window for more moves
// anyway, and would go on with the level as soon as the moves are earned. A level may also begin under the ad that was
// watched for it.
class LevelClockAdPauser : public IInitializable
{
public:
    LevelClockAdPauser(IRewardedAdsProvider& rewarded, const OutOfMovesWindowPresenter& outOfMoves,
                       IBubbleLevelController& level, const services::AdNetwork& network, TimeSpanLevelFailModel* clock)
        : _rewarded(rewarded)
        , _outOfMoves(outOfMoves)
        , _level(level)
        , _clock(clock)
        , _isWatching(network.IsShowing())
    {
    }
    void Initialize() override
    {
        if (!_clock)
            return;
        _rewarded.DisplayRequested.Add(this, &LevelClockAdPauser::OnAdWanted);
        _rewarded.DisplayFailed.Add(this, &LevelClockAdPauser::OnAdGone);
        _rewarded.Hidden.Add(this, &LevelClockAdPauser::OnAdGone);
        _level.LevelFailingCancelled.Add(this, &LevelClockAdPauser::OnLevelGoesOn);
        MessageDispatcher::AddListener(BubbleEvents::IntroFinished, this, &LevelClockAdPauser::OnLevelGoesOn);
    }

private:
    void OnAdWanted()
    {
        _isWatching = true;
        _clock->Pause();
    }
    void OnAdGone()
    {
        _isWatching = false;
        if (!_outOfMoves.IsWindowOpen())
            _clock->Resume();
    }
    void OnLevelGoesOn()
    {
        if (_isWatching)
            _clock->Pause();
    }

    IRewardedAdsProvider& _rewarded;
    const OutOfMovesWindowPresenter& _outOfMoves;
    IBubbleLevelController& _level;
    TimeSpanLevelFailModel* _clock; // not every level has one
    bool _isWatching;
};
}
