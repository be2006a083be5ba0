#pragma once

#include "engine/animation/curve.h"
#include "engine/base/life.h"
#include "engine/tasks/waits.h"

#include <functional>
#include <memory>

// Changes that take a while: a bubble flies, a window pops up, a number counts. tweens.h has them all.
//
//     Move(object, {x, y}, 0.3f).Ease(Ease::OutBack).Delay(0.1f);
//     co_await Fade(picture, 0, 0.2f).AsTask(token, OnCancel::Complete);
//
// A tween starts by itself with the frame's next update of tweens, unless a sequence takes it. It reads where things
// stand when it begins, after its delay. It ends with the object it belongs to. One that lasts as long as a Delay()
// begun beside it ends in the same frame.
namespace engine
{
enum class Loop : int
{
    Restart,
    Yoyo,       // there and back
    Incremental // each time on from where it has come
};
inline constexpr int Endless = -1;

// What becomes of a tween that somebody waits for with a token, when that is cancelled: it stops where it is or jumps
// to its end, and the wait ends as cancelled or goes on as if the tween had ended.
enum class OnCancel : int
{
    Stop,
    Complete,
    StopAndGoOn,
    CompleteAndGoOn
};

// Whom a tween belongs to: it ends when that is destroyed, and Tweens::Kill finds it by it. An object and each of its
// components count as different owners.
class TweenOwner
{
public:
    template <class T>
    TweenOwner(const T& owner)
        : _life(FindLife(&owner))
        , _key(_life ? static_cast<const void*>(_life.get()) : &owner)
    {
    }
    bool IsThere() const { return !_life || _life->alive; }
    bool operator==(const TweenOwner&) const = default;

private:
    std::shared_ptr<Life> _life;
    const void* _key;
};

namespace detail
{
class TweenState;
}

// One running change. Copies are the same tween.
class Tween
{
public:
    Tween() = default;
    explicit Tween(std::shared_ptr<detail::TweenState> state);

    // ---- To be said right after it was made. Without an ease it slows down towards its end (OutQuad).
    Tween Ease(engine::Ease ease) const;
    Tween Ease(Curve curve) const; // how much has changed, 0 to 1, over the time from 0 to 1
    Tween Delay(float seconds) const;
    Tween Loops(int count, Loop kind = Loop::Restart) const;
    // It goes this far from where it begins, not to this place.
    Tween Relative() const;
    // Shows whole numbers only.
    Tween Snapped() const;
    // It goes on while the game's own time stands still.
    Tween RealTime() const;
    // Called when it reaches its end, also by Complete(), and never when it is killed.
    Tween OnComplete(std::move_only_function<void()> callback) const;

    bool IsRunning() const;
    // With its loops, without its delay.
    float Seconds() const;
    // Jumps to its end; an endless one to the end of the loop it is in.
    void Complete() const;
    // Stays where it is.
    void Kill() const;
    // Puts back what it has changed, and ends.
    void Rewind() const;
    // Ends when the tween does, inside the call that ends it, whether it was completed, killed or came to its end; when
    // its owner was destroyed, in the next frame.
    Task<> AsTask(CancellationToken token = {}, OnCancel onCancel = OnCancel::Stop) const;

protected:
    static const std::shared_ptr<detail::TweenState>& Of(const Tween& tween) { return tween._state; }
    std::shared_ptr<detail::TweenState> _state;
};

// All that run, in the order in which they were started.
class Tweens
{
public:
    // The frame loop's part: shows each tween at the frame's time.
    static void Update();

    static void Kill(const TweenOwner& owner);
    static void Complete(const TweenOwner& owner);
    static void KillAll();
    static int Count();
};
}
