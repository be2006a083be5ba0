#pragma once

#include "engine/container/lifecycle.h"
#include "engine/events/message_dispatcher.h"
#include "foundation/time/time_ticker.h"
#include "level/session/bubble_level_interaction_model.h"
#include "level/session/i_bubble_level_controller.h"
#include "round/fail_conditions/level_fail_condition.h"

namespace velmora
{
// The clock of a level that is played against time.
class TimeSpanLevelFailModel
{
public:
    explicit TimeSpanLevelFailModel(const LevelFailConditionPayload& payload)
        : _seconds(payload.Seconds)
    {
    }

    float LevelStartedAtSeconds = -1;  // real time since the program began
    float LevelFinishedAtSeconds = -1; // of the level; it stands from then on
    DateTime LevelStartedDateTime;
    float SecondsPaused = 0; // don't count: nobody could play

    bool IsLevelStarted() const { return LevelStartedAtSeconds > -1; }
    bool IsLevelFinished() const { return LevelFinishedAtSeconds > -1; }
    bool IsRunning() const { return IsLevelStarted() && !IsLevelFinished(); }
    float RealtimeSecondsPassed() const;
    float SecondsRemains() const;
    // The clock stands in between: see `LevelClockPauser`.
    void Pause();
    void Resume();
    bool IsPaused() const { return _pausedAtSeconds >= 0; }
    // Nothing is left.
    void RunOut() { SecondsPaused -= SecondsRemains() + 1; }

private:
    float SecondsOfThisPause() const;

    int _seconds;
    float _pausedAtSeconds = -1;
};

class TimeSpanLevelFailCondition : public ILevelFailCondition
{
public:
    explicit TimeSpanLevelFailCondition(TimeSpanLevelFailModel& model)
        : _model(model)
    {
    }
    velmora::LevelFailConditionType LevelFailConditionType() const override
    {
        return velmora::LevelFailConditionType::TimeSpan;
    }
    Task<bool> CheckAsync() override { return DoneTask(_model.SecondsRemains() <= 0); }

private:
    TimeSpanLevelFailModel& _model;
};

// Runs the clock and ends the level when the time is over. A shot that is still on its way may yet win it: then the
// verdict is that shot's.
class TimeSpanLevelFailController : public IInitializable
{
public:
    TimeSpanLevelFailController(TimeSpanLevelFailModel& model, PausableTimeTicker& ticker,
                                BubbleLevelInteractionModel& interaction, IBubbleLevelController& level,
                                CancellationToken lifetimeToken)
        : _model(model)
        , _ticker(ticker)
        , _interaction(interaction)
        , _level(level)
        , _lifetimeToken(std::move(lifetimeToken))
    {
    }

    void Initialize() override;
    void Fail();

private:
    static constexpr float LastShotExtraTime = 1.25f;

    // While the player shoots, or looks at something else, nobody ends the level.
    bool IsPlayerBusy() const
    {
        return _model.IsPaused() || _interaction.IsInteractionLocked() || _interaction.IsReactionsActive();
    }
    void OnIntroFinished();
    void OnLevelFinished();
    void OnTimeChanged();
    Task<> FailAsync();

    TimeSpanLevelFailModel& _model;
    PausableTimeTicker& _ticker;
    BubbleLevelInteractionModel& _interaction;
    IBubbleLevelController& _level;
    CancellationToken _lifetimeToken;
    bool _isEnding = false; // the time is over, but for the last shot
};
}
