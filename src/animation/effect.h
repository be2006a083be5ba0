#pragma once

#include "engine/base/log.h"
#include "engine/scene/component_type.h"
#include "engine/tasks/task.h"
#include "game.h"

namespace velmora
{
// Anything on screen that plays: a popup flies in, a bubble bursts, a number counts. A template sets it up, a view
// plays it:
//
//     "appearing": "Frame"                                        // a Ref<Effect> that the template fills
//     co_await _appearing->PlayAsync(token);
//
// All its times are game time. It says of itself whether it may be played while it plays already.
class Effect : public Component
{
public:
    static void Describe(Fields<Effect>& fields);

    // After its start delay.
    virtual float DurationSeconds() const = 0;
    float TotalDurationSeconds() const { return StartDelaySeconds() + DurationSeconds(); }
    bool IsPlaying() const { return _isPlaying; }

    virtual void Play() = 0;
    // Ends with the play; as cancelled when that was stopped.
    virtual Task<> PlayAsync(CancellationToken cancellationToken) = 0;
    // Jumps to its end.
    virtual void Complete() = 0;
    // Stops where it is.
    virtual void Cancel() = 0;

    // Every play waits for so long before it does anything. Drawn once, when the effect is first active.
    float StartDelaySeconds() const { return _startDelay; }
    void SetStartDelaySeconds(float seconds) { _startDelay = seconds; }
    bool RandomStartDelay() const { return _randomStartDelay; }
    float StartDelaySecondsTo() const { return _startDelaySecondsTo; }
    // Never cancelled before the effect was active.
    const CancellationToken& CancellationTokenOnDestroy() const { return _cancellationTokenOnDestroy; }

protected:
    void SetIsPlaying(bool isPlaying) { _isPlaying = isPlaying; }
    // Call the base too.
    void Awake() override;
    // Tells developers what is wrong, and with which effect.
    void Report(Severity severity, std::string_view message) const;

private:
    bool _playOnAwake = false;
    float _startDelaySeconds = 0; // the least, when it is random
    float _startDelaySecondsTo = 0;
    bool _randomStartDelay = false;

    CancellationToken _cancellationTokenOnDestroy;
    float _startDelay = 0;
    bool _isPlaying = false;
};

// An effect that can go on until it is told to end.
class ILoopedEffect
{
public:
    virtual ~ILoopedEffect() = default;
    bool IsLooped() const { return _isLooped; }
    void SetIsLooped(bool isLooped) { _isLooped = isLooped; }

protected:
    bool _isLooped = false;
};

class IResettable
{
public:
    virtual ~IResettable() = default;
    // Back to how it was before it played.
    virtual void Reset() = 0;
};
}
