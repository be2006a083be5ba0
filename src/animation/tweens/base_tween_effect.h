#pragma once

#include "animation/effect.h"
#include "engine/events/event.h"
#include "engine/tweens/tweens.h"

namespace velmora
{
enum class EaseTypes : int
{
    Enum = 0,
    Curve = 1
};

// An effect that is one change from a start to an end: something grows, moves, fades, counts. Where its token is
// cancelled it jumps to its end.
class BaseTweenEffect : public Effect, public ILoopedEffect
{
public:
    static void Describe(Fields<BaseTweenEffect>& fields);

    // Also when it was completed or cancelled, but not when its token was.
    Event<> Finished;

    // Once through, without the start delay.
    float DurationSeconds() const override { return _durationSeconds; }
    // From the next play on, as everything that is set here.
    void SetDurationInSeconds(float seconds) { _durationSeconds = seconds; }
    void Play() override;
    Task<> PlayAsync(CancellationToken cancellationToken) override;
    void Complete() override;
    void Cancel() override;

protected:
    // Puts everything to its start.
    virtual Tween Create() = 0;
    // Complete() was called: also when nothing played.
    virtual void OnCompleted() {}

private:
    void SetTweenerEasing(const Tween& tween) const;

    float _durationSeconds = 1;
    EaseTypes _easeType = EaseTypes::Enum;
    Ease _easeEnum = Ease::Linear;
    Curve _easeCurve{{{0, 0}, {1, 1}}};
    int _loopsCount = 0;
    Loop _loopingType = Loop::Yoyo;

    Tween _tweener;
    bool _isCompleting = false;
};
}
