#pragma once

#include "engine/tweens/tween.h"

// For those who write a new kind of tween.
namespace engine::detail
{
class TweenState
{
public:
    TweenState(TweenOwner owner, float seconds)
        : owner(std::move(owner))
        , seconds(seconds)
    {
    }
    TweenState(const TweenState&) = delete;
    TweenState& operator=(const TweenState&) = delete;
    virtual ~TweenState() = default;

    // ---- Settings
    TweenOwner owner;
    double seconds; // of one loop
    engine::Ease ease = engine::Ease::OutQuad;
    Curve curve; // instead of the ease
    double delay = 0;
    int loops = 1;
    Loop loop = Loop::Restart;
    bool isRelative = false;
    bool isSnapped = false;
    std::move_only_function<void()> onComplete;

    void SetClock(TimeKind clock);
    double FullSeconds() const;

    // ---- Running
    bool IsRunning() const { return !_hasEnded && owner.IsThere(); }
    void Step();
    // Shows how it stands so long after it was started. True at its end.
    bool ShowAt(double time);
    void Complete();
    void Kill();
    void Rewind();
    Task<> WaitForEnd();

    // ---- In a sequence it no longer runs by itself.
    bool IsFree() const { return !_isTaken && !_hasEnded; }
    void Take();
    // The next time it is shown it reads anew where things stand.
    void BeginAnew() { _hasBegun = false; }

protected:
    // Reads where things stand.
    virtual void Begin() {}
    // `part` is the part of a loop's time, from 0 to 1.
    virtual void Show(int loopNumber, float part) = 0;
    float Eased(float part) const;

private:
    void Finish();
    void Resume();

    const double* _clock = nullptr;
    double _startedAt = 0;
    int _loopNumber = 0;
    bool _hasBegun = false;
    bool _isTaken = false;
    bool _hasEnded = false;
    std::optional<CompletionSource<>> _end; // made for the first who waits
};

// Lets it run from the frame's next update of tweens on.
Tween Start(std::shared_ptr<TweenState> tween);
}
